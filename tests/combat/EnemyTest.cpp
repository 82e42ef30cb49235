/*
 * Tests what ordinary enemies share: hits and their lasting effects, the choice of a target, the
 * health bar and the return to the picture. Most of it is shown on one kind of wolf, called into a
 * FightWorld where the hero stands at 0. Hits go through world.Hit with a kind and a time, frames
 * then let the effect run, and the enemy's state and health are read back. Enemies and bars are
 * used again after they are hidden, so several tests look for remains of an earlier owner.
 */
#include "combat/FightWorld.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/picture/Materials.h"
#include "engine/screens/Image.h"
#include "player/RabbitBase.h"
#include "player/RabbitMgr.h"
#include "ui/float/BiontHp.h"
#include "world/ChapterMgr.h"

using State = Enemy::StateEnum;

TEST(Enemy, NextLifeBeginsWithoutTheEffectsOfTheLast) {
    struct Case {
        const char* name;
        HurtType hurt;  // NON: caught in a bubble
        float seconds;  // before it leaves play
    };
    const Case cases[] = {
        {"slowed", HurtType::SlowDown, 0}, {"frozen", HurtType::Forzen, 0},
        {"held", HurtType::Immobilize, 0}, {"stunned", HurtType::Stun, 0},
        {"burning", HurtType::Burn, 0.5f}, {"rising in a bubble", HurtType::NON, 1},
        {"floating", HurtType::NON, 3},    {"sinking", HurtType::NON, 7.1f},
    };
    // Each effect is cut off in the middle by hiding the wolf, since the end it would reach by
    // itself is no help then. The three bubble cases stop at different heights of its flight.
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        FightWorld world;
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 60);
        const float speed = wolf->MoveSpeed;
        const int hp = wolf->curHp;
        wolf->bubble = world.Add("Bubble", wolf->object);
        world.Frames();
        // The debuff would last 30 seconds, longer than the case runs, so only leaving play can
        // have ended it.
        if (each.hurt == HurtType::NON)
            EXPECT_TRUE(wolf->CreateBubble());
        else
            world.Hit(*wolf, 1, each.hurt, 30);
        world.Seconds(each.seconds);
        wolf->object.Hide();
        // A bubble may have lifted the wolf, so it has to be gone from both the ground and the sky
        // group.
        EXPECT_TRUE(Data::self->curGroundEnemyBionts.IsEmpty());
        EXPECT_TRUE(Data::self->curSkyEnemyBionts.IsEmpty());

        // Starts the next life by hand on the same object. All that the effects change must be as
        // it was before the first hit.
        wolf->object.Show();
        wolf->SpawnInit(true, IdleType::Idle0);
        EXPECT_EQ(wolf->curStateType, State::ComeIdle);
        EXPECT_EQ(wolf->curDebuffType, HurtType::NON);
        EXPECT_EQ(wolf->MoveSpeed, speed);
        EXPECT_EQ(wolf->GetAnimator()->speed, wolf->aniSpeed);
        EXPECT_TRUE(wolf->GetAnimator()->IsOn());
        EXPECT_TRUE(wolf->myRigidbody->useGravity);
        EXPECT_FALSE(wolf->isStandBy || wolf->inBubble || wolf->BeInvincible);
        // Counted once: neither lost nor entered a second time.
        EXPECT_EQ(Data::self->curGroundEnemyBionts.Count(), 1);
        // Neither a burn nor a bubble of the last life reaches into this one.
        world.Seconds(6);
        EXPECT_EQ(wolf->curHp, hp);
        EXPECT_EQ(wolf->object.LocalScale(), Vector3::one);
        EXPECT_TRUE(world.errors.empty()) << world.errors.front();
    }
}

TEST(Enemy, DiesFarBelowTheHeroUnlessAPadFlingsHim) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 60);
    // Without gravity the hero counts as flung by a pad, and being 30 above the wolf doesn't kill
    // it. When gravity is back, the next frame does.
    world.hero->thisRigidbody->useGravity = false;
    world.hero->object.SetY(30);
    world.Frames();
    EXPECT_FALSE(wolf->isDead);
    world.hero->thisRigidbody->useGravity = true;
    world.Frames();
    EXPECT_TRUE(wolf->isDead);
}

TEST(Enemy, HitsPassTheirGatesInOrder) {
    FightWorld world;
    const Ref<Enemy> near = world.Call("Enemy/HammerWolf", 60);
    // At 300 the wolf is far out of the picture, where a hit of 9998 is ignored and only 9999
    // still kills.
    const Ref<Enemy> far = world.Call("Enemy/HammerWolf", 300);
    world.Frames();
    world.Hit(*far, 9998);
    EXPECT_FALSE(far->isDead);
    world.Hit(*far, 9999);
    EXPECT_TRUE(far->isDead);

    // A killing blow may stun: the death passes.
    world.Hit(*near, near->curHp, HurtType::Stun, 5);
    EXPECT_EQ(near->curStateType, State::Dead);
    EXPECT_EQ(near->curHp, 0);
    // A hit on the dead must not push the health below 0.
    world.Hit(*near, 5);
    EXPECT_EQ(near->curHp, 0);
}

TEST(Enemy, StunHoldsBackAllButTheEndAndDeath) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 60);
    world.Frames();
    world.Hit(*wolf, 1, HurtType::Stun, 1);
    // SetState is called as anyone would call it, and each request has to be dropped while the
    // wolf is dizzy.
    for (const State state : {State::Walk, State::Attack, State::Idle}) {
        wolf->SetState(state);
        EXPECT_EQ(wolf->curStateType, State::Dizzy);
    }
    world.Hit(*wolf, 1, HurtType::SlowDown, 5);  // one at a time
    EXPECT_EQ(wolf->curDebuffType, HurtType::Stun);
    // Just past the stun of one second. If the slowdown of five had replaced it or been added, the
    // wolf would not be free in this way.
    world.Seconds(1.1f);
    EXPECT_NE(wolf->curStateType, State::Dizzy);

    // Whoever is interrupted in an attack draws the next one, even when the request is refused.
    wolf->SetAnimParam(State::Attack);
    wolf->isStandBy = true;
    // No frame runs until the check, so a value above 0 can only come from the refused request.
    wolf->attackCD = 0;
    wolf->SetState(State::Idle);
    EXPECT_EQ(wolf->curStateType, State::Attack);
    EXPECT_GT(wolf->attackCD, 0);
}

// Whoever freezes it has most likely just shot it.
TEST(Enemy, StaysGreyWhileItIsFrozen) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 60);
    const Ref<Materials> look = wolf->GetAnimator()->object.Get<Materials>();
    world.Frames();
    world.Hit(*wolf, 1);
    world.Hit(*wolf, 1, HurtType::Forzen, 1);
    // The plain hit before must not give the colour back early: after 0.8 seconds of the freeze
    // red is still below 1, after 1.2 it is 1 again.
    world.Seconds(0.8f);
    EXPECT_LT(look->Tint().r, 1);
    world.Seconds(0.4f);
    EXPECT_EQ(look->Tint().r, 1);
}

TEST(Enemy, RisesInItsBubbleWhereABlowWasThrowingIt) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 40);
    // The blow is under way for three frames when the bubble closes. Its push has to end there, or
    // the wolf would drift off in the four seconds of rising.
    world.Frames(3);
    world.Hit(*wolf, 1, HurtType::FlyAway);
    world.Frames(3);
    const float z = wolf->object.Position().z;
    ASSERT_TRUE(wolf->CreateBubble());
    world.Seconds(4);
    EXPECT_NEAR(wolf->object.Position().z, z, 1);
}

TEST(Enemy, BurnsOncePerSecond) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 60);
    world.Frames();
    const int hp = wolf->curHp;
    world.Hit(*wolf, 10, HurtType::Burn, 3);
    // The first half second puts each look midway between two ticks. The hit itself costs 10, then
    // the losses are 20, 30 and 40, and the repeated 3 shows that a burn of three seconds makes no
    // fourth tick.
    for (const int ticks : {0, 1, 2, 3, 3}) {
        world.Seconds(ticks == 0 ? 0.5f : 1);
        EXPECT_EQ(wolf->curHp, hp - 10 - 10 * ticks);
    }
}

TEST(Enemy, ChoosesTheNearestAndFliersOnlyWhenItMay) {
    struct Member {
        float z;
        bool isSky;
    };
    struct Case {
        const char* name;
        bool strikesFliers;
        EnemyCreatType room;
        std::vector<Member> squad;
        // The one it strikes and the one it walks to can differ, as the last case shows.
        int attacked, approached;  // places in the squad; -1 is the hero
    };
    // The enemy stands at 60, the hero at 0.
    const Case cases[] = {
        {"alone", false, EnemyCreatType::Lock, {}, -1, -1},
        {"behind the hero", false, EnemyCreatType::Lock, {{-20, false}}, -1, -1},
        {"nearest", false, EnemyCreatType::Lock, {{20, false}, {40, false}}, 1, 1},
        {"outside the picture", false, EnemyCreatType::Lock, {{90, false}}, -1, -1},
        {"ahead", false, EnemyCreatType::Freedom, {{20, false}, {70, false}}, 0, 0},
        {"no flier", false, EnemyCreatType::Lock, {{20, true}, {40, false}}, 1, 1},
        {"flier", true, EnemyCreatType::Lock, {{20, true}, {40, false}}, 0, 1},
    };
    // From 60, the member at 40 is nearer than the one at 20. The one at 90 is nearer than the
    // hero too, but doesn't count. In the free room 70 is only 10 away but lies on the other side
    // of the wolf, so 20 is taken. A flier is struck only by those that may, and even then the
    // wolf walks to the one on the ground.
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        FightWorld world;
        const Ref<RabbitMgr> squad = world.Add<RabbitMgr>("Squad")->Get<RabbitMgr>();
        std::vector<Ref<Biont>> members;
        for (const Member& member : each.squad) {
            const Ref<RabbitBase> rabbit = world.Add<RabbitBase>()->Get<RabbitBase>();
            rabbit->object.SetZ(member.z);
            rabbit->isSky = member.isSky;
            squad->rabbitList.Add(rabbit);
            members.push_back(rabbit);
        }
        // Gives a target's place in the squad. One that is neither hero nor member gives the size
        // of the squad, which no case expects.
        const auto name = [&](const Ref<Biont>& target) {
            const auto found = std::find(members.begin(), members.end(), target);
            return target == world.hero.Get() ? -1 : static_cast<int>(found - members.begin());
        };
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 60);
        wolf->strikesFliers = each.strikesFliers;
        ChapterMgr::self->CurEnemyCreatType = each.room;
        wolf->SetAttackTarget();
        EXPECT_EQ(name(wolf->attackTargetObj), each.attacked);
        EXPECT_EQ(name(wolf->moveTargetObj), each.approached);
        // The hero's death ends the search, even with squad members still standing there.
        world.hero->isDead = true;
        wolf->SetAttackTarget();
        EXPECT_FALSE(wolf->attackTargetObj || wolf->moveTargetObj);
    }
}

TEST(Enemy, ThoseOfAKindKeepDifferentDistances) {
    FightWorld world;
    std::set<float> distances;
    // All six are called to the same place, so only their own draw can make the distances differ.
    // The set is sorted, so its first entry is the shortest, and that must be exactly 6.
    for (int i = 0; i < 6; ++i) distances.insert(world.Call("Enemy/HammerWolf", 60)->canAttackDis);
    EXPECT_GT(distances.size(), 3u);
    EXPECT_EQ(*distances.begin(), 6);
}

TEST(Enemy, HasAnHpBarOfItsOwn) {
    FightWorld world;
    for (const float z : {50.f, 60.f, 70.f}) world.Call("Enemy/HammerWolf", z);
    world.Frames();
    // A set counts a shared owner once, so two bars following the same wolf would make it too
    // small.
    std::set<Biont*> owners;
    for (const Ref<BiontHp>& bar : Data::self->uiPool->object.GetAllInChildren<BiontHp>())
        owners.insert(bar->WorldBiont.Get());
    EXPECT_EQ(owners.size(), 4u);  // the hero has one too
}

TEST(Enemy, LeavesItsHpBarToTheHeroWithAllParts) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 60);
    Ref<BiontHp> bar;
    for (const Ref<BiontHp>& each : Data::self->uiPool->object.GetAllInChildren<BiontHp>())
        if (each->WorldBiont == wolf.Get()) bar = each;
    // The bar loses its owner here and is handed to the hero, as the pool would do. Parts that
    // were hidden for the wolf must be visible again.
    wolf->object.Hide();
    bar->object.Show();
    bar->setFatherTF(*world.hero, 20, 0, 0.3f);
    for (const Ref<Image>& part : {bar->HpIma, bar->HpMutipleIma})
        EXPECT_TRUE(part->object.IsActive());
}

TEST(Enemy, ComesBackIntoThePictureBeforeItStrikes) {
    for (const char* const kind : {"HammerWolf", "ShieldWolf", "KungFuWolf", "PanWolf", "MaceWolf",
                                   "FlagCaptain", "CoinGod", "VacuumWolf", "BoxerWolf",
                                   "DustbinWolf", "GoldenWolf", "Fox", "WizardWolf", "DrillWolf"}) {
        FightWorld world;
        const Ref<Enemy> wolf = world.Call(std::string("Enemy/") + kind, 45);
        world.Seconds(3);
        // With a reach of 200 the wolf could strike from where it is put next, outside the
        // picture. It has to come back first instead of staying there.
        wolf->canAttackDis = 200;
        wolf->object.SetZ(100);
        EXPECT_FALSE(wolf->GetBeInCamera()) << kind;
        world.Seconds(8);
        EXPECT_TRUE(wolf->GetBeInCamera()) << kind;
    }
}
