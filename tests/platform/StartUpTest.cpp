// The program's real start, played from a script, for somebody who was never there before.
#include <filesystem>
#include <fstream>

#include "PhoneWorld.h"
#include "ads/DataHelper.h"
#include "engine/Http.h"
#include "engine/WebServer.h"
#include "engine/play/Script.h"
#include "engine/screens/Text.h"
#include "platform/ExitSheet.h"
#include "platform/PhonePage.h"
#include "platform/USDKManager.h"

namespace {
// The way from the login gifts to the choice of a tank. The text begins and ends with a line
// break, so it can be joined to other steps without running into them.
constexpr const char* toTheDrivers = R"(
until PanelSevenLogin.canClick 60
wait 1
tap btnBack
wait 1
tap btnStart
until PanelSelectTank.bePanelActive 30
)";

// Script::Play reads from a file, so the steps are written to one first. The process number in its
// name keeps test programs that run side by side from overwriting each other's script. A status of
// 0 is what the tests take as success.
int Play(const std::string& text) {
    const std::filesystem::path file = std::filesystem::temp_directory_path() /
                                       ("convoy-start-" + std::to_string(::getpid()) + ".txt");
    // The stream is a temporary and closes at the end of this statement, so the whole text is
    // written before Script::Play opens the file.
    std::ofstream(file) << text;
    const int status = Script::Play(file);
    std::filesystem::remove(file);
    return status;
}
}  // namespace

// The first refusal must end in the same question after a restart. After the agreement the script
// restarts once more and goes on with toTheDrivers, which has no step for the consent page, so it
// passes only if the consent was kept.
TEST(StartUp, AsksForConsentUntilItIsGiven) {
    EXPECT_EQ(Play(R"(
wait 1
tap btnSkip
until InitGame.beCanClick 20
tap btnSkip
until PanelUserPrivacy.bePanelActive() 20
wait 3
expect ChapterMgr.GameStart == false
tap btnExit                          # refused: the program ends, and asks again
wait 0.5
tap btnLeave
wait 0.2
restart 60
until PanelUserPrivacy.bePanelActive() 60
wait 1
tap btnPrivacy
wait 0.5
tap btnPageClose
wait 0.5
tap btnAgree
wait 1
restart 60
)" + std::string(toTheDrivers)),
              0);
}

// The game's own server and that of the ads, from a folder that holds nothing else.
class StartWithServer : public testing::Test {
  public:
    // The folder is chosen before any value is set and saved, since the played program finds the
    // server's addresses there through the store line that PlayOn writes.
    StartWithServer()
        : store(std::filesystem::temp_directory_path() /
                ("convoy-consent-" + std::to_string(::getpid()))) {
        std::filesystem::remove_all(store);
        Settings::SetFolder(store);
        Settings::SetText("serverAddress", server.Url());
        DataHelper::SetString("ad_server", server.Url("/ads"));
        Settings::Save();
    }
    ~StartWithServer() override { std::filesystem::remove_all(store); }

    // Waits for the consent page first, so it suits only a store in which nobody has agreed yet.
    int PlayOn(const std::string& steps) const {
        return Play("store " + store.string() +
                    "\nuntil PanelUserPrivacy.bePanelActive() 60\nwait 1\n" + steps);
    }
    // The line break after the page ends the match there, so a longer path that begins alike is
    // not counted.
    int TimesAsked(const std::string& page) {
        const std::vector<std::string> asked = server.Asked();
        return static_cast<int>(std::ranges::count_if(asked, [&](const std::string& each) {
            return each.starts_with("POST " + page + "\n");
        }));
    }

    WebServer server;
    std::filesystem::path store;
};

TEST_F(StartWithServer, AsksNothingBeforeThePlayerAgrees) {
    EXPECT_EQ(PlayOn("tap btnPrivacy\nwait 1\ntap btnPageClose\nwait 1\n"
                     "tap btnExit\nwait 0.5\ntap btnLeave\nwait 0.2\n"),
              0);
    // The streamed front() is evaluated only if the check fails, and then the list has at least
    // one entry.
    EXPECT_TRUE(server.Asked().empty()) << server.Asked().front();
    // The refusal before left no consent in the store, so this second start meets the page again.
    EXPECT_EQ(PlayOn("tap btnAgree\nwait 1\n"), 0);
    EXPECT_EQ(TimesAsked("/game/addInitLog"), 4) << "the launch steps waited";
    EXPECT_EQ(TimesAsked("/biggandro/getPacksList"), 1);
}

TEST_F(StartWithServer, TakesTheServersSwitchesFromTheFirstStartOn) {
    // The switch has to be in force during the same start that fetched it, not only after the next
    // one.
    server.pages["/biggandro/getPacksList"] = R"({"status":1,"param":{"iscode":0}})";
    EXPECT_EQ(PlayOn("tap btnAgree\nwait 1\nexpect InitSet.isCode == false\n"), 0);
}

TEST_F(StartWithServer, GoesOnWhateverTheServerAnswers) {
    struct Case {
        std::string answer, told;
    };
    // An answer that is no JSON, one that is a single character over the limit, and a server that
    // keeps silent. Each start has to reach the drivers all the same.
    const Case cases[] = {{"<html>\xff{{{", "onGotPackageListData---"},
                          {std::string(Http::usualMostBytes + 1, '['), "too long"},
                          {WebServer::silence, ""}};
    for (const Case& each : cases) {
        server.pages["/biggandro/getPacksList"] = each.answer;
        std::string log;
        const int subscription =
            Log::Subscribe([&](const std::string& text, const std::string&, Log::Kind) {
                // Cut so that the overlong answer does not flood the message of a failure. The
                // expected words must therefore stand within the first 200 characters.
                log += text.substr(0, 200) + "\n";
            });
        // The last step takes the consent back, because the next case uses the same store and
        // PlayOn waits for the consent page again.
        EXPECT_EQ(PlayOn("tap btnAgree\n" + std::string(toTheDrivers) +
                         "call PanelUserPrivacy.SetBePopPanelUserServerPrivacy false\n"),
                  0);
        Log::Unsubscribe(subscription);
        EXPECT_NE(log.find(each.told), std::string::npos) << log;
    }
}

TEST(StartUp, GoesWellInEachKindOfPlace) {
    // Each flag is turned round by itself and back again after its start, so every pass differs
    // from the usual place in one thing only.
    for (bool* const other : {&NativeSide::isAndroid, &NativeSide::isEditor, &NativeSide::isPresent,
                              &NativeSide::hasNetwork}) {
        *other = !*other;
        EXPECT_EQ(Play(R"(
until PanelUserPrivacy.bePanelActive() 60
wait 1
tap btnAgree
wait 1
repeat PanelSevenLogin.canClick 10   # without a network another gift comes first
  press Escape
  wait 1
end
tap btnBack
wait 1
tap btnCDKey
wait 0.5
tap btnRedeem
wait 1
tap Window/btnBack
wait 1
tap btnStart
until PanelSelectTank.bePanelActive 30
)"),
                  0);
        *other = !*other;
    }
}

TEST(StartUp, ChoosesTheStoresOwnServiceByName) {
    const TestWorld world;
    struct Case {
        const char* symbol;
        UGameChannel channel;
    };
    const Ref<USDKManager> manager = USDKManager::Instance();
    NativeSide::isAndroid = false;
    for (const Case& each : {Case{"BaiDu", UGameChannel::百度}, Case{"baidu2", UGameChannel::默认},
                             Case{"qihoo", UGameChannel::奇虎360}, Case{"", UGameChannel::默认}}) {
        // Initialize chooses the channel from this symbol, so it has to be set first. A name that
        // merely resembles a known one, like baidu2, ends at the default.
        manager->scriptDefineSymbol = each.symbol;
        manager->Initialize();
        EXPECT_EQ(USDKUtils::curChannel, each.channel) << each.symbol;
        USDKManager::OnGamePause();
    }
    NativeSide::isAndroid = true;
}

TEST(StartUp, ASecondLinkerTakesOverWhatIsThere) {
    PhoneWorld world;
    // The later linkers start as in the editor. The newest becomes the instance, while the bridge
    // stays the same object and the log collection is not made a second time.
    NativeSide::isEditor = true;
    const Ref<UTarvik> bridge = UTarvik::Instance();
    Ref<USDKLinker> last;
    for (const char* const scene : {"Second", "Third"}) {
        last = Object::Make(scene)->Add<USDKLinker>();
        world.Frames(3);
    }
    NativeSide::isEditor = false;
    EXPECT_EQ(USDKLinker::Instance(), last);
    EXPECT_EQ(UTarvik::Instance(), bridge);
    const std::vector<Ref<Object>> roots = World::Roots();
    EXPECT_EQ(
        std::ranges::count(roots, "LogCollection", [](const auto& each) { return each->name; }), 1);
}

TEST(StartUp, SaysOnceThatProgressCanNotBeSaved) {
    PhoneWorld world;
    // /dev/null is no folder, so nothing can be created below it and each save fails.
    Settings::SetFolder("/dev/null/store");
    for (const bool isFirst : {true, false}) {
        Settings::Save();
        world.Seconds(1);
        // Asserted, because closing the page below needs one to be there. The second failed save
        // must not open another.
        ASSERT_EQ(PhoneScreen::IsOneOpen(), isFirst);
        if (isFirst) World::FindFirst<PhonePage>()->BtnClose();
        world.Seconds(1);
    }
    // Though the page is not shown again, the sheet for leaving still has to say that progress is
    // unsaved.
    ExitSheet::Ask();
    const Ref<ExitSheet> sheet = World::FindFirst<ExitSheet>();
    EXPECT_EQ(sheet->words->text, sheet->unsaved);
}
