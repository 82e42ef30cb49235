// How a land enemy takes a hit: the gates that let it through, the effect that it carries, and the
// bubble that lifts an enemy out of the fight.
#include "combat/Enemy.h"
#include "combat/Tints.h"
#include "combat/Tornado.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "ui/float/UIDebuff.h"
#include "ui/float/UINumber.h"

namespace {
constexpr float knock = 10;         // of an enemy whose addforce is 1
constexpr float slowIconPause = 2;  // seconds before the icon is shown again

void ShowIcon(Object& enemy, UIDebuff::DebuffType effect) {
    UIDebuff::SetUIDebuff(enemy, effect, 0, 0);
}
}  // namespace

bool Enemy::IsCanReceiveAttack(int, Vector3, bool, HurtType, float) {
    return true;
}

void Enemy::SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                             float debuffTm, bool isSetDeadLine) {
    // The effect of a hit comes before its damage, so a deadly blow may still stun or freeze for a
    // moment; the death that follows lifts the hold.
    if (!TakeHit(attack, force, isCrit, hurtType, debuffTm) || !LoseHp(attack)) return;
    if (inBubble)
        BubbleDead();
    else
        DieOfHit(isSetDeadLine);
}

bool Enemy::TakeHit(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm) {
    if (!IsCanReceiveAttack(attack, force, isCrit, HurtType::Red, 0) || isDead) return false;
    // A hit of killingAttack or more also reaches enemies outside the picture and shows no number.
    // Invincible or sleeping enemies are still spared by the next check.
    if (attack < killingAttack && !GetBeInCamera()) return false;
    if (BeInvincible || curStateType == StateEnum::BubbleDown || !isAwake()) return false;
    if (attack < killingAttack && !Data::self->isDirectStart) ShowHurtNumber(attack, isCrit);
    // Stored before the effect starts, because Burn reads it at every tick. A burn already running
    // takes over the new figure too.
    if (hurtType == HurtType::Burn) burnDamage = attack;
    SetHurtTypeBuff(hurtType, force, debuffTm);
    return true;
}

bool Enemy::LoseHp(int attack) {
    if (curHp < 0) return false;
    TakeDamage(attack);
    myShowHpBar.ChangeBloodBar();
    return curHp <= 0;
}

void Enemy::DieOfHit(bool isSetDeadLine) {
    // Has to be known before GoToDead, which picks the way of dying from it. The physics switched
    // off below is switched on again by OnShow.
    isHaveDeadLine = isSetDeadLine;
    myRigidbody->isKinematic = true;
    thisCapsuleCollider->SetOn(false);
    if (thisBoxCollider) thisBoxCollider->SetOn(false);
    GoToDead();
}

void Enemy::ShowHurtNumber(int attack, bool isCrit) {
    const Vector3 aim = shoottarpos ? shoottarpos->LocalPosition() : Vector3::zero;
    ShowHurtNumber(attack, isCrit, bodyCenterV3 + aim);
}

void Enemy::ShowHurtNumber(int attack, bool isCrit, Vector3 place, Vector2 spread) {
    // The first part of spread moves the number up or down and the second along the run, so {2, 0}
    // changes its height alone.
    const Vector3 offset{0, Random::effects.Between(-spread.x, spread.x),
                         Random::effects.Between(-spread.y, spread.y)};
    const Ref<Object> shown = Data::self->uiPool->SetSpawn(
        isCrit ? Data::self->uiCriticalHurtNumObj : Data::self->uiHurtNumObj, place + offset);
    shown->Get<UINumber>()->SetImaNum(attack);
}

bool Enemy::IsDeafToEffects() const {
    // A timed effect in curDebuffType shuts out further ones, even the red flash, until FinishBuff
    // clears it. The damage of the hit still counts.
    return curStateType == StateEnum::Up || curStateType == StateEnum::Adsorption ||
           curStateType == StateEnum::BubbleControl || curDebuffType != HurtType::NON;
}

void Enemy::SetHurtTypeBuff(HurtType hurtType, Vector3, float debuffTm) {
    if (IsDeafToEffects()) return;
    switch (hurtType) {
        case HurtType::Red:
            return SetTurnRed();
        case HurtType::HardHurt:
            return SetState(StateEnum::Hurt);
        case HurtType::Stun:
            return Stun(debuffTm);
        case HurtType::Forzen:
            return Freeze(debuffTm);
        case HurtType::Immobilize:
            return Immobilize(debuffTm);
        case HurtType::FlyAway:
            return KnockAway();
        case HurtType::Down:
            return KnockDown();
        case HurtType::SlowDown:
            return Slow(debuffTm);
        case HurtType::Burn:
            return CatchFire(debuffTm);
        case HurtType::NON:
        case HurtType::SpecialHurt:
            return;
    }
}

void Enemy::Stun(float seconds) {
    if (isStandBy) return;
    // Must come before HoldFor, whose isStandBy would make SetState refuse Dizzy.
    SetState(StateEnum::Dizzy);
    HoldFor(HurtType::Stun, seconds);
    SetActive(DizzyEffect, true);
    ShowIcon(object, UIDebuff::DebuffType::眩晕);
}

void Enemy::Freeze(float seconds) {
    Log::Passing("Forzen");
    if (isStandBy) return;
    Log::Passing("Forzen ok");
    HoldFor(HurtType::Forzen, seconds);
    myAnimator->SetOn(false);
    SetTurnFrozen();
    ShowIcon(object, UIDebuff::DebuffType::冰冻);
}

void Enemy::Immobilize(float seconds) {
    if (isStandBy) return;
    HoldFor(HurtType::Immobilize, seconds);
    myAnimator->SetOn(false);
}

void Enemy::KnockAway() {
    if (isStandBy || curStateType == StateEnum::FlyAway) return;
    ShowIcon(object, UIDebuff::DebuffType::击飞);
    SetState(StateEnum::FlyAway);
    // Thrown against its facing: with addforce 2, one that faces right gets a push of -20 along z.
    const float back = IsFaceRight() ? -1.f : 1.f;
    myRigidbody->Push({0, 0, knock * static_cast<float>(addforce) * back});
}

void Enemy::KnockDown() {
    if (isStandBy || curStateType == StateEnum::Down) return;
    ShowIcon(object, UIDebuff::DebuffType::击倒);
    SetState(StateEnum::Down);
}

void Enemy::CatchFire(float seconds) {
    // Burning leaves curDebuffType unset, so a stun or another burn can still land on top of it.
    StartBuff(seconds);
    Run(Burn());
    SetTurnRed();
}

void Enemy::StartBuff(float seconds) {
    // All effects share this one timer, and a new one replaces what is left. A stun of 2 seconds,
    // one second into a burn of 5, ends both timers at second 3.
    buffTime = seconds;
    buffStartTime = Clock::time;
    isBuffing = true;
}

void Enemy::HoldFor(HurtType hurtType, float seconds) {
    StartBuff(seconds);
    isStandBy = true;
    curDebuffType = hurtType;
}

void Enemy::Slow(float seconds) {
    myAnimator->speed = 0.5f;
    // Halved here and doubled in FinishBuff, 4 to 2 and back to 4. curDebuffType has to be
    // SlowDown for that, and it also keeps a second slowing from halving the speed again.
    MoveSpeed /= 2;
    StartBuff(seconds);
    curDebuffType = HurtType::SlowDown;
    if (isJiansuUI) return;
    isJiansuUI = true;
    ShowIcon(object, UIDebuff::DebuffType::减速);
    Tool::SetCoroutine(
        *this, [this] { isJiansuUI = false; }, slowIconPause);
}

void Enemy::FinishBuff() {
    // isStandBy is cleared first, or SetState would refuse the Idle below.
    isBuffing = isStandBy = false;
    buffStartTime = 0;
    if (!isDead && curStateType == StateEnum::Dizzy) {
        SetState(StateEnum::Idle);
        SetActive(DizzyEffect, false);
    }
    if (curDebuffType == HurtType::Forzen && frozen) frozen->SetTurnInit(1);
    if (curDebuffType == HurtType::SlowDown) {
        myAnimator->speed = aniSpeed;
        MoveSpeed *= 2;
    }
    myAnimator->SetOn(true);
    // Cleared last, because the checks above need to know which effect ends. A second call then
    // finds none and can't double MoveSpeed again.
    curDebuffType = HurtType::NON;
}

// Whatever takes an enemy out of play, its next life begins without this one's effects.
void Enemy::EndHurtEffects() {
    FinishBuff();
    // Reset here as well, in case the delayed reset doesn't run once the object is hidden.
    isJiansuUI = false;
}

// Several may run side by side; each ends with the first tick that finds the timer over.
Sequence Enemy::Burn() {
    do {
        // The wait comes first and the timer is checked after the damage, so a burn of 2.5 seconds
        // hits about at seconds 1, 2 and 3.
        co_await Seconds(1);
        UIDebuff::SetUIDebuff(object, UIDebuff::DebuffType::灼烧, burnDamage, 0);
        // Passed on as Red, so a tick neither starts a new burn nor changes burnDamage.
        SetReceiveAttack(burnDamage, Vector3::zero, false, HurtType::Red, 0, false);
    } while (isBuffing);
}

void Enemy::SetTurnRed() {
    if (turnRed) turnRed->SetTurnRed(1);
}

void Enemy::SetTurnFrozen() {
    if (!frozen) return;
    // The end of a flash would take the grey away too.
    if (turnRed) turnRed->SetTurnInit(1);
    frozen->SetTurnFrozen(1);
}

bool Enemy::CanBeCaught() const {
    const bool isBusy = curStateType == StateEnum::Dead || curStateType == StateEnum::Adsorption ||
                        curStateType == StateEnum::BubbleDown;
    return curHp > 0 && !isBusy && GetBeInCamera() && !BeInvincible &&
           curDebuffType == HurtType::NON && isAwake();
}

bool Enemy::CreateBubble() {
    if (!bubble || inBubble || isBoss || !CanBeCaught()) return false;
    bubble->Show();
    // Nothing can hurt it on the way up; SetInBubble lifts this at the top.
    BeInvincible = true;
    myRigidbody->useGravity = false;
    myRigidbody->velocity = {};  // of a blow, which would carry it off in the air
    if (FollowC::self) FollowC::self->ResetExistEnemy(*this);
    SetState(StateEnum::BubbleControl);
    return true;
}

void Enemy::SetInBubble(Vector3 scale, float seconds) {
    // While it hangs it is listed among the sky enemies, and inBubble sends a deadly hit to
    // BubbleDead. LandFromBubble moves it back.
    Data::self->curGroundEnemyBionts.Remove(this);
    Data::self->curSkyEnemyBionts.Add(*this);
    BeInvincible = false;
    inBubble = true;
    object.SetLocalScale(scale);
    Tool::SetCoroutine(
        *this, [this] { SetBubbleDown(); }, seconds);
}

void Enemy::SetBubbleDown() {
    // If the enemy died in the bubble meanwhile, the delayed call ends here.
    if (!inBubble) return;
    inBubble = false;
    SetActive(bubble, false);
    SetState(StateEnum::BubbleDown);
}

void Enemy::LandFromBubble() {
    myRigidbody->useGravity = true;
    Data::self->curSkyEnemyBionts.Remove(this);
    Data::self->curGroundEnemyBionts.Add(*this);
    SetActive(shadowTF, true);
    SetState(StateEnum::Hurt);
}

// Replaces GoToDead for an enemy in the air: it doesn't ask for the Dead state, but clears up here
// and starts the death effects directly.
void Enemy::BubbleDead() {
    inBubble = false;
    if (isDead) return;
    isDead = true;
    SetActive(bubble, false);
    isStandBy = false;
    myShowHpBar.SetDispose();
    SetActive(shadowTF, false);
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
    Data::self->curSkyEnemyBionts.Remove(this);
    ShowDead();
}

bool Enemy::GetIsCanBeAdsorption(Ref<Tornado> newTornado) {
    if (defiesWhirlwinds || curStateType == StateEnum::BubbleControl || !CanBeCaught())
        return false;
    SetState(StateEnum::Adsorption);
    tornado = newTornado;
    return true;
}

void Enemy::SetOverAdsorption() {
    if (const Ref<Player> hero = Data::self->CurPlayer) {
        const Vector3 own = object.Position(), its = hero->object.Position();
        // Only x comes from the hero, which puts the enemy back on his line wherever the whirlwind
        // left it; height and place along the run stay.
        object.SetPosition({its.x, own.y, own.z});
        object.SetRotation(Quaternion::LookRotation({0, 0, its.z - own.z}));
    }
    if (!IsFaceRight()) MirrorModel();
    SetState(StateEnum::Hurt);
    tornado = nullptr;
}
