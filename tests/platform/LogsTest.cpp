// What the game tells of itself: launch steps, levels, spends, pages, and errors.
#include <fstream>

#include "PhoneWorld.h"
#include "engine/Http.h"
#include "engine/WebServer.h"
#include "menus/PanelUserPrivacy.h"
#include "platform/Consent.h"
#include "platform/LocalLogs.h"
#include "platform/LogPageManager.h"
#include "platform/StepLoggerManager.h"
#include "platform/ULogPageManager.h"
#include "platform/UUILogCollect.h"

namespace {
bool Contains(const std::string& text, const std::string& part) {
    return text.find(part) != std::string::npos;
}
}  // namespace

TEST(Logs, HoldWhatHappened) {
    PhoneWorld world;
    // A launch has no result or score yet, so the log carries -100 and -1 in their place.
    USDKUtils::ULogSender::SendStartGameLog();
    EXPECT_TRUE(Contains(LocalLogs::last, "setDeathResult=-100")) << LocalLogs::last;
    EXPECT_TRUE(Contains(LocalLogs::last, "setDeathScore=-1"));
    // The 12.9 is cut to 12, not rounded to 13.
    USDKUtils::ULogSender::SendGameOverLog(true, 2, 0, 12.9f, 70, 5);
    EXPECT_TRUE(Contains(LocalLogs::last, "setDeathScore=12")) << LocalLogs::last;
    // Opens page 6, which the next spend must name as its path.
    ULogPageManager::Instance().Add(6);
    USDKUtils::ULogSender::sendConsumeLogWithoutUseUPay(30, 2, ULogData::Get(4, 20, 3, -1));
    EXPECT_TRUE(Contains(LocalLogs::last, "setConsumeHeroId=4_20")) << LocalLogs::last;
    EXPECT_TRUE(Contains(LocalLogs::last, "setConsumePath=6")) << LocalLogs::last;
    // Without a network the counter must stand still, so nothing is counted as sent that could not
    // go out.
    const int sent = LocalLogs::sent;
    NativeSide::hasNetwork = false;
    USDKUtils::ULogSender::SendStartGameLog();
    EXPECT_EQ(LocalLogs::sent, sent);
}

TEST(Logs, CountPagesUntilTheGameIsPutAway) {
    PhoneWorld world;
    const Ref<LogPageManager> pages = LogPageManager::Instance();
    Ref<Object> screen;
    for (const int page : {3, 5, 3}) {
        screen = Object::Make("Screen");
        // Hidden while the page is added, so that pageId is set before Show counts the opening.
        screen->Hide();
        screen->Add<ULogPage>()->pageId = page;
        screen->Show();
    }
    // Closes only the last screen; the first one with page 3 is still open under it.
    screen->Hide();
    EXPECT_EQ(pages->TopPageId(), 3) << "it was open twice";
    LocalLogs::last.clear();
    // Without consent nothing is told, but the counts are kept: the text below still holds all
    // three openings.
    pages->Flush();
    EXPECT_EQ(LocalLogs::last, "") << "he has not agreed";
    PanelUserPrivacy::SetBePopPanelUserServerPrivacy(true);
    // Putting the game away sends the counts by itself, without a call of Flush.
    World::SetProgramPaused(true);
    // Each pair is a page and how often it was opened: page 3 twice and page 5 once.
    EXPECT_EQ(LocalLogs::last, R"(data={"logid":10,"data":"3_2,5_1"})");
    LocalLogs::last.clear();
    pages->Flush();
    EXPECT_EQ(LocalLogs::last, "") << "each is told once";
}

TEST(Logs, TellEachLaunchStepOnce) {
    // Declared before the world and so destroyed after it, which keeps the server there for as
    // long as the world may ask.
    WebServer server;
    PhoneWorld world;
    const Ref<StepLoggerManager> steps = StepLoggerManager::Instance();
    world.Frames(3);
    Settings::SetText("serverAddress", server.Url());
    PanelUserPrivacy::SetBePopPanelUserServerPrivacy(true);
    // Waits until a new request arrives, at most 50 frames, and then 5 more so that the reply can
    // be taken in. When no request is made, it simply runs through them.
    const auto send = [&] {
        StepLoggerManager::SendStep(4);
        const size_t before = server.Asked().size();
        for (int frame = 0; frame < 50 && server.Asked().size() == before; ++frame) world.Frames();
        world.Frames(5);
    };
    send();
    // A step counts as sent only once the server has accepted it, so a refused one stays open for
    // another try.
    EXPECT_FALSE(steps->IsStepSend(4)) << "the server didn't take it";
    server.pages["/game/addInitLog"] = "ok";
    send();
    EXPECT_TRUE(steps->IsStepSend(4));
    // Taken after the success; a third call must add no request.
    const size_t asked = server.Asked().size();
    EXPECT_TRUE(Contains(server.Asked().back(), "app_id=1&channel_id=0000001&imei="));
    send();
    EXPECT_EQ(server.Asked().size(), asked);
}

TEST(Logs, ReachTheServerOnlyWhileThePlayerAgrees) {
    WebServer server;
    PhoneWorld world;
    Settings::SetText("serverAddress", server.Url());
    // Returns how many requests one start log causes within 20 frames.
    const auto send = [&] {
        const size_t before = server.Asked().size();
        USDKUtils::ULogSender::SendStartGameLog();
        world.Frames(20);
        return server.Asked().size() - before;
    };
    EXPECT_EQ(send(), 0u);
    Consent::Set(true);
    EXPECT_EQ(send(), 1u);
    // Taking consent back outweighs the agreement set before, which is not cleared.
    Consent::isTakenBack = true;
    EXPECT_EQ(send(), 0u);
    // A static flag, so it is put back for later tests.
    Consent::isTakenBack = false;
}

TEST(Logs, KeepErrorsInAFileThatDoesNotGrowForEver) {
    PhoneWorld world;
    const std::filesystem::path folder = UUILogCollect::Folder();
    std::filesystem::create_directories(folder);
    // Files from before: the collector must move log.txt aside under the next free name,
    // log_back_1.txt, rather than write on in it or replace log_back_0.txt.
    std::ofstream(folder / "log.txt") << "of an earlier installation";
    std::ofstream(folder / "log_back_0.txt") << "of an even earlier one";
    const Ref<UUILogCollect> collector = Object::Make("Collector")->Add<UUILogCollect>();
    // Gives the collector a frame to start and move the old file before anything is logged.
    world.Frames();
    world.linker->chanelId = "999999";
    Log::Info("nothing special");
    Log::Write("look here", "NullReference", Log::Kind::Warning);
    EXPECT_TRUE(std::filesystem::exists(folder / "log_back_1.txt"));
    const size_t size = std::filesystem::file_size(folder / "log.txt");
    EXPECT_LT(size, 200u);
    // Writes 4,000,000 characters in all, enough to pass the limit. The check after it allows 100
    // bytes over mostBytes, not a whole further piece.
    for (int i = 0; i < 40; ++i) collector->WriteToFile(std::string(100'000, 'x'));
    EXPECT_LE(std::filesystem::file_size(folder / "log.txt"), UUILogCollect::mostBytes + 100);
    size_t files = 0;
    for (const auto& each : std::filesystem::directory_iterator(folder)) files += each.exists();
    // However much was written, the folder ends with four files, the two earlier texts included.
    EXPECT_EQ(files, 4u);
}
