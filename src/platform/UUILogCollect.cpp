/*
 * Takes in log entries from the first frame until destruction and puts each through two separate
 * tests. Entries naming one of four exceptions are reported through UTarvik; errors are appended
 * to a text file, which happens just in the editor and on test channels. Before appending,
 * WriteToFile sets an earlier log aside once and moves a full one out of the way.
 */
#include "platform/UUILogCollect.h"

#include <fstream>

#include "core/Texts.h"
#include "core/UPlayerUtils.h"
#include "engine/Settings.h"
#include "platform/ULogPageManager.h"
#include "platform/USDKLinker.h"
#include "platform/USDKUtils.h"

namespace fs = std::filesystem;

BIND(UUILogCollect, Component) {
    FIELD(NeedSendToServer);
}

namespace {
// Compared with text already in lower case, so a capital letter in a name here would keep it from
// matching.
constexpr const char* listeners[] = {"stackoverflowexception", "outofmemoryexception",
                                     "platformnotsupportedexception", "androidjavaexception"};
constexpr const char* hasBackupKey = "log_version_iiiii";

bool Contains(const std::string& text, std::string_view part) {
    return text.find(part) != std::string::npos;
}

// Counts upwards to the first unused name, so no backup is overwritten: with 0 and 1 present it
// gives log_back_2.txt.
fs::path FreeBackup(const fs::path& folder) {
    for (int number = 0;; ++number) {
        fs::path backup = folder / ("log_back_" + std::to_string(number) + ".txt");
        if (!fs::exists(backup)) return backup;
    }
}
}  // namespace

void UUILogCollect::OnFirstFrame() {
    subscription = Log::Subscribe([this](const std::string& text, const std::string& stack,
                                         Log::Kind kind) { ParseLog(text, stack, kind); });
}
void UUILogCollect::OnDestroy() {
    // The subscribed lambda holds this component's address and must not outlive it.
    Log::Unsubscribe(subscription);
}

void UUILogCollect::ParseLog(const std::string& condition, const std::string& stackTrace,
                             Log::Kind kind) {
    if (NeedSendToServer && ULogPageManager::isNewSDK) {
        const std::string all = LowerCase(condition + "\n" + stackTrace);
        if (std::any_of(std::begin(listeners), std::end(listeners),
                        [&](const char* name) { return Contains(all, name); }))
            UTarvik::Instance()->recordErrorLog(condition + "=>" + stackTrace);
    }
    if (!NativeSide::isEditor && !USDKUtils::UChannelID::IsTestChannel()) return;
    // The stack can make an error of an entry whose kind is something else. These words are
    // matched with their capitals, unlike the names above.
    const bool isError = kind == Log::Kind::Error || Contains(stackTrace, "Null") ||
                         Contains(stackTrace, "Miss") || Contains(stackTrace, "Exception");
    if (isError) WriteToFile(condition + "--------------" + stackTrace + "--------------");
}

fs::path UUILogCollect::Folder() {
    const std::string app = std::to_string(USDKLinker::Instance()->appId);
    return fs::path(Settings::Folder()) / (NativeSide::isEditor ? "IMG" : "kvxLog") / app;
}

// Nothing may be logged here: it would come back.
void UUILogCollect::WriteToFile(const std::string& message) const {
    if (message.empty() || !UTarvik::Instance()) return;
    try {
        const fs::path folder = Folder(), file = folder / "log.txt";
        fs::create_directories(folder);
        // The saved number makes this happen once per installation, even when there was no file to
        // move. If the rename throws, the number stays 0 and the next entry tries again.
        if (UPlayerUtils::GetInt(hasBackupKey, 0) == 0) {
            if (fs::exists(file)) fs::rename(file, FreeBackup(folder));
            UPlayerUtils::Save(hasBackupKey, 1);
        }
        // With 1,048,000 bytes in the file, a message of 600 would pass the 1,048,576 allowed, so
        // the file becomes log_last.txt, replacing the previous one.
        if (fs::exists(file) && fs::file_size(file) + message.size() > mostBytes)
            fs::rename(file, folder / "log_last.txt");
        const std::string now = WriteTime(Clock::ToLocal(Clock::UtcSeconds()));
        std::ofstream(file, std::ios::app) << message << now << "\n\n";
    } catch (const std::exception&) {
        // This entry is lost; the game goes on.
    }
}
