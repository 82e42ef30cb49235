// The program's real start, played from a script, for somebody who was never there before.
#include <filesystem>
#include <fstream>

#include "PhoneWorld.h"
#include "engine/WebServer.h"
#include "engine/play/Script.h"
#include "platform/PhonePage.h"
#include "platform/USDKManager.h"

namespace {
int Play(const std::string& text) {
    const std::filesystem::path file = std::filesystem::temp_directory_path() /
                                       ("convoy-start-" + std::to_string(::getpid()) + ".txt");
    std::ofstream(file) << text;
    const int status = Script::Play(file);
    std::filesystem::remove(file);
    return status;
}
}  // namespace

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
until PanelSevenLogin.canClick 60
wait 1
tap btnBack
wait 1
tap btnStart
until PanelSelectTank.bePanelActive 30
)"),
              0);
}

TEST(StartUp, TellsTheServerNothingOfThePlayerBeforeHeAgrees) {
    WebServer server;
    const std::filesystem::path store =
        std::filesystem::temp_directory_path() / ("convoy-consent-" + std::to_string(::getpid()));
    std::filesystem::remove_all(store);
    Settings::SetFolder(store);
    Settings::SetText("serverAddress", server.Url());
    Settings::Save();
    const auto count = [&server](const std::string& field) {
        const std::vector<std::string> asked = server.Asked();
        return std::count_if(asked.begin(), asked.end(), [&field](const std::string& each) {
            return each.find(field + "=") != std::string::npos;
        });
    };
    const std::string start =
        "store " + store.string() + "\nuntil PanelUserPrivacy.bePanelActive() 60\nwait 1\n";
    EXPECT_EQ(Play(start), 0);
    EXPECT_GT(count("channel_id"), 0);
    for (const char* const field : {"uid", "imei", "ram"}) EXPECT_EQ(count(field), 0) << field;
    EXPECT_EQ(Play(start + "tap btnAgree\nwait 1\n"), 0);
    EXPECT_EQ(count("imei"), 4) << "the launch steps waited";
    std::filesystem::remove_all(store);
}

TEST(StartUp, GoesWellInEachKindOfPlace) {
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
        manager->scriptDefineSymbol = each.symbol;
        manager->Initialize();
        EXPECT_EQ(USDKUtils::curChannel, each.channel) << each.symbol;
        USDKManager::OnGamePause();
    }
    NativeSide::isAndroid = true;
}

TEST(StartUp, SaysOnceThatProgressCanNotBeSaved) {
    PhoneWorld world;
    Settings::SetFolder("/dev/null/store");
    for (const bool isFirst : {true, false}) {
        Settings::Save();
        world.Seconds(1);
        ASSERT_EQ(PhoneScreen::IsOneOpen(), isFirst);
        if (isFirst) World::FindFirst<PhonePage>()->BtnClose();
        world.Seconds(1);
    }
}
