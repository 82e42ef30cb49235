// The program's real start, played from a script, for somebody who was never there before.
#include <filesystem>
#include <fstream>

#include "core/GameWorld.h"
#include "engine/play/Script.h"
#include "platform/NativeSide.h"
#include "platform/USDKManager.h"
#include "platform/USDKUtils.h"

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
wait 0.2
restart 60
until PanelUserPrivacy.bePanelActive() 60
wait 1
tap btnPrivacy
wait 0.5
tap btnPageClose
wait 0.5
tap btnAgree
until ChapterMgr.GameStart 60
restart 60
until ChapterMgr.GameStart 60
)"),
              0);
}

TEST(StartUp, GoesWellInEachKindOfPlace) {
    for (bool* const other : {&NativeSide::isAndroid, &NativeSide::isEditor, &NativeSide::isPresent,
                              &NativeSide::hasNetwork}) {
        *other = !*other;
        EXPECT_EQ(Play(R"(
until PanelUserPrivacy.bePanelActive() 60
wait 1
tap btnAgree
until ChapterMgr.GameStart 60
until Data.beBtnDisable == false 5
call UiMgr.ShowPanel CDKeyPanel
wait 0.5
tap btnRedeem
wait 1
tap Window/btnClose
wait 1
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
