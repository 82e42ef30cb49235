// The thin way to ads, past pools and limits: each answer comes to an object of its own.
#include "ads/AdWorld.h"
#include "ads/IPush.h"
#include "ads/SDKManager.h"
#include "platform/KivraControl.h"
#include "platform/NativeSide.h"

TEST(ThinAds, TellOnceHowTheyEnded) {
    AdWorld world("{}");
    Object::Copy(Resources::Template("Core/Sounds"));
    std::string ends;
    // Writes an answer as success, type, code and seconds in a row: "1100" is a success of type 1
    // with code 0 and 0 seconds.
    const auto hear = [&](bool isSuccess, PushType type, AdPlayResultCode code, int seconds) {
        ends += std::to_string(isSuccess) + std::to_string(static_cast<int>(type)) +
                std::to_string(static_cast<int>(code)) + std::to_string(seconds) + " ";
    };
    IPush& ads = KivraControl::getPushImpl();
    ads.ShowAdAndVideo(-3, hear);
    world.Seconds(1);
    // Asked for one second into the first ad, so it is refused with code 4, and its answer comes
    // before that of the ad still playing.
    ads.ShowAdAndVideo(2, hear);
    world.Seconds(7);
    EXPECT_EQ(ends, "0040 1100 ") << "one was refused while the other one played";

    // Starts as true, so the false below proves that the callback ran.
    bool isShown = true;
    ads.ShowNative2(
        1, 0, 0, 100, 100, [&](bool shown) { isShown = shown; }, 0);
    world.Seconds(0.1f);
    EXPECT_FALSE(isShown);
}

TEST(ThinAds, ReadsWhatThePhoneSays) {
    const GameWorld world;
    std::string heard;
    const Ref<U3DAdResultCallback> reply = Object::Make("Reply")->Add<U3DAdResultCallback>();
    // The seconds are cut to four characters, as 12.5 would otherwise be written 12.500000.
    reply->OnResultEvt = [&](bool isSuccess, PushType type, AdPlayResultCode code, float seconds) {
        heard = std::to_string(isSuccess) + std::to_string(static_cast<int>(type)) +
                std::to_string(static_cast<int>(code)) + "_" + std::to_string(seconds).substr(0, 4);
    };
    reply->OnCD("1_12.5");
    EXPECT_EQ(heard, "012_12.5");
    // Without the second part the message is an error, not a time of 0.
    EXPECT_THROW(reply->OnCD("1"), Error);
    // Numbers and texts that hold numbers are taken; "x" is dropped.
    EXPECT_EQ(IPush::ReadPositions(R"([-1, "-3", "x"])"), (List<int>{-1, -3}));
    const auto games = IPush::Parse(
        R"([{"id": "7", "title": "Kites", "screen": 1}, {"title": "nobody"}, {"id": 8, "icon": null}, 3])");
    // Only the first entry has both an id and a title; the others are passed over without harm to
    // it.
    ASSERT_EQ(games.size(), 1u);
    EXPECT_EQ(games[0].title, "Kites");
    EXPECT_TRUE(games[0].isHorizontal);
}

TEST(ThinAds, AGiftForAVideoTellsOfTheOneBefore) {
    AdWorld world(R"({"status": 1, "data": [{"pool_type": 1, "ad_detail": ["A|1|k|v|1|9|5"]}]})");
    Object::Copy(Resources::Template("Core/Sounds"));
    world.Seconds(1);
    // Set only now, because AdWorld's constructor sets plays to None.
    LocalAds::plays = AdWorld::Answer::Good;
    const Ref<SDKManager> manager = Object::Make("Gifts")->Add<SDKManager>();
    std::string ends;
    const auto watch = [&] {
        // The click returns before its own ad has ended, so the result is that of the ad before.
        // Two good ads and two bad ones therefore give false, true, true, false.
        const bool wasWatched = manager->OnVideoGiftPackgeClick(
            -2, [&] { ends += "gift "; }, [&] { ends += "none "; });
        // Lets the ad end and its callback run before the next click.
        world.Seconds(8);
        return wasWatched;
    };
    EXPECT_FALSE(watch());
    EXPECT_TRUE(watch());
    LocalAds::plays = AdWorld::Answer::Bad;
    EXPECT_TRUE(watch());
    EXPECT_FALSE(watch());
    EXPECT_EQ(ends, "gift gift none none ");
}
