/*
 * Drives WeatherMgr directly and through its triggers, and reads the results from its pool of
 * rows, the snow on its materials and the global Light::now. Changes run over seconds, so most
 * tests stop once in the middle and once after the end. The light is shared by all, which is why
 * the tests check that fog and sky return to exactly what they were, even when a change is
 * interrupted or a new scene is loaded.
 */
#include "LevelWorld.h"
#include "enemies/rooms/EnemyCreat.h"
#include "engine/picture/Light.h"
#include "engine/picture/Material.h"
#include "world/Cloud.h"
#include "world/WeatherTriggers.h"

namespace {
class WeatherTest : public testing::Test {
  protected:
    // The rows of weather that are not on their way out, such as "Rain 10,110".
    std::string Falling() const {
        // Rows are listed in the order of the pool with z rounded to whole units, so a row named
        // Snow at 0.2 reads as "Snow 0".
        std::string all;
        for (const Ref<Object>& one : weather.weatherPool)
            if (one->IsActive())
                all += (all.empty() ? "" : " ") + one->name + " " +
                       std::to_string(std::lround(one->Position().z));
        return all;
    }

    LevelWorld world;
    WeatherMgr& weather = *Object::Copy(Resources::Template("Core/Weather"))->Get<WeatherMgr>();
};
constexpr Colour grey{0.5f, 0.5f, 0.5f, 1}, red{1, 0, 0, 1};
}  // namespace

TEST_F(WeatherTest, ARowIsUsedAgainByItsOwnKindAlone) {
    // Two rows starting at z 10 stand 100 apart, at 10 and 110. The last argument picks the big
    // kind.
    weather.SetWeather(weatherType::Snow, 2, {0, 5, 10}, true);
    EXPECT_EQ(Falling(), "Snow_big 10 Snow_big 110");
    weather.SetWeather(weatherType::Snow, 1, {}, false);
    world.Seconds(4);
    EXPECT_EQ(Falling(), "Snow 0");
    weather.SetWeather(weatherType::Snow, 3, {0, 0, 20}, true);
    world.Seconds(8);
    EXPECT_EQ(Falling(), "Snow_big 20 Snow_big 120 Snow_big 220");
    // Three big rows need the two old ones and a new one; with the small row left in the pool that
    // makes four. Using the small one for a big row would leave only three.
    EXPECT_EQ(weather.weatherPool.Count(), 4);
    weather.HideAllWeather();
    world.Seconds(4);
    EXPECT_EQ(Falling(), "");
}

TEST_F(WeatherTest, SnowStaysForAWhileAndLeavesEveryRoof) {
    const auto lying = [&] {
        // The two start at opposite ends, so an empty list fails the comparison as well.
        float least = 1, most = 0;
        for (const Ref<Material>& each : weather.materialTextureList) {
            least = std::min(least, each->snow);
            most = std::max(most, each->snow);
        }
        EXPECT_EQ(least, most);
        return most;
    };
    weather.SetWeather(weatherType::Snow, 1, {}, false);
    world.Seconds(8);
    const float half = lying();
    EXPECT_GT(half, 0.1f);
    EXPECT_LT(half, 0.9f);
    weather.SetWeather(weatherType::Rain, 1, {}, false);
    world.Frames(2);
    // Compared exactly: a change of weather must neither clear the snow nor fill it up before
    // melting sets in.
    EXPECT_EQ(lying(), half) << "it begins to melt from what lies there";
    world.Seconds(14);
    EXPECT_EQ(lying(), 0);
    weather.SetWeather(weatherType::Snow, 1, {}, false);
    world.Seconds(17);
    EXPECT_EQ(lying(), 1);
    // Init clears the snow at once, with no time passing.
    WeatherMgr::Init();
    EXPECT_EQ(lying(), 0);
}

TEST_F(WeatherTest, FogAndSkyChangeAndComeBackExactly) {
    const Light usual = Light::now;
    // Going back when nothing was changed must leave the fog alone.
    weather.BackFog(0, 1);
    world.Seconds(1);
    EXPECT_EQ(Light::now.fog, usual.fog);

    // The change waits one second and then takes two: nothing is seen at 0.9, and at 3.9 it is
    // complete.
    weather.ChangeFog(1, 2, red);
    weather.ChangeSky(0, 2, grey);
    world.Seconds(0.9f);
    EXPECT_EQ(Light::now.fog, usual.fog);
    world.Seconds(3);
    EXPECT_EQ(Light::now.fog, red);
    EXPECT_EQ(Light::now.fogStart, weather.fogStart);
    EXPECT_EQ(Light::now.skyTint, grey);

    // One that is under way gives way to the next.
    weather.ChangeFog(0, 10, grey);
    world.Seconds(5);
    weather.BackFog(0, 1);
    weather.BackSky(1);
    world.Seconds(1.2f);
    EXPECT_EQ(Light::now.fog, usual.fog);
    EXPECT_EQ(Light::now.fogStart, usual.fogStart);
    EXPECT_EQ(Light::now.skyTint, usual.skyTint);
    // The change cut short would have ended within this time. If it were still running, the fog
    // would turn grey again.
    world.Seconds(10);
    EXPECT_EQ(Light::now.fog, usual.fog);
}

TEST_F(WeatherTest, ANewLevelIsFreeOfTheLastOnesWeather) {
    FogTrigger& trigger = *Object::Make("Trigger")->Add<FogTrigger>();
    trigger.changeColor = red;
    // Six seconds, so that the scene is loaded after three, in the middle of the change.
    trigger.changeTime = 6;
    trigger._weatherType = weatherType::Snow;
    trigger.num = 1;
    trigger.isChangeSky = true;
    trigger.skyColor = grey;
    trigger.OnTriggerEnter(world.hero->object);
    world.Seconds(3);
    ASSERT_TRUE(weather.isWeather && weather.isFog);
    ASSERT_NE(Light::now.fog, Light{}.fog);

    Scenes::Load("Clear");
    world.Seconds(1);
    Light::now.fog = grey;  // the new level's own
    const Ref<Object> hero = Object::Make("Hero");
    hero->Hide();
    world.data.CurPlayer = hero->Add<Player>();
    // Longer than what was left of the old change, which would have painted over the new level's
    // fog by now.
    world.Seconds(8);
    EXPECT_EQ(Light::now.fog, grey);
    EXPECT_EQ(Light::now.skyTint, Colour{});
    EXPECT_EQ(weather.materialTextureList[0]->snow, 0);
    weather.ChangeFog(0, 1, red);
    world.Seconds(1.2f);
    // Going back must lead to the grey of this level, so the fog to return to has to be taken anew
    // after a load.
    weather.BackFog(0, 1);
    world.Seconds(1.2f);
    EXPECT_EQ(Light::now.fog, grey);
}

TEST_F(WeatherTest, ARoomsFogComesWithItsWaveAndGoesWithTheRoom) {
    const Colour usual = Light::now.fog;
    const Ref<Object> room = LevelWorld::Place("World/Room", 300);
    FogTrigger& trigger = *room->Add<FogTrigger>();
    trigger.isUseWaveNum = true;
    trigger.waveNum = 2;
    trigger.changeColor = red;
    // Entering alone changes nothing: the trigger holds back until the room reaches its wave.
    trigger.OnTriggerEnter(world.hero->object);
    world.Seconds(2);
    EXPECT_EQ(Light::now.fog, usual);
    // CurWaveI counts from 0, so 1 is the second wave and matches waveNum 2.
    room->Get<EnemyCreat>()->CurWaveI = 1;
    world.Seconds(2);
    EXPECT_EQ(Light::now.fog, red);
    room->Hide();
    world.Seconds(2);
    EXPECT_EQ(Light::now.fog, usual);
}

TEST_F(WeatherTest, EachWeatherHasADrawOfItsOwn) {
    const Ref<Object> sky = Object::Make("Sky");
    // Hidden before the component is added, so nothing is drawn until data is filled; each Show
    // then makes one draw.
    sky->Hide();
    SingleWeather& chance = *sky->Add<SingleWeather>();
    chance.data = {{weatherType::Snow, 0.3f}, {weatherType::Rain, 0.3f}};
    std::map<weatherType, int> drawn;
    for (int i = 0; i < 1000; ++i) {
        sky->Show();
        world.Frames();
        ++drawn[weather.curType];
        sky->Hide();
    }
    // Snow is drawn first, 0.3 of 1000. Rain gets 0.3 of the remaining 700, which is 210. The
    // margins are about three standard deviations wide.
    EXPECT_NEAR(drawn[weatherType::Snow], 300, 45);
    EXPECT_NEAR(drawn[weatherType::Rain], 210, 40) << "three tenths of those without snow";
}

TEST_F(WeatherTest, ACloudThatHasPassedComesBackAtItsFirstSpeed) {
    const Ref<Object> puff = LevelWorld::At(0);
    puff->SetX(-200);
    CloudMoveClass cloud{puff, 100, 50, 0, 1, 1};
    float last = 0;
    int jumps = 0;
    for (int i = 0; i < 500; ++i) {
        cloud.Drift();
        const float z = puff->Position().z;
        // Drifting only raises z, so a smaller value means the cloud has been put back to its
        // start. At that moment its speed must be the 100 it was given, whatever it had become on
        // the way.
        if (z < last) {
            ++jumps;
            EXPECT_EQ(cloud.curSpeed, 100);
        }
        last = z;
    }
    // Without this the test would pass even if the cloud never came back.
    EXPECT_GT(jumps, 2);
}
