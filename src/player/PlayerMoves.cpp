// What the hero does without being steered: it rides on a platform, hangs in an enemy's grip, waits
// for a driver, turns into a robot, or goes to take one.
#include "bosses/BossRobot_Stage2.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Body.h"
#include "player/CarTransformRobotAni.h"
#include "player/Driver.h"
#include "player/Player_CarAndRobot.h"
#include "player/RabbitBase.h"
#include "player/RabbitMgr.h"
#include "player/Vehicle.h"
#include "ui/float/BiontHp.h"
#include "ui/hud/GetBossRobotDialog.h"
#include "world/ElevatorMove.h"
#include "world/Spring.h"
#include "world/StartPoint.h"

namespace {
constexpr float untilWayToRobot = 2, untilJump = 2;  // seconds
// A distance along z. With the robot at z 100, a vehicle drives on until it has reached 70 and a
// beast is put at 70 at once, so both jump from about the same distance.
constexpr float gapToRobot = 30;
}  // namespace

// Entering without a platform counts as not riding: mIsOnPlane stays false and the hero gets no
// parent. Speed is cleared only on leaving, so none of it carries on after the ride.
void Player::SetAboutPlane(bool isEnter, Ref<ElevatorMove> move) {
    elevatorMove = isEnter ? move : nullptr;
    mIsOnPlane = isEnter && move;
    if (!isEnter) thisRigidbody->velocity = Vector3::zero;
    thisRigidbody->useGravity = true;
    object.SetParent(mIsOnPlane ? move->myTF : nullptr);
    if (!RabbitMgr::self) return;
    for (const Ref<RabbitBase>& member : RabbitMgr::self->rabbitList) member->SetOnPlane(isEnter);
}

// Hero and driver take turns: the driver is switched to the opposite of isActive unless he is
// there already. A bar that isn't this hero's goes through SetHpInit before it is shown or hidden.
void Player::SetWaitSheep(bool isActive) {
    SetOn(isActive);
    if (driver && driver->IsOn() == isActive) driver->SetOn(!isActive);
    if (!BiontHp::IsOf(MyHPTF, *this)) SetHpInit(false);
    MyHPTF->SetActive(isActive);
}

void Player::StartBossSkillMove(Ref<Object> tra) {
    if (isDead) return;
    bossSkillMoveTra = tra;
    isBossSkillMove = true;
}

void Player::EndBossSkillMove() {
    isBossSkillMove = false;
    MyTFBody->SetLocalPosition(Vector3::zero);
    MyTFBody->SetLocalRotation({});
}

// Takes the change to a robot one step further per call: wait for the mark, ask for the Transform
// state, watch over the change, then count towards the special pose. Each early return keeps a
// later step from starting too soon, so their order matters.
void Player::CheckTransform() {
    const Ref<StartPoint> start = Data::self->curStartPoint;
    if (!start || !mDriverObj) return;
    const bool isBeforeMark = object.Position().z < start->carTra->Position().z;
    if (start->object.IsActive() && isBeforeMark) return;
    // Comes before the check for death, so a running animation goes on when the hero dies.
    if (TransformRobotAni && TransformRobotAni->object.IsActive()) TransformRobotAni->UpdateLogic();
    if (!BePlayerTransform || isDead) return;
    if (BeTransformRobot) return CountToSpecialPose();
    if (BeTransformRobotAni) {
        // Whatever has broken the change off: half a robot can't drive on.
        if (curStateType != StateEnum::Transform) Player_CarAndRobot::self->SetTransformRobot();
        return;
    }
    if (isShowTank || curTransformCD < MaxTransformCD) return;
    SetState(StateEnum::Transform);
    // During a skill the state is refused: it asks again in the next frame.
    if (curStateType == StateEnum::Transform) SetTransformRobot();
}

// Counts only while the hero stands still in Move. A break merely pauses the count, as the early
// return leaves curSpecialPoseDelayTM untouched.
void Player::CountToSpecialPose() {
    // The clip of the last pose may still play in the frame in which it was ended.
    if (curStateType != StateEnum::Move || isMove || !curAnimatorStateInfo.IsName("Move")) return;
    curSpecialPoseDelayTM += Clock::deltaTime;
    if (curSpecialPoseDelayTM >= static_cast<float>(MaxSpecialPoseDelayTM))
        SetState(StateEnum::SpecialIdle);
}

void Player::SetTransformRobot() {
    // From now on CheckTransform watches for the Transform state being left instead of asking for
    // a second change.
    BeTransformRobotAni = true;
    if (BiontHp::IsOf(MyHPTF, *this)) MyHPTF->Hide();
    for (const Ref<Object>& piece : aniCarTFs) piece->Show();
    const Vehicle& robot = *Player_CarAndRobot::self->playerRobort;
    // Fits playerPos1 to this driver's role; a role without a seat on the robot leaves it where it
    // is.
    if (const DriverParentInfo* const seat = robot.SeatOf(driver->_roleName))
        seat->Place(*playerPos1);
    SeatDriver(playerPos1);
    Run(ShowRobot());
    if (TransformRobotAni) TransformRobotAni->object.Show();
    // Mirrors x for a hero who looks left: an initScale_Robot of (2, 2, 2) becomes (-2, 2, 2).
    const Vector3 side{IsLookRight() ? 1.f : -1.f, 1, 1};
    Tween::ScaleTo(MyTFBody, initScale_Robot * side, 0.5f);
    SoundEffectMgr::Play(&SoundEffectMgr::E_TransformRobot);
    SetActive(shadowTF, false);
}

Sequence Player::ShowRobot() {
    co_await Seconds(0.1);
    for (const Ref<Object>& piece : aniRobotTFs) piece->Show();
}

void Player::SeatDriver(Ref<Object> seat) {
    mDriverObj->SetParent(seat, false);
    mDriverObj->SetLocalPosition(Vector3::zero);
    mDriverObj->SetLocalRotation({});
    mDriverObj->SetLocalScale(Vector3::one);
}

// Only prepares the change: ChaseBossCar keeps the hero standing until the timer sets
// beStartMoveToBoss. It doesn't clear isShowTank when it ends, so hits are still ignored during
// the jump.
void Player::ChangeBossCar(Ref<Object> tar, Ref<BossRobot_Stage2> boss) {
    endTarget = tar;
    bossCar = boss;
    isChangeBossCar = true;
    isShowTank = true;  // the level is won: no last shot may end it now
    beStartMoveToBoss = false;
    EndStun();  // its time no longer runs
    SetControlAttack(false);
    SetState(StateEnum::Move);
    Data::self->controls.steering.ReleaseAll();
    Data::self->controls.buttons.Take(Hold::Boss);
    Tool::SetCoroutine(
        *this, [this] { beStartMoveToBoss = true; }, untilWayToRobot);
    GetBossRobotDialog::Say(GetBossRobotDialog::wordsAtRobot, object, nullptr);
    if (!IsBeast(_vehicleType)) return;
    // A beast won't go near it: its rider has climbed down already.
    object.SetZ(boss->object.Position().z - gapToRobot);
    mDriverObj->SetParent(object);
    mDriverObj->SetPosition(object.Position());
    driver->SetVehicleAni(VehicleType::通用);
    driver->SetState(StateEnum::IdleOnGround);
    myAnimator->object.Hide();
}

void Player::ChaseBossCar() {
    if (!beStartMoveToBoss) return SetControlMove(false, true);
    // Without a robot this is false, so the jump begins instead of an endless drive.
    const bool isFar = bossCar && bossCar->object.Position().z - object.Position().z > gapToRobot;
    if (isFar && !IsBeast(_vehicleType)) return SetControlMove(true, true);
    SetControlMove(false, true);
    DoMoveToBossCar();
    isChangeBossCar = false;
}

void Player::DoMoveToBossCar() {
    const Ref<Object> path =
        Object::Copy(Resources::Template("Car/ChangeCarPath"), object.Position(), {});
    const Ref<Spring> pad = path->GetInChildren<Spring>();
    // The spring is given the driver's object, not the hero's own.
    pad->SetMoveTF(mDriverObj);
    GetBossRobotDialog::Say(GetBossRobotDialog::wordsBeforeJump, object, nullptr);
    Tool::SetCoroutine(
        *pad, [pad] { pad->SetPlayerMove(); }, untilJump);
    SoundEffectMgr::self->SetPlayEffectAC(jumpToRobotAC);
}

// A set endTarget is the sign that a change has been started, so a second call does nothing.
void Player::ReturnFromBossCar() {
    if (!endTarget) return;
    endTarget = nullptr;
    bossCar = nullptr;
    isChangeBossCar = isShowTank = false;
    myAnimator->object.Show();
    SeatDriver(playerPos);
    driver->SetVehicleAni(_vehicleType);
}
