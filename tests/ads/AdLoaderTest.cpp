/*
 * Follows the loader through good, failed and missing answers, using five videos with falling
 * prices. The tests move the world's time forward and compare which units were asked for since the
 * last look, in order. Asked() empties its record, so each comparison covers only the steps since
 * the one before.
 */
#include "ads/AdHelper.h"
#include "ads/AdWorld.h"

namespace {
const std::string fiveVideos =
    R"({"status": 1, "data": [{"pool_type": 1, "retryTimes": 2, "ad_detail": [
    "A|1|k|a|1|9|5", "A|1|k|b|1|9|4", "A|1|k|c|1|9|3", "A|1|k|d|1|9|2", "A|1|k|e|1|9|1"]}]})";
}

TEST(AdLoader, LoadsTheBestPaidAndFillsUpAfterAShow) {
    AdWorld world(fiveVideos);
    world.Seconds(3);
    // Three are loaded at first, although the pool holds five.
    EXPECT_EQ(world.Asked(), "a b c ");
    LAdsAPI::ShowAd(-3, nullptr);
    AdWorld::Tell("onClose", R"({"revert": {"channel": "A", "unit": "a", "pool": 1}})");
    // With b and c still loaded, closing a asks for three more, a among them.
    EXPECT_EQ(world.Asked(), "a d e ");
    // No time has passed since the close, so a isn't back yet and b is the best one ready.
    EXPECT_EQ(LoaderManager::getReadyAd(AdType::Video)->mAdUnitID, "b");
}

TEST(AdLoader, FillsUpAfterShowsThatNeverOpened) {
    for (const AdWorld::Answer answer : {AdWorld::Answer::Bad, AdWorld::Answer::None}) {
        AdWorld world(fiveVideos);
        LocalAds::plays = answer;
        // Seven shows from five units: the later ones succeed only if units are loaded again after
        // a show that failed or gave no answer.
        for (int shows = 0; shows < 7; ++shows) {
            world.Seconds(65);
            EXPECT_EQ(LAdsAPI::ShowAd(-3, nullptr), AdStatus::PLAYING) << shows;
        }
    }
}

TEST(AdLoader, TriesOthersAfterFailuresAndGivesUpInTheEnd) {
    AdWorld world(fiveVideos, AdWorld::Answer::Bad);
    world.Seconds(5);
    // The failures of a, b and c bring in d and e.
    EXPECT_EQ(world.Asked(), "a b c d e ");
    // Each may try again after half a minute; the pool is looked at once a minute.
    world.Seconds(65);
    // The second and last round, as retryTimes is 2; the 300 seconds after it bring no more.
    EXPECT_EQ(world.Asked(), "a b c d e ");
    world.Seconds(300);
    EXPECT_EQ(world.Asked(), "");
}

TEST(AdLoader, CountsSilenceOfAMinuteAsAFailure) {
    AdWorld world(fiveVideos, AdWorld::Answer::None);
    EXPECT_EQ(world.Asked(), "a b c ");
    // 59 seconds and then 2 more step across the minute: silence counts as a failure only after
    // it.
    world.Seconds(59);
    EXPECT_EQ(world.Asked(), "");
    world.Seconds(2);
    EXPECT_EQ(world.Asked(), "d e ");
    EXPECT_TRUE(world.HasLogged("加载超时"));
}

TEST(AdLoader, ComesThroughAnyMessage) {
    AdWorld world(fiveVideos);
    world.Seconds(3);
    int heard = 0;
    const auto hear = [&heard](bool) { ++heard; };
    ASSERT_EQ(LAdsAPI::ShowAd(-3, hear), AdStatus::PLAYING);
    const std::string right =
        R"({"revert": {"channel": "A", "unit": "a", "unitType": 1, "pool": 1}})";
    // Broken JSON, wrong types, another unit, numbers out of range and a megabyte of brackets each
    // go to all six handlers, and none may reach the callback of the running show.
    for (const std::string& event :
         {std::string(), std::string("{"), std::string("[]"), std::string("7"), std::string("null"),
          right.substr(0, 40), std::string(1 << 20, '['),
          "{\"revert\": \"" + std::string(1 << 20, 'x') + "\"}",
          std::string(R"({"revert": {"channel": 5, "unit": [], "pool": {}}, "code": "x"})"),
          std::string(R"({"revert": {"channel": "A", "unit": "b", "pool": 1}})"),
          std::string(R"({"revert": {"channel": "A", "unit": "a", "pool": 99999999999}})"),
          std::string(R"({"revert": {"channel": "A", "unit": "a", "pool": 1, "show": 99}})")})
        for (const char* const method : {"onPlaySuccess", "onPlayFail", "onStartShow", "onClose",
                                         "onLoadFail", "onLoadSuccess"})
            if (event != right) AdWorld::Tell(method, event);
    EXPECT_EQ(heard, 0);
    AdWorld::Tell("onPlaySuccess", right);
    // The same message again: neither the callback nor the day's count may move a second time.
    AdWorld::Tell("onPlaySuccess", right);
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(AdHelper::Instance().GetAdPlayedTimesToDayAtPosition(-3), 1);
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}
