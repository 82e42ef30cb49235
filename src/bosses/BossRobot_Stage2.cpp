/*
 * Runs the robot's second stage from its entrance to the moment when the player is offered it. Its
 * end goes in steps: setDead marks it and starts Fall, Fall settles whether the player owns the
 * vehicle, the death clips play, and the last death state calls HandOver once robot, driver and
 * hero are all ready. HandOver then wins the level or seats the hero, and from the seat SetRush
 * leads to Offer. The shared isOwned steers both the driver's exit and the hand-over.
 */
#include "bosses/BossRobot_Stage2.h"

#include "bosses/BossPilots.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "menus/PanelPushBuyCar.h"
#include "player/Player.h"
#include "ui/hud/GetBossRobotDialog.h"
#include "world/CameraMgr.h"

BIND(BossRobot_Stage2, BossRobot) {
    FIELDS(bossBrk, bossSelv, rushCamera, ZUBPos, speicalCamera, laughEffect, showLaughEffectTime);
    FIELDS(delayPushJump, jumpPushTime, jumpPushHieght, jumpPosOffestV3, jumpAngleOffestV3);
    FIELD(successAC);
    CALL(CallSecondVillain);
}
BIND(EnterBossRobotStage2, BossEnter) {}
BIND(AttackBossRobotStage2, AttackBossRobot) {}
BIND(LaughBossRobotState2, EnemyState) {
    FIELD(laughAC);
}
BIND(DeadBackBossRobotStage2, EnemyState) {
    FIELD(backSpeed);
}
BIND(DeadBossRobotStage2, EnemyState) {}

namespace {
constexpr int offeredVehicle = 4;
constexpr int rushReady = 40, rushKeep = 41;  // the animator's states of the jump
constexpr float momentOfExit = 0.9f;          // of the clip in which it falls
}  // namespace

void BossRobot_Stage2::SubOnEnable() {
    BossRobot::SubOnEnable();
    rushCamera->Hide();
    SetActive(laughEffect, false);
    SetActive(speicalCamera, false);
    // The jump shifts the model inside its object and HandOver turns gravity off, so each enable
    // puts both back.
    myAnimator->object.SetLocalPosition(Vector3::zero);
    myRigidbody->useGravity = true;
}

void BossRobot_Stage2::SetComeState() {
    bossBrk->TakePlace();
    bossSelv->TakePlace();
    BossRobot::SetComeState();
}

void BossRobot_Stage2::SubDisable() {
    GetBossRobotDialog::Silence();
    // Fall sets this flag, so only a robot that has fallen takes it back.
    if (isDead) Data::self->isNonShowHpTF = false;
    if (const Ref<Player> hero = Data::self->CurPlayer) hero->ReturnFromBossCar();
}

// Its wreck stays on the road when the level is won.
void BossRobot_Stage2::OnFrame() {
    if (!isDead || !Data::self->isGameWin) BossRobot::OnFrame();
}

void BossRobot_Stage2::setDead() {
    if (isDead) return;
    // Raised at once, before the fall itself starts, so that a second deadly hit cannot start it
    // twice.
    isDead = true;
    Tool::SetCoroutine(
        *this, [this] { Fall(); }, 0);
}

void BossRobot_Stage2::Fall() {
    // Asked once and kept, so that the driver's exit and the hand-over take the same branch even
    // if the answer changes in between.
    isOwned = BeHasXJJJ();
    if (isOwned) bossBrk->SetBrokkanGetOutOf(true);
    SetActive(speicalCamera, true);
    Data::self->isNonShowHpTF = true;  // the bars stand where the level's own eye sees their owners
    curDeadI = isOwned ? 0 : 1;
    // Back to the first step of the fall; the end of the throw's clip moves it on to 1.
    myAnimator->SetInteger("DeadStepIndex", 0);
    SetState(StateEnum::Dead);
    Run(ShowDeadEffects());
}

void BossRobot_Stage2::CallSecondVillain() {
    bossSelv->SetEnter();
}

void BossRobot_Stage2::HandOver() {
    SetActive(speicalCamera, false);
    myRigidbody->useGravity = false;
    // Here the dialog is silenced only after the jump, in Offer; an owner has no jump and goes
    // straight to the win.
    if (!isOwned) return Data::self->CurPlayer->ChangeBossCar(ZUBPos, *this);
    GetBossRobotDialog::Silence();
    Data::self->GameWin();
}

void BossRobot_Stage2::SetRush() {
    // Zero stands for "not yet remembered". The place is kept from the first jump, because the
    // camera is moved away just below and a jump cut short would leave it elsewhere.
    if (initRushCamera == Vector3::zero) initRushCamera = rushCamera->LocalPosition();
    const Object& eye = CameraMgr::self->object;
    // Starts exactly where the level's camera is, so that the change of cameras does not show, and
    // then glides to its own place.
    rushCamera->SetPosition(eye.Position());
    rushCamera->SetRotation(eye.Rotation());
    rushCamera->Show();
    myAnimator->SetInteger("StateI", rushReady);
    const Ref<Object> model = myAnimator->object;
    Tween::LocalMoveTo(rushCamera, initRushCamera, jumpPushTime).Delay(delayPushJump);
    Tween::LocalTurnTo(model, jumpAngleOffestV3, jumpPushTime).Delay(delayPushJump);
    Tween::LocalMoveTo(model, jumpPosOffestV3, jumpPushTime).Delay(delayPushJump);
    // All four tweens share delay and length, so they run side by side and one callback is enough
    // for them. With the defaults the offer comes 0.5 + 0.5 = 1 second after the call, 30 units
    // up.
    Tween::MoveTo(object, object.Position() + Vector3{0, jumpPushHieght, 0}, jumpPushTime)
        .Delay(delayPushJump)
        .OnDone([this] { Offer(); });
}

void BossRobot_Stage2::Offer() {
    SoundEffectMgr::self->SetPlayEffectAC(successAC);
    GetBossRobotDialog::Silence();
    myAnimator->SetInteger("StateI", rushKeep);
    PanelPushBuyCar::OpenPanel(offeredVehicle, false, nullptr, object);
}

void EnterBossRobotStage2::OnClipEnd() {
    Own().EndEntrance();
    target->SetState(ComeIdle);
}

// Its driver aims the gun.
void AttackBossRobotStage2::OnEnter() {
    AttackBossRobot::OnEnter();
    if (target->curAttackI == 0) Own().PilotPlays("Teach");
}

void LaughBossRobotState2::OnEnter() {
    StateOf::OnEnter();
    SoundEffectMgr::self->SetPlayEffectAC(laughAC);
    Own().PilotPlays("Happy");
}

void LaughBossRobotState2::OnStep() {
    if (clip.normalizedTime >= Own().showLaughEffectTime) SetActive(Own().laughEffect, true);
}

void DeadBackBossRobotStage2::OnStep() {
    // Backwards along its own axis: at 24 units a second, a frame of 0.02 seconds moves it 0.48
    // units.
    target->object.MoveOwn({0, 0, -backSpeed * Clock::deltaTime});
}

void DeadBackBossRobotStage2::OnClipEnd() {
    animator->SetInteger("DeadStepIndex", 1);
}

void DeadBossRobotStage2::OnEnter() {
    StateOf::OnEnter();
    // The state can be entered again when the robot is reused, so its once-only marks start
    // afresh.
    isAlreadyDead = getOutOf = false;
}

void DeadBossRobotStage2::OnStep() {
    BossRobot_Stage2& robot = Own();
    // The exchange stands last, so the mark is set only when the other conditions hold, and the
    // driver leaves once. An owned robot has sent him out in Fall already.
    if (!robot.isOwned && clip.normalizedTime >= momentOfExit && !std::exchange(getOutOf, true))
        robot.bossBrk->SetBrokkanGetOutOf(false);
    // A hero who fell with it may still be revived.
    const Ref<Player> hero = Data::self->CurPlayer;
    // Tested in each frame, so the hand-over waits until the robot's clip and the driver's own are
    // over and the hero is alive.
    const bool isOver = HasPlayed() && robot.bossBrk->beDeadAniOver && hero && !hero->isDead;
    if (isOver && !std::exchange(isAlreadyDead, true)) robot.HandOver();
}
