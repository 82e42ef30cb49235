/*
 * Drives the flying boss through two fights that share one HP count. On the road, a hit that would
 * bring it below a set share starts the provocation instead of doing damage; in the sky, hits
 * count and may open the lessons. Throws are left to the attack control, which is told of the
 * current animation at each update. Its end has two steps: OnBeaten moves it into view, and
 * SetDead sends it off, shrinking and spinning.
 */
#include "bosses/BossFly.h"

#include "bosses/BossFlyThrow.h"
#include "combat/AnimatorEvent.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "enemies/rooms/EnemyCreat.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Body.h"
#include "engine/picture/Camera.h"
#include "ui/hud/FlyRunPanel.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/SkillBtn.h"
#include "ui/teach/PanelStoryDialog.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/PanelTryUseRole.h"
#include "world/FlyShootModel.h"

BIND(BossFly, SkyBoss) {
    FIELDS(tryPlanePercent, trySkillPercent, carWithoutTry, MoveToSkyOnHp, BossCamera,
           bossEscapeCamera, ArmTFs, LegTFs, WheelTFs, FaceTextures);
    FIELDS(SkyGasAniObj, EscapeEffectTF, AttackBackThrowAni, wornSmoke, GasAudioClip, gasEvent);
    FIELDS(DeadMoveDistance, DeadMoveTime, beProvacation);
    CALL(SetBossFlyInSky);
    CALL(SetAttackControl);
    CALL(StartAttack);
}

void BossFly::OnCreate() {
    SkyBoss::OnCreate();
    // The search includes inactive children, as the control may be switched off at this point.
    control = GetInChildren<BossFly_AttackControl>(true);
}

void BossFly::OnInit() {
    SkyBoss::OnInit();
    // Undoes what an earlier use may have left: it starts as a car on the ground, with the lessons
    // not yet given.
    myRigidbody->useGravity = true;
    beProvacation = IsTeachSkill = isUseRobotPlane = false;
    HideArmAndLeg(true);
    SetActive(SkyGasAniObj, false);
    SetActive(EscapeEffectTF, false);
    SetActive(AttackBackThrowAni, false);
    StopFilming();
}

void BossFly::SetBossFlyInSky(bool inSky) {
    // In the sky it arrives as a robot through the base class. On the road it enters itself into
    // the count and the list of enemies, and starts to move.
    if (inSky) {
        HideArmAndLeg(false);
        return SetBossFlyCome();
    }
    // It leaves this count behind when it rises, so that its room goes on waiting.
    Data::self->curAttackBossNum += 1;
    Data::self->curGroundEnemyBionts.Add(*this);
    BeCanControl = true;
    SetState(StateEnum::Move);
}

void BossFly::OnDispose() {
    SkyBoss::OnDispose();
    // The number -1 stands for no throw.
    SetAttackControl(-1);
    Data::self->curGroundEnemyBionts.Remove(this);
    if (parentCreate) parentCreate->RemoveBiontCreated(*this);
    parentCreate = nullptr;
    // The endless spin of its death and any unfinished move would otherwise go on turning and
    // shifting the object in its next life.
    Tween::StopAll(object);
}

void BossFly::HideArmAndLeg(bool behide) {
    // Limbs and wheels are opposites: behide true shows the car, false the robot.
    for (const List<Ref<Object>>* limbs : {&ArmTFs, &LegTFs})
        for (const Ref<Object>& limb : *limbs) SetActive(limb, !behide);
    for (const Ref<Object>& wheel : WheelTFs) SetActive(wheel, behide);
}

void BossFly::SetFace() {
    using enum StateEnum;
    static const std::map<StateEnum, int> faces{{Hurt, 4},        {Dead, 7},    {DeadReady, 7},
                                                {Provocation, 6}, {LandGas, 2}, {SkyIdle, 5},
                                                {SkyGas, 3},      {Attack, 1}};
    const auto found = faces.find(curStateType);
    // States without an entry show face 0. Exactly one texture is on, provided the list reaches
    // that index.
    const int face = found == faces.end() ? 0 : found->second;
    for (int i = 0; i < FaceTextures.Count(); ++i) FaceTextures[i]->SetActive(i == face);
}

void BossFly::UpdateLogic() {
    SkyBoss::UpdateLogic();
    // Doubling the HP avoids the rounding of a whole-number half: with a maximum of 101, smoke
    // starts at 50.
    SetActive(wornSmoke, 2 * curHp <= maxHp);
    if (control) control->UpdateControl(curAnimatorStateInfo);
}

void BossFly::SetAttackControl(int attackEnum) {
    if (control) control->SetAttackControl(attackEnum);
}

void BossFly::StartAttack() {
    // The start clips begin again from the first.
    curStartI = 0;
    SetState(StateEnum::AttackStart);
}

void BossFly::Rest() {
    SetState(BeFlyInSky ? StateEnum::SkyMove : StateEnum::Idle);
}

void BossFly::EndThrow() {
    // The throw is ended before the state changes, and GoOn comes last, when the boss is already
    // at rest.
    SetAttackControl(-1);
    Rest();
    GoOn();
}

void BossFly::BeginEscape() {
    SetShowEscapeEffect(true);
    if (!bossEscapeCamera) return;
    // The filming camera starts where the stage's camera is, so the view doesn't jump.
    const Vector3 place = FlyShootModel::self->thisCamera->object.Position();
    bossEscapeCameraAni =
        Data::self->objectPool->SetSpawn(bossEscapeCamera, place)->GetInChildren<Animator>();
}

void BossFly::EndEscape() {
    SetShowEscapeEffect(false);
    StopFilming();
    object.Hide();
}

// The background keeps still while the camera flies along.
void BossFly::SetShowEscapeEffect(bool beShow) {
    const Ref<Camera> background = FlyShootModel::self->BrackGroundCamera;
    if (background) background->object.SetActive(beShow);
    SetActive(EscapeEffectTF, beShow);
}

void BossFly::StopFilming() {
    // The animator sits below the spawned object, so its parent has to be hidden to remove the
    // whole camera.
    if (bossEscapeCameraAni) bossEscapeCameraAni->object.Parent()->Hide();
    bossEscapeCameraAni = nullptr;
}

void BossFly::SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                               float debuffTm, bool isSetDeadLine) {
    const bool isRoad = !BeFlyInSky && !isDead && !BeInvincible;
    const float left = static_cast<float>(curHp - attack) / static_cast<float>(maxHp);
    // With 600 of 1000 HP and a limit of 0.5, a blow of 150 would leave 0.45, so it leaves the
    // road and keeps its 600. A blow of 100 leaves exactly 0.5 and counts as usual.
    if (isRoad && curStateType != StateEnum::Provocation && left < MoveToSkyOnHp)
        return LeaveRoad();
    SkyBoss::SetReceiveAttack(attack, force, isCrit, hurtType, debuffTm, isSetDeadLine);
    if (BeFlyInSky) TeachSkill();
}

// In the first fight in the sky.
void BossFly::TeachSkill() {
    constexpr int firstChapterWithIt = 2;
    const Data& data = *Data::self;
    if (data.isDirectStart || data.endlessMode || !GamePanel::self ||
        data.selectChapterI != firstChapterWithIt)
        return;
    const float left = static_cast<float>(curHp) / static_cast<float>(maxHp);
    // The exchange stands last, so the offer is marked as made only when the other conditions
    // hold.
    if (data.curCarI != carWithoutTry && left <= tryPlanePercent &&
        !std::exchange(isUseRobotPlane, true))
        PanelTryUseRole::OpenPanel(RoleType::T_Car, carThatTurnsIntoRobot, false);
    if (left <= trySkillPercent && !IsTeachSkill)
        IsTeachSkill = PanelTeach::OpenPanel(
            TeachEnum::Teach_FlyModelSkill,
            GamePanel::self->flyShootPanel->Get<FlyRunPanel>()->skillBtn, data.selectChapterI);
}

// However hard the blow was.
void BossFly::LeaveRoad() {
    Data::self->controls.buttons.Take(Hold::Boss);
    PanelStoryDialog::OpenPanel(Data::self->selectChapterI, DialogPath::Path_LJProvocation);
    // Being invincible also makes the road test in SetReceiveAttack fail, so further hits can't
    // start this a second time.
    beProvacation = BeInvincible = true;
    SetState(StateEnum::Provocation);
}

void BossFly::OnBeaten() {
    SetAttackControl(-1);
    SetState(StateEnum::DeadReady);
    constexpr float belowMiddle = 8, seconds = 1;
    const FlyShootModel& stage = *FlyShootModel::self;
    // The middle is the lower limit plus half the height: 10 and 20 give 20. With a collider
    // centre at 3, the object goes to 20 - 3 - 8 = 9.
    const float middle = stage.cameraLimitY + stage.cameraYArea / 2;
    Tween::MoveYTo(object, middle - capsuleColliderCenterV3.y - belowMiddle, seconds);
}

void BossFly::SetDead() {
    // Set before the rest, so that whatever runs from here on finds it dead.
    isDead = true;
    SetState(StateEnum::Dead);
    Tween::ScaleTo(object, 0.1f, DeadMoveTime);
    // The spin has no end of its own; OnDispose stops it.
    Tween::TurnTo(object, {360, 0, 0}, 0.2f, Turning::Full).Loop();
    const Ref<Object> own = object;
    Tween::MoveTo(object, object.Position() + DeadMoveDistance, DeadMoveTime).OnDone([own] {
        own->Hide();
    });
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
    CheckAllEnemyDead();
}
