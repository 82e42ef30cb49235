/*
 * Checks which reason ShowAd gives for a refusal and how plays are counted by day. The first test
 * walks one world through the reasons in turn, so its steps build on each other and can't be
 * reordered. Plays are added by hand, because AdWorld's ads give no answer when shown.
 */
#include "ads/AdHelper.h"
#include "ads/AdWorld.h"

TEST(ShowDecision, ChecksOneAfterTheOther) {
    AdWorld world(R"({"status": 1,
        "coverParam": [{"site": 1, "rate": 100, "limit": 2}, {"site": 2, "rate": 0, "limit": 2},
                       {"site": -5, "limit": 0}],
        "data": [{"pool_type": 0, "ad_detail": ["A|1|k|a|0|9|5", "A|1|k|b|0|9|4", "A|1|k|c|0|9|4"]},
                 {"pool_type": 1, "pos_control": "none", "ad_detail": ["A|1|k|v|1|9|5"]}]})");
    world.Seconds(4);
    AdHelper& counts = AdHelper::Instance();
    int refused = 0;
    // Counts only answers of false; a show that is still running adds nothing.
    const auto count = [&refused](bool isWatched) { refused += !isWatched; };

    // Site 9 isn't listed at all, site 2 has a rate of 0, and site 1 would pass but for the VIP
    // flag. Each refusal answers once, which makes 3.
    EXPECT_EQ(LAdsAPI::ShowAd(9, count), AdStatus::NO_ADVANCE);
    EXPECT_EQ(LAdsAPI::ShowAd(2, count), AdStatus::RATE_SKIP);
    LAdsAPI::SetVIP(true);
    EXPECT_EQ(LAdsAPI::ShowAd(1, count), AdStatus::VIP);
    LAdsAPI::SetVIP(false);
    EXPECT_EQ(refused, 3);
    // The third play is still allowed, though no entrance shows any more.
    counts.AddAdPlayedTimesToDayAtPosition(1);
    EXPECT_TRUE(LAdsAPI::canPlayToday(1, AdType::AD));
    counts.AddAdPlayedTimesToDayAtPosition(1);
    EXPECT_FALSE(LAdsAPI::canPlayToday(1, AdType::AD));
    EXPECT_EQ(LAdsAPI::ShowAd(1, count), AdStatus::PLAYING);
    EXPECT_EQ(refused, 3);
    EXPECT_EQ(LAdsAPI::ShowAd(1, count), AdStatus::PLAYING);
    // A second show while the first has no answer yet brings one more false.
    EXPECT_EQ(refused, 4);
    world.Seconds(3.1f);
    counts.AddAdPlayedTimesToDayAtPosition(1);
    // With a limit of 2, two plays counted still let a show through, and the third shuts it.
    EXPECT_EQ(LAdsAPI::ShowAd(1, count), AdStatus::PALY_TIMES_LIMIT);

    counts.AddAdPlayedTimesToDayAtPosition(-5);
    // The same rule with a limit of 0: one counted play is already too many.
    EXPECT_EQ(LAdsAPI::ShowAd(-5, count), AdStatus::PALY_TIMES_LIMIT);
    // The entrance is hidden, yet a direct request still plays.
    EXPECT_FALSE(LAdsAPI::checkCanShowEnter(AdType::Video, -3));
    EXPECT_EQ(LAdsAPI::ShowAd(-3, count), AdStatus::PLAYING);
    world.Seconds(3.1f);
    EXPECT_EQ(LAdsAPI::ShowBanner(8, "", true, count), AdStatus::NO_READY);
}

TEST(ShowDecision, BeforeADocumentNothingIsShown) {
    AdWorld world(R"({"status": 0})");
    EXPECT_FALSE(LAdsAPI::hasReadyAd(-1, AdType::Video));
    EXPECT_EQ(LAdsAPI::ShowAd(-1, nullptr), AdStatus::NO_CONFIG);
}

TEST(ShowDecision, CountsOfEarlierDaysAreDropped) {
    AdWorld world("{}");
    AdHelper& counts = AdHelper::Instance();
    counts.AddAdPlayedTimesToDayAtPosition(1);
    counts.AddAdPlayedTimesToDayAtPosition(2);
    counts.AddAdPlayedTimesToDayAtPosition(1);
    EXPECT_EQ(counts.GetAdPlayedTimesToDayAtPosition(1), 2);
    EXPECT_EQ(counts.GetAdPlayedTimesToDayAtPosition(2), 1);
    const std::string ofToday = "position_1_" + AdHelper::GetDayKey();
    EXPECT_TRUE(Settings::Has(ofToday));
    Clock::SetByFrames(Clock::UtcSeconds() + 86400);
    // Old days are dropped when a play is counted, so this call on position 2 is what removes
    // position 1's entry.
    counts.AddAdPlayedTimesToDayAtPosition(2);
    EXPECT_FALSE(Settings::Has(ofToday));
    EXPECT_EQ(counts.GetAdPlayedTimesToDayAtPosition(2), 1);
}
