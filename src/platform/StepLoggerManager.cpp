/*
 * Reports each start step to the server until one report of it succeeds for this version. SendStep
 * finds or makes the single component and runs SendWithConsent on it, which waits for consent and
 * then calls Send; the mark that keeps a step from going again is saved only after a good reply.
 * OnCreate fills the ids that go into the form, and ReadPackage may replace two of them a frame
 * later.
 */
#include "platform/StepLoggerManager.h"

#include <unistd.h>

#include <sstream>

#include "ads/DataHelper.h"
#include "core/Texts.h"
#include "core/UPlayerUtils.h"
#include "engine/Http.h"
#include "platform/Consent.h"
#include "platform/ServerAddress.h"
#include "platform/USDKLinker.h"
#include "platform/USDKUtils.h"

BIND(StepLoggerManager, Component) {
    FIELDS(version, appId, channelId);
}

namespace {
// Written into the package for each channel.
struct PackageFile {
    const char *path, *appKey, *channelKey;
};
// In order of preference: ReadPackage stops after the first file that exists, even if it holds
// neither key.
constexpr PackageFile packageFiles[] = {
    {"assets/cha.chg", "gameId", "channelId"},
    {"assets/ruzmsdk_res/config.txt", "ruzm_appid", "ruzm_channelid"}};

int MegabytesOfMemory() {
    // Dividing the pages by 1024 first keeps the product small: 2097152 pages of 4096 bytes give
    // 2048, then 8388608, then 8192 MB.
    return static_cast<int>(sysconf(_SC_PHYS_PAGES) / 1024 * sysconf(_SC_PAGE_SIZE) / 1024);
}
}  // namespace

Ref<StepLoggerManager> StepLoggerManager::Instance() {
    if (!_instance) _instance = World::FindFirst<StepLoggerManager>();
    // The result can be dropped, as OnCreate puts the new component in _instance.
    if (!_instance) Object::Make("StepLoggerManager")->Add<StepLoggerManager>();
    return _instance;
}

void StepLoggerManager::OnCreate() {
    _instance = *this;
    object.KeepAcrossScenes();
    version = NativeSide::isAndroid ? USDKLinker::versionCode : DataHelper::GetInt("version");
    appId = DataHelper::GetString("appId");
    channelId.clear();
    imei = UPlayerUtils::imei();
    Log::Info("version = " + std::to_string(version));
    Log::Info("channelId = " + channelId);
    Log::Info("appId = " + appId);
    Run(ReadPackage());
}

Sequence StepLoggerManager::ReadPackage() {
    co_await NextFrame();
    for (const PackageFile& file : packageFiles) {
        if (!Resources::Has(file.path)) continue;
        std::istringstream lines(Resources::Text(file.path));
        for (std::string line; std::getline(lines, line);) {
            std::string* const value = line.starts_with(file.appKey)       ? &appId
                                       : line.starts_with(file.channelKey) ? &channelId
                                                                           : nullptr;
            // Quotes and the carriage return of a Windows line end go, so gameId="12" gives 12.
            // The key was matched before that, so it must begin the line.
            std::erase_if(line, [](char each) { return each == '"' || each == '\r'; });
            const List<std::string> parts = Split(line, '=');
            if (value && parts.Count() > 1) *value = parts[1];
        }
        break;
    }
}

std::string StepLoggerManager::KeyOf(int step) const {
    return "Step_Logger_" + std::to_string(step) + std::to_string(version);
}
bool StepLoggerManager::IsStepSend(int step) const {
    return DataHelper::GetInt(KeyOf(step)) == 1;
}
void StepLoggerManager::SaveStepSaved(int step) const {
    DataHelper::SetInt(KeyOf(step), 1);
}

void StepLoggerManager::SendStep(int step) {
    Instance()->Run(Instance()->SendWithConsent(step));
}

Sequence StepLoggerManager::SendWithConsent(int step) {
    const auto hasAgreed = [] { return Consent::IsGiven(); };
    co_await Until(hasAgreed);
    Send(step);
}

void StepLoggerManager::Send(int step) {
    const std::string address = ServerAddress::Of("/game/addInitLog");
    if (IsStepSend(step) || address.empty() || !NativeSide::hasNetwork) return;
    const Http::Fields form{{"versionCode", std::to_string(version)},
                            {"app_id", appId},
                            {"channel_id", channelId},
                            {"imei", imei},
                            {"type", std::to_string(step)},
                            {"mobile", USDKUtils::deviceModel},
                            {"ram", std::to_string(MegabytesOfMemory())}};
    // Holds a Ref and not this, since the reply comes later and the component may be gone by then.
    // A failed reply saves nothing, so a later SendStep tries again.
    Http::Post(address, form, [self = Ref<StepLoggerManager>(*this), step](const HttpReply& reply) {
        if (!reply.IsOk() || !self) return;
        self->SaveStepSaved(step);
        Log::Info(std::to_string(step) + "=>" + reply.body);
    });
}
