/*
 * Sends flying enemies and shots at a craft, or the craft's shots at them, and checks what each
 * meeting costs either side. Each test builds its own SkyWorld, where the craft starts at height
 * 28 and z 20 with 1000 health. Flyers come from the pool at a chosen place, frames are run, and
 * then health, state and the shared lists in Data are read. Places are picked so that a path meets
 * its target or misses it. Some tests call a kind again, because the pool can hand back a used
 * object that has to start afresh.
 */
#include "enemies/SkyWorld.h"

#include "enemies/sky/DaZuiEnemy.h"
#include "enemies/sky/EliteEnemy.h"
#include "enemies/sky/VirusBuff.h"
#include "world/ChapterMgr.h"
#include "world/FlyShoot.h"

using State = ObjectBase::StateEnum;

TEST(SkyEnemies, AGliderDiesOnTheCraftAndBeginsItsNextLifeClean) {
    SkyWorld world;
    const Ref<SpecialEnemy> glider = world.CallFlyer<SpecialEnemy>("Glider", {0, 28, 110});
    world.Frames(2);
    EXPECT_TRUE(glider->object.IsActive()) << "it has not been in the picture yet";
    EXPECT_TRUE(Data::self->curSkyEnemyBionts.Contains(glider.Get()));
    FightWorld::Hit(*glider, 5);
    EXPECT_EQ(glider->curStateType, State::Hurt);
    // 60 a second for 1.5 seconds takes it 90 forward, from z 110 to the craft's z 20, at the same
    // height of 28.
    world.Fly(glider->object, 60, 1.5f);
    EXPECT_EQ(world.craft->curHp, 1000 - glider->attackDamage);
    world.Seconds(0.5f);
    EXPECT_FALSE(glider->object.IsActive());
    EXPECT_TRUE(Data::self->curSkyEnemyBionts.IsEmpty());
    EXPECT_EQ(ChapterMgr::self->CurEnemyComboNum, 1);

    // Height 50 lets this one pass 22 above the craft. The pool hands out the same object, so the
    // lost health and the death of its first life would show here if they were kept.
    const Ref<SpecialEnemy> next = world.CallFlyer<SpecialEnemy>("Glider", {0, 50, 110});
    EXPECT_EQ(next, glider.Get());
    world.Frames(2);
    EXPECT_TRUE(next->object.IsActive() && !next->isDead && next->curHp == next->maxHp);
    EXPECT_EQ(next->curStateType, State::Move);
    // Past the craft and out of the picture.
    world.Fly(next->object, 200, 1);
    EXPECT_FALSE(next->object.IsActive());
    // The streamed text is only evaluated when the check fails, so errors[0] is not read from an
    // empty list.
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(SkyEnemies, AnAirshipHurtsByItsSpikesAndSurvivesTheTouch) {
    SkyWorld world;
    const Ref<EliteEnemy> ship = world.CallFlyer<EliteEnemy>("Airship", {0, 28, 50});
    FollowC& craft = *world.craft;
    // Waits until the spikes are as wanted, holds the ship on the craft for one second and returns
    // the health that this cost. Moving it away at the end keeps the contact out of the next
    // measurement.
    const auto lost = [&](bool areOut) {
        while (ship->BeAttack != areOut) world.Frames();
        ship->object.SetPosition(craft.object.Position());
        const int before = craft.curHp;
        world.Seconds(1);
        ship->object.SetPosition({0, 60, 50});
        world.Frames(2);
        return before - craft.curHp;
    };
    EXPECT_LE(lost(false), 2);
    const int bySpikes = lost(true);
    EXPECT_GT(bySpikes, 30);
    EXPECT_LT(bySpikes, 60);
    EXPECT_FALSE(ship->isDead);
    // Their tips show before they are out.
    while (ship->BeAttack) world.Frames();
    while (!ship->warning->IsActive()) world.Frames();
    // The loops above first wait for the spikes to go in, so this warning belongs to the next
    // thrust, and the delay is read in the frame in which it appears.
    EXPECT_GE(ship->curAttackDelayTime, 0.5f);
    FightWorld::Hit(*ship, ship->curHp);
    world.Seconds(0.5f);
    EXPECT_FALSE(ship->object.IsActive());
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(SkyEnemies, WhoCatchesARocketRamsEvenAnAirship) {
    SkyWorld world;
    world.craft->SetStandBy(true);  // it is still flying in
    // Placed right on the craft, so that three frames are enough for it to be caught.
    world.Place("World/Flight/Turbo")->SetPosition(world.craft->object.Position());
    world.Frames(3);
    EXPECT_EQ(world.craft->curStateType, FollowC::StateEnum::Accelerate);
    EXPECT_FALSE(world.craft->IsStandBy()) << "it can be steered";
    const Ref<EliteEnemy> ship = world.CallFlyer<EliteEnemy>("Airship", {0, 28, 90});
    world.Seconds(1.5f);
    EXPECT_TRUE(ship->isDead);
    EXPECT_EQ(world.craft->curHp, 1000);
    world.Seconds(3);
    EXPECT_EQ(world.craft->curStateType, FollowC::StateEnum::FlyShoot_Attack);
}

TEST(SkyEnemies, EyesGlowBeforeTheyShootAlongTheirHeight) {
    for (const char* const kind : {"Eye", "ArmouredEye"}) {
        SCOPED_TRACE(kind);
        SkyWorld world;
        const Ref<SpecialEnemy> eye = world.CallFlyer<SpecialEnemy>(kind, {0, 28, 80});
        // The craft's own behaviour is switched off, but it can still lose health, as the check
        // after the shot shows.
        world.craft->SetOn(false);
        eye->SetState(State::Attack);
        world.Seconds(0.5f);
        EXPECT_EQ(world.craft->curHp, 1000);
        EXPECT_FALSE(World::Find("EyeBolt(Clone)"));
        world.Seconds(1.6f);
        EXPECT_LT(world.craft->curHp, 1000);
        EXPECT_EQ(eye->curStateType, State::Idle);
        // Who has left its height is safe.
        const int before = world.craft->curHp;
        world.craft->object.SetY(16);
        eye->SetState(State::Attack);
        world.Seconds(3);
        EXPECT_EQ(world.craft->curHp, before);
        EXPECT_TRUE(world.errors.empty()) << world.errors[0];
    }
}

TEST(SkyEnemies, AShotMouthDropsItsBallOnWhoeverIsBelow) {
    for (const float craftZ : {50.f, 20.f}) {
        SkyWorld world;
        // The mouth is at z 54. A craft at 50 is only 4 beside the line of the fall and gets hit,
        // one at 20 is 34 away.
        world.craft->object.SetPosition({0, 10, craftZ});
        const Ref<DaZuiEnemy> mouth = world.CallFlyer<DaZuiEnemy>("BallMouth", {0, 45, 54});
        world.Frames(2);
        FightWorld::Hit(*mouth, mouth->curHp);
        world.Seconds(0.4f);
        EXPECT_FALSE(mouth->ball->IsActive());
        world.Seconds(2);
        EXPECT_EQ(world.craft->curHp < 1000, craftZ == 50);
        EXPECT_FALSE(mouth->object.IsActive());
        EXPECT_TRUE(world.CallFlyer<DaZuiEnemy>("BallMouth", {0, 45, 54})->ball->IsActive());
        EXPECT_TRUE(world.errors.empty()) << world.errors[0];
    }
}

TEST(SkyEnemies, BlobsFindPlacesOnTheCraftAndFallOff) {
    SkyWorld world;
    FollowC& craft = *world.craft;
    // Six blobs come at heights 20 to 35, one more than the five that count; GetBuffTarget then
    // answers -1.
    for (int i = 0; i < 6; ++i) world.CallFlyer("Blob", {0, 20 + 3.f * i, 40});
    world.Seconds(2);
    EXPECT_EQ(craft.virusBuffs.Count(), 5);
    EXPECT_EQ(craft.GetBuffTarget(), -1);
    // One more sticks, but does not count.
    const Ref<VirusBuff> last = world.CallFlyer<VirusBuff>("Blob", {0, 30, 40});
    world.Seconds(1.5f);
    EXPECT_TRUE(last->isBuffing);
    EXPECT_EQ(craft.virusBuffs.Count(), 5);
    craft.RemoveAllVirus();
    world.Seconds(0.1f);
    EXPECT_TRUE(craft.virusBuffs.IsEmpty());
    // One that went down with the craft does not come back with it.
    const Ref<ObjectBase> blob = world.CallFlyer("Blob", craft.object.Position());
    world.Seconds(0.5f);
    EXPECT_EQ(craft.virusBuffs.Count(), 1);
    // Hiding and showing the craft stands for its fall and return, and the blob that stuck to it
    // has to go with it.
    craft.object.Hide();
    craft.object.Show();
    world.Frames(2);
    EXPECT_FALSE(blob->object.IsActive());
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(SkyEnemies, ACraftThatHasWonRamsNoMoreAndIsHurtByNothing) {
    SkyWorld world;
    world.stage->SetAccelerateMode(true, 4);
    Data::self->isGameWin = true;
    world.stage->SetFlyModel(FlyModelState::Fly_End);
    world.Seconds(1);
    EXPECT_FALSE(FlyShootModel::IsRamming());
    EXPECT_EQ(world.craft->curStateType, FollowC::StateEnum::Win);
    // This is five times the craft's 1000 health, so it would not survive the hit if it counted
    // after the win.
    FightWorld::Hit(*world.craft, 5000);
    EXPECT_FALSE(world.craft->isDead);
}

TEST(SkyEnemies, AFallenCraftComesBackInTheSky) {
    SkyWorld world;
    FollowC& craft = *world.craft;
    const Vector3 place = craft.object.Position();
    FightWorld::Hit(craft, craft.curHp);
    world.Seconds(0.42f);
    EXPECT_FALSE(craft.object.IsActive());
    // The hero is hidden and revival is still asked of him, yet it is the craft that returns, at
    // its old place, while he stays hidden.
    world.hero->object.Hide();
    world.hero->SetRevive();
    world.Seconds(1);
    EXPECT_TRUE(Approximately(craft.object.Position(), place)) << "not beside the hero";
    EXPECT_TRUE(craft.BeControlMove && !craft.IsStandBy() && !Data::self->BeBtnDisable());
    EXPECT_FALSE(world.hero->object.IsActive());
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(SkyEnemies, TheCraftsShotsStrikeOnlyWhatIsInThePicture) {
    SkyWorld world;
    const Ref<ObjectBase> inside = world.CallFlyer("Airship", {0, 28, 90}),
                          outside = world.CallFlyer("Airship", {0, 10, 125});
    const auto shoot = [&](float height) {
        for (int i = 0; i < 3; ++i) {
            Data::self->objectPool->SetSpawn(Resources::Template("Shots/Pets/FlyShot"),
                                             {0, height, 40});
            world.Seconds(0.6f);
        }
    };
    // The two ships are at different heights, so the second volley passes 18 below the first ship
    // on its way to the one at z 125.
    shoot(28);
    shoot(10);
    EXPECT_EQ(inside->curHp, inside->maxHp - 3 * world.craft->GetDamage());
    EXPECT_EQ(outside->curHp, outside->maxHp);
}

TEST(SkyEnemies, ShotsOfTheCraftFlyStraightOrAimedOrAfterTheirTarget) {
    struct Case {
        const char* shot;
        bool hitsAbove, hitsWhoLeaves;
    };
    for (const Case& each : {Case{"FlyShot", false, false}, Case{"AimedNut", true, false},
                             Case{"SeekingFeather", true, true}}) {
        SCOPED_TRACE(each.shot);
        SkyWorld world;
        const Ref<ObjectBase> ship = world.CallFlyer("Airship", {0, 45, 90});
        // A second call uses the same ship, so its health and place are set back first. The shot
        // starts 25 below and 60 before it, too low for a level flight to hit. With climb at -30
        // the step in y is positive, so the ship moves up and away.
        const auto isHit = [&](float climb) {
            ship->curHp = ship->maxHp;
            ship->object.SetPosition({0, 40, 90});
            world.Frames();
            Data::self->objectPool->SetSpawn(
                Resources::Template(std::string("Shots/Pets/") + each.shot), {0, 15, 30});
            for (int i = 0; i < 50; ++i) {
                ship->object.Move({0, -climb * Clock::step, 0});
                world.Frames();
            }
            return ship->curHp < ship->maxHp;
        };
        EXPECT_EQ(isHit(0), each.hitsAbove);
        EXPECT_EQ(isHit(-30), each.hitsWhoLeaves);
        EXPECT_TRUE(world.errors.empty()) << world.errors[0];
    }
}

TEST(SkyEnemies, AVolleyLeavesAllMuzzlesAndLeansAtItsEdge) {
    SkyWorld world;
    FlyShoot& gun = *world.Add<FlyShoot>()->Get<FlyShoot>();
    for (const float height : {10.f, 30.f}) {
        gun.FirePoint.Add(world.Add("Muzzle"));
        gun.FirePoint.back()->SetPosition({0, height, 0});
    }
    gun.Bullets.Add({world.Add("Pellet"), nullptr, 1, true, 20});
    gun.bulletCreatRadius = 4;
    gun.bulletCreatTitleHeigh = 2;
    gun.CurFireCD = 0;
    world.Frames(30);
    int lower = 0, upper = 0, leaning = 0;
    for (const Pool::Target& kind : Data::self->objectPool->targets) {
        if (kind.Obj->name != "Pellet") continue;
        for (const Ref<Object>& pellet : kind.spawnObjs) {
            const float height = pellet->Position().y;
            // The muzzles are 20 apart and the spread is 4, so height 20 parts their pellets: one
            // muzzle gives 6 to 14, the other 26 to 34.
            const float off = height - (height < 20 ? 10 : 30);
            (height < 20 ? lower : upper) += 1;
            // A pellet less than 2 from its muzzle's height stays level. Height 33 is 3 above and
            // leans 20; height 27 is 3 below and leans 340, which is -20 as an angle.
            const float lean = std::abs(off) < 2 ? 0 : off > 0 ? 20 : 340;
            leaning += lean > 0;
            EXPECT_NEAR(pellet->EulerAngles().x, lean, 0.1f) << off;
        }
    }
    EXPECT_GE(lower, 29);
    EXPECT_EQ(lower, upper);
    // If the offsets spread evenly over 4 to both sides, about half of some 60 pellets lean, so
    // the bounds leave chance plenty of room.
    EXPECT_TRUE(leaning > 10 && leaning < 50) << leaning;
}
