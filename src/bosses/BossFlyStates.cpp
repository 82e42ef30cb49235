/*
 * Carries a flying boss from its drive up to the hero, through its provocations and its rise into
 * the sky, to its escape, and runs the steps of its attacks. A state works on target and hands
 * over with SetState, from OnStep when a distance or time is reached, or from OnClipEnd.
 * BeBossComeCamera and Hold::Boss outlast single states, so what one state sets another may have
 * to undo.
 */
#include "bosses/BossFlyStates.h"

#include "combat/AnimatorEvent.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "player/Player.h"
#include "ui/teach/PanelStoryDialog.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/FlyShootModel.h"

BIND(MoveBossFly, ObjectState) {
    FIELDS(MoveSpeed, bossEndPosOfView);
}
BIND(TransformBossFly, ObjectState) {
    FIELD(transformAC);
}
BIND(ProvocationBossFly, ObjectState) {
    FIELD(provocationAC);
}
BIND(LandGasBossFly, ObjectState) {
    FIELD(toSkyAC);
}
BIND(LandSkyBossFly, ObjectState) {
    FIELDS(moveToSkyTime, moveToSkySpeedV3);
}
BIND(SkyIdleBossFly, ObjectState) {}
BIND(SkyGasBossFly, ObjectState) {}
BIND(EscapeBossFly, ObjectState) {
    FIELDS(speed, escapeAC);
}
BIND(HappyBossFly, ObjectState) {
    FIELD(happyACs);
}
BIND(AttackStartBossFly, ObjectState) {}
BIND(AttackBossFly, AttackSkyBoss) {}
BIND(AttackEndBossFly, ObjectState) {}
BIND(DeadReadyBossFly, ObjectState) {}

namespace {
void Play(const Ref<AudioClip>& clip) {
    SoundEffectMgr::self->SetPlayEffectAC(clip);
}

// The gas effect is optional. It is shown and reset as a clip begins, then PuffGas moves it on
// with that clip's normalized time, so the two belong together.
void ArmGas(const BossFly& boss) {
    if (!boss.gasEvent) return;
    boss.gasEvent->object.Show();
    boss.gasEvent->SetInit();
}

void PuffGas(const BossFly& boss, float clipTime) {
    if (boss.gasEvent) boss.gasEvent->UpdateAnima(clipTime);
}
}  // namespace

void MoveBossFly::OnBegin() {
    SetActive(Own().BossCamera, true);
    Data::self->BeBossComeCamera = true;
    Data::self->controls.Take(Hold::Boss);
}

void MoveBossFly::OnStep() {
    constexpr float behind = 15;  // the boss, up to the arena's end
    Object& boss = target->object;
    CameraMgr& camera = *CameraMgr::self;
    const float ahead = boss.Position().z - Data::self->CurPlayer->object.Position().z;
    if (ahead > bossEndPosOfView * camera.TheCameraZArea)
        return boss.MoveOwn({0, 0, MoveSpeed * Clock::deltaTime});
    SetActive(Own().BossCamera, false);
    Data::self->BeBossComeCamera = false;
    Data::self->controls.Release(Hold::Boss);
    const Vector3 end = boss.Position() + Vector3{0, 0, behind};
    camera.SetDoor(false, end - Vector3{0, 0, camera.TheCameraZArea}, end);
    target->SetState(Transform);
}

void TransformBossFly::OnBegin() {
    Play(transformAC);
    Own().HideArmAndLeg(false);
}

void ProvocationBossFly::OnBegin() {
    Play(provocationAC);
}

// beProvacation picks the branch and is cleared by the same exchange, so one setting sends the
// boss off only once. Without it the boss can be hurt from here on, and the fight starts from
// Idle.
void ProvocationBossFly::OnClipEnd() {
    if (std::exchange(Own().beProvacation, false)) {
        Data::self->controls.Take(Hold::Boss);
        Data::self->BeBossComeCamera = true;  // its missiles still come down
        return target->SetState(LandGas);
    }
    target->BeInvincible = false;
    target->SetState(Idle);
}

void LandGasBossFly::OnBegin() {
    Play(Own().GasAudioClip);
    ArmGas(Own());
}

void LandGasBossFly::OnStep() {
    PuffGas(Own(), clip.normalizedTime);
}

void LandGasBossFly::OnClipEnd() {
    Play(toSkyAC);
    // Gravity must be off before LandSky, which moves the boss by hand and would otherwise be
    // pulled back down.
    target->myRigidbody->useGravity = false;
    target->SetState(LandSky);
}

void LandSkyBossFly::OnBegin() {
    endTm = Clock::time + moveToSkyTime;
}

void LandSkyBossFly::OnStep() {
    if (!Clock::HasCome(endTm)) return target->object.MoveOwn(moveToSkySpeedV3 * Clock::deltaTime);
    // The stage gets its guest, and SkyIdle is set, before either way of opening the flight is
    // tried.
    FlyShootModel::self->guest = *target;
    target->SetState(SkyIdle);
    // A conversation begins the flight when it ends.
    if (!PanelStoryDialog::OpenPanel(Data::self->selectChapterI, DialogPath::Path_FlySky))
        ChapterMgr::self->ShowFlyShootModel();
}

// Waits where it will be seen when the clouds open.
void SkyIdleBossFly::OnStep() {
    const FlyShootModel& stage = *FlyShootModel::self;
    if (!Data::self->beFlyModel) return;
    const CapsuleCollider& body = *target->GetCapsuleCollider();
    // Set anew at every step, so the boss keeps up with the stage's limits. In height, limit 10,
    // area 8 and body height 2 give 10 + (8 - 2) / 2 = 13; in z, limit 0, area 20 and radius 1.5
    // give 17.
    target->object.SetPose(
        {stage.targetPos->Position().x, stage.cameraLimitY + (stage.cameraYArea - body.height) / 2,
         stage.cameraLimitZ + stage.cameraZArea - 2 * body.radius},
        {});
    if (!stage.BeInFlyShootModelOver) return;
    Data::self->BeBossComeCamera = false;
    target->SetState(SkyGas);
}

void SkyGasBossFly::OnBegin() {
    Play(Own().GasAudioClip);
    SetActive(Own().SkyGasAniObj, true);
}

void SkyGasBossFly::OnClipEnd() {
    SetActive(Own().SkyGasAniObj, false);
    target->SetState(Escape);
}

void EscapeBossFly::OnBegin() {
    Play(escapeAC);
    Own().BeginEscape();
}

// The stage goes on as soon as it has gone, and the camera is back.
void EscapeBossFly::OnStep() {
    constexpr float untilCameraReturns = 0.8f;  // of its clip
    const Ref<Animator> camera = Own().bossEscapeCameraAni;
    // Without an escape camera filmed stays 0, so the boss flies for its whole clip and OnClipEnd
    // finishes the escape. With one, it stops at 0.8 of the camera's clip and the escape ends at
    // 1.
    const float filmed = camera ? camera->State().normalizedTime : 0;
    if (filmed < untilCameraReturns) target->object.MoveOwn({0, 0, speed * Clock::deltaTime});
    if (filmed >= 1) Own().EndEscape();
}

void EscapeBossFly::OnClipEnd() {
    if (!Own().bossEscapeCameraAni) Own().EndEscape();
}

void HappyBossFly::OnBegin() {
    if (target->curHappyI < happyACs.Count()) Play(happyACs[target->curHappyI]);
}

void HappyBossFly::OnClipEnd() {
    if (SkyBoss::IsInSkillLesson()) {
        target->SetState(SkyMove);
        return Own().GoOn();
    }
    target->curStartI = target->curHappyI;
    target->SetState(AttackStart);
}

void AttackStartBossFly::OnBegin() {
    if (target->curStartI == withGas) ArmGas(Own());
}

void AttackStartBossFly::OnStep() {
    if (target->curStartI == withGas) PuffGas(Own(), clip.normalizedTime);
}

void AttackStartBossFly::OnClipEnd() {
    // Start 0 leads to attack 0, which AttackBossFly follows with 1; any other start leads to
    // attack 2, which closes with AttackEnd.
    target->curAttackI = target->curStartI == 0 ? 0 : 2;
    target->SetState(Attack);
}

void AttackBossFly::OnAttackOver() {
    switch (target->curAttackI) {
        case 0:
            target->curAttackI = 1;
            return target->SetState(Attack);
        case 1:
            return Own().Rest();
        default:
            return target->SetState(AttackEnd);
    }
}

void AttackEndBossFly::OnClipEnd() {
    Own().Rest();
}

void AttackEndBossFly::OnLeave() {
    if (target) Own().GoOn();
}

void DeadReadyBossFly::OnClipEnd() {
    target->SetDead();
}
