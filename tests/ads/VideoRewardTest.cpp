// The program may end between the last picture of a video and its reward.
#include "ads/AdWorld.h"
#include "core/GameDataSave.h"
#include "engine/WebServer.h"

// The video and its reward are two separate moments, and the program is restarted once after both
// and once between them. A restart keeps only what was saved, so the coins afterwards show what
// was still owed.
TEST(VideoReward, WhatACallerOwesComesAtTheNextStart) {
    AdWorld world(R"({"status": 1, "data": [{"pool_type": 1, "ad_detail": ["A|1|k|v|1|9|5"]}]})");
    Object::Copy(Resources::Template("Core/Sounds"));
    world.Seconds(1);
    LocalAds::plays = AdWorld::Answer::Good;
    int paid = 0;
    const auto restart = [&] {
        world.Restart();
        GameDataSave::ReadGameData();
    };
    const auto watch = [&] {
        ADManager::instance->SetWatchVideo(
            ADSite::结算, [&paid] { ++paid; }, "1_2_300,2_20_1");
        world.Seconds(6.1f);
    };
    // Half a second more is enough for the callback, so nothing is owed at the restart and no
    // coins are added.
    watch();
    world.Seconds(0.5f);
    EXPECT_EQ(paid, 1);
    restart();
    EXPECT_EQ(world.Count(ItemEnum::Coin), 0) << "the caller has paid it";

    world.Seconds(3);
    // Without that half second the callback has not run: paid stays at 1 and the 300 coins of
    // "1_2_300" are owed. Two starts follow because the debt must be paid once, giving 300 and not
    // 600.
    watch();
    EXPECT_EQ(paid, 1);
    for (int start = 0; start < 2; ++start) restart();
    EXPECT_EQ(world.Count(ItemEnum::Coin), 300);
}

TEST(PromotedGame, ComesWithItsIconOrWithout) {
    WebServer server;
    server.pages["/icon"] = "a picture";
    TestWorld world;
    for (const std::string page : {"/icon", "/nowhere"}) {
        GameShowData game;
        game.id = 7;
        game.icon = server.Url(page);
        // Has no value until the callback runs, which tells a missing call from one without a
        // picture: "/nowhere" is no page of the server and must still be answered.
        std::optional<std::string> shown;
        ADManager::ShowPromotedGame(1, game,
                                    [&](const GameShowData* which, const std::string& icon) {
                                        EXPECT_EQ(which->id, 7);
                                        shown = icon;
                                    });
        for (int frame = 0; frame < 500 && !shown; ++frame) world.Frames();
        EXPECT_EQ(shown, server.pages.contains(page) ? "a picture" : "");
    }
}
