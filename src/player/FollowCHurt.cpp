// The pet's hits, death, revival and shield.
#include "combat/Tints.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "player/FollowC.h"
#include "ui/float/BiontHp.h"
#include "world/ChapterMgr.h"

namespace {
constexpr float beginnersShare = 0.8f;   // of HP, below which nothing hurts it before the first win
constexpr float unhurtAfterRevival = 5;  // seconds
}  // namespace

bool FollowC::IsHitIgnored() const {
    using enum StateEnum;
    // While the pet is entering the plane stage or accelerating, no hit counts at all, whatever
    // the flags below say.
    switch (curStateType) {
        case FlyShoot_In:
        case FlyShoot_Ready:
        case FlyShoot_Try:
        case AccelerateReady:
        case Accelerate:
            return true;
        default:
            return BeInvincible || Data::self->BeBossComeCamera || bePlayerInSkill || isDead ||
                   ChapterMgr::IsWon();
    }
}

void FollowC::SetReceiveAttack(int attack, Vector3 force, bool, HurtType hurtType, float, bool) {
    if (IsHitIgnored()) return;
    const bool isBeginner = GameDataSave::GetPassChapterI() < 0;
    // Checked before the hit, not after: with maxHp 100, a hit of 30 at 81 still leaves 51, and
    // from then on attacks count as 0. It stands before the shield, so the shield is not worn down
    // either.
    if (isBeginner && static_cast<float>(curHp) <= beginnersShare * static_cast<float>(maxHp))
        attack = 0;
    if (isShielding) {
        // The shield takes the whole hit, even one larger than itself: 10 left against 50 breaks
        // it, but HP stays untouched. The hurt state, tint and sound are skipped as well.
        shieldVal -= attack;
        if (shieldVal <= 0) OverShield();
        return;
    }
    SetHurtTypeBuff(hurtType, force);
    if (!Data::self->isDirectStart) TakeDamage(attack);
    // Reached even when no HP was taken, so it is the current HP that decides and not this hit.
    if (curHp <= 0) Die();
}

void FollowC::SetHurtTypeBuff(HurtType hurtType, Vector3) {
    if (Data::self->beFlyModel) {
        // Its clip ends the state. It does so once: a hit in that very frame must not ask for it
        // anew.
        if (curStateType == StateEnum::FlyShoot_Hurt ||
            GetAnimator()->State().IsName("FlyShoot_Hurt"))
            return;
        SetTurnRed();
        PlayHurtSound();
        SetState(StateEnum::FlyShoot_Hurt);
        return;
    }
    if (hurtType == HurtType::Red) SetTurnRed();
    if (hurtType == HurtType::HardHurt) PlayHurtSound();
    if (hurtType == HurtType::HardHurt || hurtType == HurtType::SpecialHurt)
        SetState(StateEnum::SpecialHurt);
}

// The flag keeps hits in quick succession from stacking the sound: it plays at most once per
// hurtAcCD, and the coroutine opens it again.
void FollowC::PlayHurtSound() {
    if (!isCanPlayHurtAC) return;
    isCanPlayHurtAC = false;
    SoundEffectMgr::self->SetPlayEffectAC(greatHurtAudio);
    Tool::SetCoroutine(
        *this, [this] { isCanPlayHurtAC = true; }, hurtAcCD);
}

void FollowC::SetTurnRed() {
    if (turnRed) turnRed->SetTurnRed(0);
}

void FollowC::SetBody(bool isShow) {
    for (const Ref<Object>& body : bodies) SetActive(body, isShow);
}

void FollowC::Die() {
    // From here IsHitIgnored turns further hits away, so they cannot bring on a second death.
    isDead = true;
    Data::self->SetEnemyTarget();
    SoundEffectMgr::self->SetPlayEffectAC(deadAudioClip);
    SetActive(PlaneDeadBom, true);
    // Hidden only while the bar is showing this pet.
    if (BiontHp::IsOf(MyHPTF, *this)) MyHPTF->Hide();
    SetState(StateEnum::Dead);
    Data::self->controls.buttons.Take(Hold::PetDeath);
}

void FollowC::Relife() {
    SetBody(true);
    if (object.IsActive())
        SetInit();
    else
        object.Show();
    SetActive(relifeeffect, true);
    BeInvincible = true;
    // The earlier timer has to go first. After revivals at 0 s and 3 s, the old one would end the
    // new protection at 5 s, only 2 s into it.
    protection.Stop();
    protection = Tool::SetCoroutine(
        *this, [this] { BeInvincible = false; }, unhurtAfterRevival);
    SoundEffectMgr::self->PlayOneOf(reviveAC);
    isStandBy = Data::self->beFlyModel;  // on land nothing else would end it
    SetState(Data::self->beFlyModel ? StateEnum::FlyShoot_In : StateEnum::SpecialStand);
    Data::self->SetEnemyTarget();
    RemoveAllVirus();
    // Moves queued before the death would otherwise be flown as soon as the pet has control again.
    movePosList.Clear();
}

void FollowC::ReturnWithHero() {
    if (isDead) {
        Relife();
        // Only a pet that was dead gets this shield; DoControlSkill follows in both cases.
        SetShield(shieldTmOfRevival, shieldValOfRevival);
    }
    DoControlSkill();
}

int FollowC::GetDamage() {
    const Data::PlayerProperty& row = Data::self->GetProperty(RoleType::T_Pet, id);
    // A base of 50 with 10 per level gives 80 at level 3.
    return row.BaseDamage + GameDataSave::GetLevel(RoleType::T_Pet, id) * row.DamageAddWithLevel;
}

int FollowC::GetColliderDamage() const {
    const Data::PlayerProperty& row = Data::self->GetProperty(RoleType::T_Car, id);
    return row.ColliderDamage +
           GameDataSave::GetLevel(RoleType::T_Car, id) * row.ColliderDamageAddWithLevel;
}

void FollowC::SetShield(float tm, int val) {
    isShielding = true;
    // Shields add up: 100 for 5 s and then 50 for 3 s make 150 for 8 s, less what has been used in
    // between.
    shieldVal += val;
    shieldTm += tm;
    SetActive(shieldEffect, true);
}

void FollowC::OverShield() {
    isShielding = false;
    shieldTm = 0;
    // A breaking hit can leave the value below zero. Since SetShield adds to it, a leftover of -40
    // would turn the next 100 into 60.
    shieldVal = 0;
    SetActive(shieldEffect, false);
}

void FollowC::UpdateShield() {
    if (!isShielding) return;
    shieldTm -= Clock::deltaTime;
    // Time and value each end the shield, whichever runs out first.
    if (shieldTm <= 0) OverShield();
}
