/*
 * Leads the shoe boss through its arrival, a fixed round of three attacks, and its defeat. Boss
 * and crew hand control to and fro: when an attack is over, EndAttack either repeats it or reports
 * to ThreePigMgr, and the crew starts the special attacks through StartSpecial. The shared
 * curAttackI and the run counters tell where in the round it stands. A hard hit leads through the
 * Hurt state, which drops the waiting repeat and then goes straight to the next attack.
 */
#include "bosses/BossShoePig.h"

#include "bosses/ThreePigMgr.h"
#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/RoleType.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/sound/AudioClip.h"
#include "player/Player.h"
#include "ui/UiMgr.h"
#include "ui/hud/RoleFaceAni.h"
#include "world/CameraMgr.h"

BIND(BossShoePig, LandBoss) {
    FIELDS(carAni, gunAni, RedBodyTF, specialAttack1Time, specialAttack1Interval);
    FIELDS(specialAttack2Min, specialAttack2Max, specialAttack2Interval, provocationDelay);
    FIELDS(escapeSpeed, deadEffect, telescopeObj, matongsaiObj, escapeAudio, roleAC, beTryRateHp,
           beSkillTeach);
}
BIND(WalkBossShoePig, EnemyState) {
    FIELDS(telescopeShowTM, telescopeCloseTM, bossEndPosOfView);
    FIELDS(cameraMoveDelay, cameraDeep, camereHeight, cameraWide);
}
BIND(ProvocationBossShoePig, EnemyState) {}
BIND(AttackBossShoePig, EnemyAttackNormal) {}
BIND(PigShoeAni, StateBehaviour) {}
BIND(HurtBossShoePig, EnemyState) {}
BIND(DeadBossShoePig, EnemyState) {}

namespace {
constexpr int bars = 10;
constexpr int attackKinds = 3;
constexpr float timeOfCheer = 3, timeOfView = 0.5f, timeToArena = 0.6f;
constexpr float timeToEscapeSound = 2;
}  // namespace

int BossShoePig::HpOfOneBar() const {
    // 1250 HP give bars of 125. The lower limit keeps a boss with fewer than ten HP from having
    // bars of 0.
    return std::max(1, maxHp / bars);
}

void BossShoePig::SubOnEnable() {
    carAni->object.Show();
    threePigMgr = Get<ThreePigMgr>();
    SetActive(telescopeObj, false);
    SetActive(deadEffect, false);
    CountAsFighting();
    LandBoss::SubOnEnable();
    const float tauntLength = threePigMgr->comeAudio ? threePigMgr->comeAudio->length : 0;
    Tool::SetCoroutine(
        *this, [this] { threePigMgr->SetComeProvocation(); }, provocationDelay);
    // Waits for as long as comeAudio lasts, so that the two do not overlap: a delay of 2 seconds
    // and a clip of 3 put this sound at 5.
    Tool::SetCoroutine(
        *this, [this] { SoundEffectMgr::self->SetPlayEffectAC(roleAC); },
        provocationDelay + tauntLength);
}

void BossShoePig::SubUpdate() {
    HelpNewcomer(RoleType::T_Car, beTryRateHp, beSkillTeach);
    // Again and again: who hangs under a balloon loses only that at first.
    if (isDead) Data::self->setAllEnemyDead();
}

void BossShoePig::SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                                   float debuffTm, bool isSetDeadLine) {
    // Hits without effect end here, so that they neither flash the body nor break off an attack.
    if (attack <= 0 || isDead || curHp <= 0 || BeInvincible) return;
    LandBoss::SetReceiveAttack(attack, force, isCrit, hurtType, debuffTm, isSetDeadLine);
    // The hit may have been the last one; the Hurt state must not then take the place of the
    // death.
    if (isDead) return;
    switch (hurtType) {
        case HurtType::Red:
            for (const Ref<Object>& flash : RedBodyTF) flash->Show();
            break;
        case HurtType::Stun:
        case HurtType::FlyAway:
        case HurtType::HardHurt:
        case HurtType::Down:
            SetState(StateEnum::Hurt);
            break;
        default:
            break;
    }
}

void BossShoePig::SetSpecialAttack2Times() {
    // The upper limit is left out: 2 and 5 give 2, 3 or 4 runs, and the defaults 1 and 2 always
    // give 1.
    speciaAttack2Time = Random::game.Below(specialAttack2Min, specialAttack2Max);
}

void BossShoePig::StartSpecial(int attack) {
    // A repeat is started after a wait, in which the boss may have died.
    if (isDead || curHp <= 0) return;
    // The boss numbers its special attacks 1 and 2, since 0 is the gun; the crew counts them from
    // 0.
    threePigMgr->SetSpecialAttack(attack - 1);
    curAttackI = attack;
    ++(attack == 1 ? mSpecialAttack1Time : mSpecialAttack2Time);
    SetState(StateEnum::Attack);
}

void BossShoePig::EndAttack() {
    SetState(StateEnum::Idle);
    if (curAttackI == 0) {
        gunAni->SetBool("Attack", false);
        threePigMgr->SetSpecialAttack1Ready();
        return;
    }
    const bool isFirst = curAttackI == 1;
    const int runs = isFirst ? mSpecialAttack1Time : mSpecialAttack2Time;
    // Runs are counted as they start. With specialAttack1Time at 2, the first ends at a count of 1
    // and is repeated after the interval; the second ends at 2 and the crew takes over.
    if (runs >= (isFirst ? specialAttack1Time : speciaAttack2Time))
        threePigMgr->SetSpecialAttackEnd();
    else
        repeat = Tool::SetCoroutine(
            *this, [this, attack = curAttackI] { StartSpecial(attack); },
            isFirst ? specialAttack1Interval : specialAttack2Interval);
}

// The crew loses its thread too: whatever it was about to announce does not come.
void BossShoePig::BreakOff() {
    // Without this, a waiting repeat would start its attack in the middle of the hurt clip.
    repeat.Stop();
    gunAni->SetBool("Attack", false);
    threePigMgr->SetHurt();
}

// At once, without the crew's signs. It counts as the first run of its kind.
void BossShoePig::NextAfterHurt() {
    // After attack 2 comes (2 + 1) % 3 = 0, the gun again. The crew's index is set along with the
    // boss's, so that both go on from the same place.
    curAttackI = threePigMgr->attackI = (curAttackI + 1) % attackKinds;
    // StartSpecial, which counts the runs, is passed over here, so the counters are set by hand.
    mSpecialAttack1Time = mSpecialAttack2Time = 1;
    SetSpecialAttack2Times();
    if (curAttackI > 0) threePigMgr->SetSpecialAttack(curAttackI - 1);
    SetState(StateEnum::Attack);
}

void BossShoePig::setDead() {
    if (isDead) return;
    isDead = true;
    // A special attack still waiting for its next run must not follow the death.
    repeat.Stop();
    ShowDead();
}

Sequence BossShoePig::StartDead() {
    threePigMgr->SetDead();
    threePigMgr->SetDown();
    BeInvincible = true;
    Data::self->controls.steering.Take(Hold::Boss);
    Data::self->BeBossComeCamera = true;  // its gas lingers
    // The Dead state is set at the end of the frame, after the states that the frame's other steps
    // may set.
    co_await EndOfFrame();
    gunAni->SetBool("Attack", false);
    SetState(StateEnum::Dead);
}

void BossShoePig::SetOverDead() {
    // The hidden car marks that the burst has been shown, so a second call does nothing.
    // SubOnEnable shows the car again.
    if (!carAni->object.IsActive()) return;
    carAni->object.Hide();
    SetActive(deadEffect, true);
    Tool::SetCoroutine(
        *this, [this] { SoundEffectMgr::self->SetPlayEffectAC(escapeAudio); }, timeToEscapeSound);
}

void BossShoePig::SetOverEscape() {
    WinFight();
    ReleaseHero();
}

void WalkBossShoePig::OnEnter() {
    StateOf::OnEnter();
    const Ref<Player> hero = Data::self->CurPlayer;
    const float gap = hero ? target->object.Position().z - hero->object.Position().z : 0;
    // If the boss is 30 ahead of the hero, the view is 40 deep and the share 0.5, it should stop
    // 20 ahead: it drives 10 units, which takes 2 seconds at a speed of 5. Without a hero the gap
    // counts as 0.
    const float way = std::abs(gap - bossEndPosOfView * CameraMgr::self->TheCameraZArea);
    endWalkTm = Clock::time + way / target->MoveSpeed;
    SetActive(Own().matongsaiObj, true);
    beShowTelescope = false;
    curTM = 0;
}

void WalkBossShoePig::OnStep() {
    const Ref<Object>& telescope = Own().telescopeObj;
    curTM += Clock::deltaTime;
    if (curTM >= telescopeShowTM && !std::exchange(beShowTelescope, true))
        SetActive(telescope, true);
    if (curTM >= telescopeCloseTM) SetActive(telescope, false);
    // The drive ends by the clock and not by the distance, so a hero who moves meanwhile does not
    // change its length. Stop changes the state, which ends these steps.
    if (Clock::time < endWalkTm)
        target->object.MoveOwn({0, 0, target->MoveSpeed * Clock::deltaTime});
    else
        Stop();
}

void WalkBossShoePig::Stop() {
    BossShoePig& boss = Own();
    SetActive(boss.telescopeObj, false);
    SetActive(boss.matongsaiObj, false);
    SetActive(boss.BossCamera, false);
    if (UiMgr::self) UiMgr::self->SetPlayerFace(FaceEnum::振奋, timeOfCheer);
    Data::self->controls.buttons.Release(Hold::Boss);
    const auto setView = [this] {
        CameraMgr::self->SetCameraMove(false, cameraDeep, camereHeight, cameraWide, timeOfView);
    };
    const auto closeArena = [this] { Own().HoldView(bossEndPosOfView); };
    Tool::SetCoroutine(boss, setView, cameraMoveDelay);
    // The arena closes 0.6 seconds after the view begins to change, which takes 0.5, so the camera
    // has settled by then.
    Tool::SetCoroutine(boss, closeArena, cameraMoveDelay + timeToArena);
    boss.threePigMgr->SetCarProvocation();
    boss.SetState(Provocation);
}

void ProvocationBossShoePig::OnClipEnd() {
    // Set before the state changes, because the attack's OnEnter reads it to decide whether the
    // gun fires.
    target->curAttackI = 0;
    target->SetState(Attack);
    Own().EndArrival();
}

void AttackBossShoePig::OnEnter() {
    StateOf::OnEnter();
    if (target->curAttackI == 0) Own().gunAni->SetBool("Attack", true);
}

void AttackBossShoePig::OnStep() {
    // The clip of a broken off attack may still play in the frame in which the next one begins.
    if (!clip.IsName("Attack" + std::to_string(target->curAttackI))) return;
    FollowSkillSpeed();
    // The attack lasts as long as its attack object is active; that object going inactive is the
    // sign to end it.
    if (attack->object.IsActive()) return;
    animator->speed = 1;
    Own().EndAttack();
}

void HurtBossShoePig::OnEnter() {
    StateOf::OnEnter();
    // Done on entry, so that gun, repeat and crew have stopped before the clip's end calls
    // NextAfterHurt.
    Own().BreakOff();
}
