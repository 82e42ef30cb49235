/*
 * Checks small parts that sit on an effect and act when it is shown, hidden or scaled. An object
 * is hidden before such a part is added and set up, so that the Show that follows is the first to
 * start it. The last test needs a fight, because its part deals damage to a target.
 */
#include "combat/EffectParts.h"
#include "combat/FightWorld.h"
#include "combat/RangeAttackSkill.h"
#include "engine/picture/Particles.h"

TEST(EffectParts, ADelayedEffectComesOnceWithAllItsChildren) {
    GameWorld world;
    const Ref<Object> effect = world.Add<DelayEffect>(), child = world.Add("Child", effect);
    world.Seconds(0.5f);
    EXPECT_FALSE(effect->IsActive());
    // The delay ends between 0.5 and 1.1 seconds after the start, and it must not begin again when
    // the effect is shown once more.
    world.Seconds(0.6f);
    EXPECT_TRUE(effect->IsActive());
    EXPECT_TRUE(child->IsActive());
    effect->Hide();
    effect->Show();
    world.Frames(2);
    EXPECT_TRUE(effect->IsActive()) << "it waits only the first time";
}

TEST(EffectParts, OneEffectTakesTheOthersPlace) {
    GameWorld world;
    const Ref<Object> shown = world.Add("Shown"), hidden = world.Add("Hidden");
    const Ref<Object> owner = world.Add("Owner");
    owner->Hide();
    const Ref<ShowOrHideEffect> exchange = owner->Add<ShowOrHideEffect>();
    exchange->showTF = shown;
    exchange->HideTF = hidden;
    shown->Hide();
    owner->Show();
    EXPECT_TRUE(shown->IsActive());
    EXPECT_FALSE(hidden->IsActive());
    owner->Hide();
    EXPECT_FALSE(shown->IsActive());
}

TEST(EffectParts, ParticlesGrowWithTheirModelAndMoveInAPause) {
    GameWorld world;
    const Ref<Object> effect = world.Add<Particles, MyParticleScaler, DoParticle>();
    const Ref<Particles> particles = effect->Get<Particles>();
    particles->startSize = {1, 2};
    // The factor applies to the size at the start: 2 gives 4 and a second 2 stays at 4 instead of
    // 8. A factor of -1 is ignored, and 1 leads back to 2.
    for (const auto& [scale, size] : {std::pair(2.f, 4.f), {2.f, 4.f}, {-1.f, 4.f}, {1.f, 2.f}}) {
        effect->Get<MyParticleScaler>()->SetParticleScale(scale);
        EXPECT_FLOAT_EQ(particles->startSize.y, size) << scale;
    }
    particles->duration = 0.5f;
    particles->life = {0.2f, 0.2f};
    world.Frames(2);
    // Time stands still from here. Duration and life make 0.7 seconds together, so the particles
    // can be gone after one second only if they don't follow the stopped clock.
    Clock::timeScale = 0;
    world.Seconds(1);
    EXPECT_FALSE(particles->IsAlive());
}

TEST(EffectParts, ABlowFromAfarReachesAsFarAsItSays) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 30);
    const Ref<Object> blow = world.Add("Blow", wolf->object);
    blow->Hide();
    const Ref<RangeAttackSkill> skill = blow->Add<RangeAttackSkill>();
    skill->isThinkDis = skill->isSelfDamege = true;
    skill->damageBase = 10;
    skill->attackDis = 20;
    skill->attackType = HurtType::Red;
    for (const auto& [z, lost] : {std::pair(20.1f, 0), {19.9f, 10}}) {
        wolf->object.SetZ(world.hero->object.Position().z + z);
        wolf->attackTargetObj = world.hero;
        const int hp = world.hero->curHp;
        // Each Show strikes once, and Hide makes the blow ready for the next case. With a reach of
        // 20, a distance of 20.1 costs nothing and 19.9 costs the base damage of 10.
        blow->Show();
        blow->Hide();
        EXPECT_EQ(hp - world.hero->curHp, lost) << z;
    }
}
