/*
 * Tests the things met in flight, with a pet standing in for the plane. SkyWorld switches the
 * shared Data to flight and puts the craft at height 30 with 1000 life; the tests then bring a
 * gem, a cloud or coins to it, or let a thrower run. Results are read from the diamond count, the
 * craft's life, the shared list of coins and the thrower's own index.
 */
#include "combat/FightWorld.h"
#include "combat/ObjectBase.h"
#include "core/UDataSupport.h"
#include "enemies/sky/ThrowEnemys.h"
#include "player/FollowC.h"
#include "world/CoinSpawn.h"
#include "world/IAttract.h"
#include "world/Obstacle.h"

namespace {
// The pet as the craft of the plane stage.
class SkyWorld : public FightWorld {
  public:
    SkyWorld() {
        Data::self->beGameRunning = true;
        Data::self->pathPool = Add<Pool>("PathPool")->Get<Pool>();
        craft = Place("Pet/Leopard")->Get<FollowC>();
        Data::self->beFlyModel = true;
        craft->object.SetPosition({0, 30, 0});
        craft->SetStandBy(false);
        craft->curHp = craft->maxHp = 1000;
        Frames(2);
    }
    Ref<FollowC> craft;
};
}  // namespace

TEST(SkyThingsTest, AGemGivesOneDiamond) {
    SkyWorld world;
    const int before = UDataSupport::Instance->DiamondCount();
    const Ref<Object> gem = world.Place("World/Flight/Gem");
    gem->SetPosition({0, 30, 60});
    world.Frames(3);
    EXPECT_EQ(UDataSupport::Instance->DiamondCount(), before);
    gem->SetPosition(world.craft->object.Position());
    world.Frames(5);
    EXPECT_EQ(UDataSupport::Instance->DiamondCount(), before + 1);
    EXPECT_FALSE(gem->IsActive());
}

TEST(SkyThingsTest, AThundercloudHurtsWhoStaysInIt) {
    SkyWorld world;
    Obstacle& cloud = *world.Place("World/Flight/StormCloud")->Get<Obstacle>();
    // Turns lost life into a number of hits: with a damage of 50, a life of 900 would give 2.
    const auto lost = [&] { return (1000 - world.craft->curHp) / cloud.attackDamage; };
    cloud.object.SetPosition(world.craft->object.Position());
    world.Seconds(0.1f);
    EXPECT_EQ(lost(), 2) << "at the touch, and at the first moment in it";
    // One more attackCD inside the cloud must add exactly one hit. After the cloud is moved away
    // the count stands still.
    world.Seconds(cloud.attackCD);
    EXPECT_EQ(lost(), 3);
    cloud.object.SetPosition({0, 200, 0});
    world.Seconds(2);
    EXPECT_EQ(lost(), 3);
}

TEST(SkyThingsTest, CoinsAreStrewnAlongAWayAndDriftToTheCraft) {
    SkyWorld world;
    const Ref<Object> arc = world.Place("World/Flight/CoinArc");
    arc->SetPosition({0, 30, 40});
    CoinSpawn& spawn = *arc->Get<CoinSpawn>();
    world.Seconds(spawn.duation + 0.1f);
    EXPECT_TRUE(spawn.isSpawnOver);
    EXPECT_EQ(Data::self->attracts.Count(), 10);
    world.Seconds(2.5f);
    EXPECT_LT(Data::self->attracts.Count(), 10) << "the first ones have met the craft";
    // Coins leave the list when they are caught or when their time is up. This wait outlasts the
    // life of even the last one laid, so none may remain.
    world.Seconds(spawn.lifeTm);
    EXPECT_TRUE(Data::self->attracts.IsEmpty());
}

TEST(SkyThingsTest, EnemiesAreThrownOneAfterAnotherOntoTheirWays) {
    SkyWorld world;
    const Ref<Object> hand = Object::Make("Hand");
    hand->SetPosition({5, 40, 60});
    const Ref<Object> thrower = world.Add<ThrowEnemys>();
    ThrowEnemys& throws = *thrower->Get<ThrowEnemys>();
    throws.throwPoint = throws.bossTF = hand;
    for (int i = 0; i < 2; ++i)
        throws.enemys.Add({Resources::Template("World/Flight/StormCloud"), 1, {{}}});
    // The list was filled after the component was added. Hiding and showing the object starts the
    // throwing anew with both entries in place.
    thrower->Hide();
    thrower->Show();
    world.Frames();
    EXPECT_EQ(throws.throwI, 1);
    world.Seconds(0.9f);
    // The second throw must fall between 0.9 and 1.1 seconds after the first. Once the list is
    // through, the thrower hides itself.
    EXPECT_EQ(throws.throwI, 1);
    world.Seconds(0.2f);
    EXPECT_EQ(throws.throwI, 2);
    world.Frames(2);
    EXPECT_FALSE(thrower->IsActive());
}
