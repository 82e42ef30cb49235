/*
 * Leads the hero from wind-up to skill to its end by setting his state when a clip or a timer runs
 * out. A wind-up that passes on to Skill leaves its clean-up undone, because the skill is still
 * going on; one that is broken off cleans up at once. TankSkill works apart from these states,
 * tying its holds to the time its object is shown.
 */
#include "combat/VehicleSkills.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "player/Player.h"

BIND(SkillPreCar5, SkillPlayer) {}
BIND(SkillLoopCar5, SkillPlayer) {
    FIELD(loopTime);
}
BIND(Ani_Robot6_SkillPre, StateBehaviour) {}
BIND(Ani_Robot6_Attack, StateBehaviour) {}
BIND(TankSkill, Component) {
    FIELDS(SkillContinueTm, CameraHideTm);
}

void SkillPreCar5::OnClipEnd(Player& hero) {
    hero.SetState(Player::StateEnum::Skill);
}

void SkillPreCar5::OnLeave() {
    const Ref<Player> hero = Hero();
    const bool isGoingOn = hero && hero->curStateType == Player::StateEnum::Skill;
    if (!isGoingOn) SkillPlayer::OnLeave();
}

void SkillLoopCar5::OnEnter() {
    SkillPlayer::OnEnter();
    loopTm = 0;
}

void SkillLoopCar5::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    if (!hero) return;
    loopTm += Clock::deltaTime;
    // The loop ends by this timer, however often the clip has repeated by then.
    if (loopTm >= loopTime) hero->SetState(Player::StateEnum::SkillEnd);
}

void Ani_Robot6_SkillPre::OnEnter() {
    Data::self->IsPlayerInSkill = true;
    skillIndex = 0;
}

void Ani_Robot6_SkillPre::OnUpdate() {
    if (!clip.IsName("SkillPre")) return;
    Player& hero = *Data::self->CurPlayer;
    // At most one step fires in a frame, in list order, so a step with an early aniTM still waits
    // for those before it.
    if (skillIndex < hero.skillPreData.Count() &&
        hero.skillPreData[skillIndex].aniTM < clip.normalizedTime) {
        const Player::SkillData& step = hero.skillPreData[skillIndex];
        step.aniObjEffect.SetAnimaPoint();
        // A moveTM of zero marks a step that has an effect but no move.
        if (step.moveEvent.moveTM != 0)
            Tween::LocalMoveTo(hero.MyTFBody, step.moveEvent.distanceMoveV3, step.moveEvent.moveTM);
        ++skillIndex;
    }
    if (HasPlayed()) hero.SetState(Player::StateEnum::Skill);
}

// The win breaks it off, and may find the body in the air.
void Ani_Robot6_SkillPre::OnLeave() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || hero->curStateType == Player::StateEnum::Skill) return;
    Data::self->IsPlayerInSkill = false;
    Tween::LocalMoveTo(hero->MyTFBody, Vector3::zero, 0.1f);
}

void TankSkill::OnShow() {
    Data::self->controls.steering.Take(Hold::Skill);
    // Hiding the object is enough to end the skill, since OnHide gives back the controls and the
    // HP bars.
    Tool::SetCoroutine(
        *this, [this] { object.Hide(); }, SkillContinueTm);
    Run(HideHpBars());
}

void TankSkill::OnHide() {
    // The sequence ends here when it has not yet come to its own end.
    Data::self->isNonShowHpTF = false;
    Data::self->controls.steering.Release(Hold::Skill);
}

Sequence TankSkill::HideHpBars() {
    Data::self->isNonShowHpTF = true;
    // The bars return after CameraHideTm or when the object is hidden, whichever comes first.
    co_await Seconds(CameraHideTm);
    Data::self->isNonShowHpTF = false;
}
