/*
 * Checks how the ad document becomes pools and settings. AdWorld puts a document in as the saved
 * copy and starts the ads, and the tests then read the pools by unit name. The last test also runs
 * a web server, to see that a bad answer leaves the saved copy and its pool in place.
 */
#include "ads/AdHelper.h"
#include "ads/AdWorld.h"
#include "engine/WebServer.h"
#include "platform/Consent.h"

TEST(AdConfig, KeepsWhatCountsBestPaidFirstAndNamesNoKey) {
    AdWorld world(R"({"status": "1",
        "coverParam": [{"site": "3", "rate": 50, "limit": 2}, {"site": 4}, {"rate": 9}, 7],
        "data": [
            {"pool_type": 0, "ad_detail": ["A|1|SECRET|cheap|0|5|1.5", "A|1|SECRET|dear|0| 5 |4|more",
                "A|1|SECRET|short|0|5", "|1|SECRET|nameless|0|5|9", "A|1|SECRET|spent|0|0|9", "", "SECRET",
                "A|1|SECRET|banner|2|5|9", "A|1|SECRET|none|-1|5|9"]},
            {"pool_type": 0, "pos_control": "1,2", "ad_detail": ["B|1|SECRET|middle|0|5|3", "A|1|SECRET|dear|0|5|4",
                "B|1|SECRET|free|0|5|x"]},
            {"ad_detail": ["A|1|SECRET|nowhere|0|5|9"]}, {"pool_type": 1, "ad_detail": 5},
            {"pool_type": 7, "ad_detail": ["A|1|SECRET|unknown|0|5|9"]}]})");
    // Sorted by the last number, 4, 3 and 1.5, with the unreadable "x" at the end. The second
    // "dear" adds nothing, and the short, nameless, spent and wrongly typed entries are left out.
    EXPECT_EQ(world.Pool(AdType::AD), "dear middle cheap free ");
    EXPECT_EQ(PushDataManager::findConvertParam(3)->mPushRate, 50);
    // Site 4 gives no limit, which reads as 0.
    EXPECT_EQ(PushDataManager::findConvertParam(4)->maxPlayTimeOneDay, 0);
    // The entry without a site must not be filed under 0.
    EXPECT_FALSE(PushDataManager::findConvertParam(0));
    EXPECT_EQ(LAdsAPI::getDisplayPosInfo(AdType::AD), "[-1,-2]");
    EXPECT_FALSE(Settings::Has("batchSize_7")) << "it would stay there for good";
    EXPECT_TRUE(world.HasLogged("nameless"));
    // The phone alone is told the keys.
    EXPECT_FALSE(world.HasLogged("|SECRET"));
}

TEST(AdConfig, BreaksOffAtATypeThatIsNoNumber) {
    AdWorld world(R"({"status": 1, "data": [{"pool_type": 1, "ad_detail": ["A|1|k|first|1|5|1"]},
        {"pool_type": 0, "ad_detail": ["A|1|k|second|x|5|1"]}]})");
    // The pool read before the bad type stays, yet nothing is loaded from it.
    EXPECT_EQ(world.Pool(AdType::Video), "first ");
    EXPECT_EQ(world.Asked(), "");
    ASSERT_EQ(world.errors.size(), 1u);
    EXPECT_EQ(InternalHelper::showAd(-1, AdType::Video, false, "", nullptr), AdStatus::NO_READY);
}

TEST(AdConfig, NoAnswerOfTheServerPushesOutTheGoodCopy) {
    const std::string good =
        R"({"status": 1, "data": [{"pool_type": 1, "ad_detail": ["A|1|k|kept|1|5|1"]}]})";
    const std::string deep =
        "{\"status\": 1, \"data\": " + std::string(60'000, '[') + std::string(60'000, ']') + "}";
    // The last answer is a valid document made longer by 300,000 blanks. It is turned down as
    // well, since the saved copy must remain the short one.
    for (const std::string& answer :
         {std::string(), std::string("<html>sorry</html>"), std::string("[1, 2]"),
          good.substr(0, 20), deep, good + std::string(300'000, ' ')}) {
        WebServer server;
        server.pages["/ads"] = answer;
        AdWorld world(good);
        Consent::Set(true);
        Settings::SetText("ad_server", server.Url("/ads"));
        // Started again, now that consent and the server's address are set, so that the server is
        // asked.
        LAdsAPI::InitSDK();
        for (int frame = 0; frame < 500 && world.Pool(AdType::Video).empty(); ++frame)
            world.Frames();
        EXPECT_EQ(server.Asked().size(), 1u);
        EXPECT_EQ(world.Pool(AdType::Video), "kept ") << answer.substr(0, 200);
        EXPECT_EQ(Settings::GetText("ad_config_cache_pre"), good);
    }
}
