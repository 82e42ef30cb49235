/*
 * Spawns coins into a small running level and checks how many an enemy's reward yields, how long a
 * coin rests before it may fly, and which coins the hero draws in. Coins from the pool enter
 * world.data.attracts, so its count serves as the measure. The last test places a coin as a plain
 * copy instead.
 */
#include "world/Coin.h"

#include "LevelWorld.h"

TEST(CoinTest, BeatenEnemiesDropWhatTheirTemplateSays) {
    LevelWorld world;
    struct Case {
        AddRewardObj reward;
        int fewest, most;
    };
    const Ref<Object> gold = Resources::Template("Pickups/GoldCoin");
    // With the flag set, the count is drawn from 2 up to but not including 5, and equal limits of
    // 2 and 2 give 2. Without the flag the last number is the count, here 3.
    for (const Case& each : {Case{{gold, true, 2, 5, 9}, 2, 4}, Case{{gold, true, 2, 2, 9}, 2, 2},
                             Case{{gold, false, 2, 5, 3}, 3, 3}, Case{{gold, false, 0, 0, 0}, 0, 0},
                             Case{{nullptr, false, 0, 0, 0}, 0, 0}}) {
        int fewest = 100, most = 0;
        for (int i = 0; i < 40; ++i) {
            each.reward.SetAddRewardObj(world.hero->object);
            const int count = world.data.attracts.Count();
            fewest = std::min(fewest, count);
            most = std::max(most, count);
            // Empties the attract list too, or the next round would count these coins again.
            world.data.objectPool->SetHideAll();
        }
        EXPECT_EQ(fewest, each.fewest);
        EXPECT_EQ(most, each.most);
    }
}

TEST(CoinTest, OneThatBurstOutRestsBeforeItFliesToTheHero) {
    LevelWorld world;
    const Ref<Coin> coin =
        world.data.objectPool->SetSpawn(Resources::Template("Pickups/GoldCoin"), {0, 8, 30})
            ->Get<Coin>();
    coin->ExplodeRadiusMin = coin->ExplodeRadiusMax = 0;
    // The hero is about 31 away, within 40, so only the resting time can hold the coin back.
    coin->attractDis = 40;
    coin->CoinExplode();
    world.Seconds(coin->MoveTm - 0.1f);
    EXPECT_FALSE(coin->IsCanCoinMove);
    world.Seconds(0.2f);
    EXPECT_TRUE(coin->IsCanCoinMove);
    world.Seconds(2);
    EXPECT_FALSE(coin->object.IsActive());
    EXPECT_TRUE(world.data.attracts.IsEmpty());
}

TEST(CoinTest, OneThatIsThrownOutFliesToTheHeroOnlyFromTheGround) {
    LevelWorld world;
    const Ref<Coin> coin =
        world.data.objectPool->SetSpawn(Resources::Template("Pickups/GoldCoin"), {0, 20, 30})
            ->Get<Coin>();
    coin->CoinDropDown();
    // Counted from the throw, MoveTm would be over by now. It counts from the landing, so the coin
    // has to lie still a little longer.
    world.Seconds(0.2f + coin->MoveTm);
    EXPECT_FALSE(coin->IsCanCoinMove);
    EXPECT_NEAR(coin->object.Position().y, world.hero->object.Position().y, 1);
    world.Seconds(coin->MoveTm + 0.1f);
    EXPECT_TRUE(coin->IsCanCoinMove);
}

TEST(CoinTest, TheMagnetLeavesWhatIsOutOfView) {
    LevelWorld world;
    for (const float z : {20.f, 500.f})
        world.data.objectPool->SetSpawn(Resources::Template("Pickups/GoldCoin"), {0, 2, z});
    world.hero->SetAttract(true);
    EXPECT_EQ(world.data.attracts.Count(), 1);
}

TEST(CoinTest, ABigOneLiesWhereItWasPlacedUntilTheHeroComes) {
    LevelWorld world;
    const Ref<Object> coin = LevelWorld::Place("Pickups/BigCoin", 40);
    world.Seconds(2);
    ASSERT_TRUE(coin);
    EXPECT_EQ(coin->Position(), (Vector3{0, 0, 40}));
    world.MoveHero(40);
    EXPECT_FALSE(coin);
}
