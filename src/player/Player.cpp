/*
 * Runs the hero's life in a level: set-up from the driver's row, the HP bar, the frame loop, the
 * search for targets and the coin magnet. OnFrame asks first whether something else holds the
 * hero; otherwise it reads the keys, then runs timers, targets and the special attack, then the
 * magnet and the drive into the level. CheckAttackEnemy leaves its finds in autoAttackBiont,
 * minDistanceSkyBiont and autoAttackEnemy, and steering reads the first two to see whether the way
 * is blocked. Since keys come before the search, they work with the targets of an earlier frame.
 */
#include "player/Player.h"

#include "bosses/BossFly.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "enemies/land/EnemyDashRoar.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "player/CarTransformRobotAni.h"
#include "player/Driver.h"
#include "player/FollowC.h"
#include "player/VehicleType.h"
#include "ui/float/BiontHp.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/SetPlayMoveControl.h"
#include "ui/teach/PanelTeach.h"
#include "world/Cage.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/EndLessModeMgr.h"
#include "world/IAttract.h"
#include "world/StartPoint.h"

BIND_RECORD(MoveEvent) {
    FIELDS(distanceMoveV3, moveTM);
}
BIND_RECORD(Player::SkillData) {
    FIELDS(aniTM, aniObjEffect, moveEvent);
}
BIND(Player, Biont) {
    FIELDS(id, _vehicleType, IsHaveSkillAnima, MyTFBody, redBody, curNormalAttack);
    FIELDS(commonSkill, specialAttack, DeadEffect, reviveAC, DeadAudio, winAC, moveAC, hurtAC,
           speciualAttackAC, coinAudio, jumpToRobotAC, SpawnParentTF, faceShowPoint);
    FIELDS(shieldBuffEffectTF, stunEffectTF, HardHurtEffectTF, ReviveEffectTF, MaxStayTm);
    FIELDS(BiontHpAddHeigh, petShift);
    FIELDS(HpWarningNum, WalkSpeed, RunSpeed, maxAngry, angryAddWithCombo, playerPos, curLevel,
           skillHigh, skillPreData, attractR);
    FIELDS(BePlayerTransform, BeTransformRobot, TransformRobotAni, initScale_Robot);
    FIELDS(MaxTransformCD, curTransformCD, MaxSpecialPoseDelayTM);
    FIELDS(aniCarTFs, aniRobotTFs, playerPos1, BeTransformRobotAni);
    FIELDS(curStateType, autoAttackEnemy, autoAttackBiont);
    FIELDS(isAttack, isMove);
    FIELDS(isComeEnd, isAttract, IsShiYong);
    FIELDS(curAttackVal, curAngry, curMoveSpeed, curShieldBuffTime, curStunTime);
    CALL(IsDisControl);
    CALL(DriverI);
    CALL(SetShieldBuff);
    CALL(SetAddCoin);
    CALL(SetTryAudioClip);
    CALL(SetBoardI);
    CALL(SetRevive);
    CALL(SetBodyScale);
    CALL(StartEndlessModePosCalculation);
}

namespace {
constexpr float checkCD = 0.1f;  // between two pulls of the magnet

// Farther than anything that it looks for.
constexpr float farthest = 2147483648.f;

// A drill wolf below the ground can't be shot at.
bool IsBurrowed(const Biont& biont) {
    // The type alone does not decide: one that carries EnemyDashRoar or BossFly can be shot at
    // even while it is invincible.
    return biont.biontType == BiontType::钻地狼 && biont.BeInvincible &&
           !biont.Get<EnemyDashRoar>() && !biont.Get<BossFly>();
}
}  // namespace

bool Player::IsHero(const Object& visitor) {
    return visitor.layer == Data::self->playerLayer && visitor.Get<Player>();
}

void Player::OnCreate() {
    thisRigidbody = Get<Body>();
    thisBoxCollider = Get<BoxCollider>();
    GetAnimator();
    MeasureBody();
}

// An upright capsule counts with its whole diameter, any other with half its length: radius 0.5 at
// scale 2 gives 2, height 4 at scale 2 gives 4. The centre is scaled by x alone, which fits a body
// scaled evenly.
void Player::MeasureBody() {
    const CapsuleCollider& capsule = *GetCapsuleCollider();
    const Vector3 scale = object.LocalScale();
    myTFWidth = capsule.axis == CapsuleCollider::Axis::Y ? 2 * capsule.radius * scale.z
                                                         : capsule.height * scale.z * 0.5f;
    capsuleColliderCenterV3 = capsule.centre * scale.x;
}

void Player::OnFirstFrame() {
    isEndDialogue = false;
    isCanPlayHurtAC = true;
    // A robot is set up before its first frame, and has the car's HP since.
    if (!isSetUp) SetInit();
    Data::self->SetEnemyTarget();
}

void Player::OnShow() {
    if (MyHPTF) {
        // While the hero was hidden the bar may have gone to another fighter; this takes a new one
        // in that case, so that Show can't act on a stranger's bar.
        SetHpInit(false);
        MyHPTF->Show();
    }
    if (thisBoxCollider) thisBoxCollider->SetOn(true);
    GetCapsuleCollider()->SetOn(true);
    thisRigidbody->useGravity = true;
}

void Player::OnHide() {
    // The pool may have given the bar to another fighter.
    if (BiontHp::IsOf(MyHPTF, *this)) MyHPTF->Hide();
    SetActive(curNormalAttack, false);
    isAttack = false;
    if (thisBoxCollider) thisBoxCollider->SetOn(false);
    thisCapsuleCollider->SetOn(false);
    thisRigidbody->useGravity = false;
    SetForward(0);
    // Written past the gate in SetState, so no running state can refuse it.
    SetAnimParam(StateEnum::Move);
    // Nobody would offer to go on any more, and give them back.
    Data::self->controls.buttons.Release(Hold::Death);
}

// Also used to bring a hero back, so it resets everything that a former life left behind. The flag
// keeps OnFirstFrame from doing it a second time.
void Player::SetInit() {
    isSetUp = true;
    isDead = false;
    // Without this the first curMoveV3 would be the whole jump from the old place.
    lastPositonV3 = object.Position();
    // Has to come before SetHpInit, which hands maxHp to the bar.
    SetInitAttribute();
    curStayTm = 0;
    SetHpInit(false);
    if (driver && mDriverObj) mDriverObj->Show();
    SetActive(specialAttack.SpecialAttackTF, false);
    AddAttribute();
}

void Player::SetInitAttribute() {
    const Data& data = *Data::self;
    const PlayerProperty& row = data.PlayerPropertys[DriverI()];
    curLevel = GameDataSave::GetLevel(RoleType::T_Sheep, data.curPlayerI);
    maxHp = curHp = row.GetHp(curLevel);
    curAttackVal = row.GetDamage(curLevel);
}

void Player::GoOnFoot() {
    Get<Driver>()->GetOff();
    thisRigidbody->isKinematic = false;
    thisRigidbody->velocity = {};
    // He is in the level already; with false, UpdateShowCome would take his steering over or end
    // the entrance once more.
    isComeEnd = true;
    // SetControlMove makes anyone who is not CurPlayer stand still, so without this he could not
    // walk.
    Data::self->CurPlayer = *this;
    SetOn(true);
    SetInit();
    SetAnimParam(StateEnum::Move);  // and no longer what its vehicle did
    Data::self->SetEnemyTarget();
    if (FollowC::self) FollowC::self->SetPlayerTarget(*this);
}

// Keeps the bar if it is still this hero's, and otherwise takes one from the pool. With force even
// its own bar is traded for a new one.
void Player::SetHpInit(bool force) {
    const bool isOwn = BiontHp::IsOf(MyHPTF, *this);
    if (!isOwn || force) {
        if (isOwn) MyHPTF->Hide();
        MyHPTF = Data::self->uiPool->SetSpawn(Data::self->BiontHpObj, bodyCenterV3);
    }
    // Runs for a kept bar too, so that it learns a changed maxHp.
    MyHPTF->Get<BiontHp>()->setFatherTF(*this, MyTFHeigh + BiontHpAddHeigh, maxHp, HpWarningNum);
}

// Scaled to nothing and not hidden, because a hidden bar could be given to another fighter by the
// pool.
void Player::SetHpShown(bool shown) {
    if (BiontHp::IsOf(MyHPTF, *this)) MyHPTF->SetLocalScale(shown ? Vector3::one : Vector3::zero);
}

void Player::OnFrame() {
    Data& data = *Data::self;
    // Stands before the early returns, so that the engine falls silent even when the rest of the
    // frame is skipped.
    StopEngineSound();
    if (data.beFlyModel) return;
    if (isBossSkillMove && bossSkillMoveTra) {
        // Only the model follows the grip; the hero's own object stays where it is.
        MyTFBody->SetPosition(bossSkillMoveTra->Position());
        return;
    }
    if (isBossSkillMove) EndBossSkillMove();  // who held it is gone
    if (myAnimator) curAnimatorStateInfo = myAnimator->State();
    // Steering moves the object directly, so this takes away only what physics gave it, such as a
    // push or the speed of a fall.
    if (mIsOnPlane || data.isAttackMode) thisRigidbody->velocity = Vector3::zero;
    // Needed before the search for targets, as IsAhead compares with it.
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    if (isChangeBossCar) return ChaseBossCar();
    SetCheckKeyboard();
    SetCheckData();
    CheckTransform();
    CheckAttract();
    UpdateShowCome();
}

void Player::SetCheckData() {
    TimeBuffs();
    // The way since the last frame, not a speed. The keys were read before, so their step is
    // already in it.
    curMoveV3 = object.Position() - lastPositonV3;
    lastPositonV3 = object.Position();
    HintGoRight();
    if (Data::self->isAttackMode) CheckAttackEnemy();
    SetControlSpecialAttack();
}

void Player::TimeBuffs() {
    if (curShieldBuffTime > 0) {
        curShieldBuffTime -= Clock::deltaTime;
        if (curShieldBuffTime <= 0) SetActive(shieldBuffEffectTF, false);
    }
    if (curStunTime > 0 && curStateType == StateEnum::Stun) {
        curStunTime -= Clock::deltaTime;
        if (curStunTime <= 0) EndStun();
    }
}

void Player::HintGoRight() {
    if (Data::self->isAttackMode || !ChapterMgr::self || !ChapterMgr::self->GameStart) return;
    // Driving to the left counts as standing. The time is compared before it grows, so the arrow
    // comes in the frame after MaxStayTm was reached; the first step to the right hides it and
    // starts the count anew.
    if (curMoveV3.z <= 0) {
        if (curStayTm >= MaxStayTm) GamePanel::self->showGoRightAni(true);
        curStayTm += Clock::deltaTime;
    } else if (curStayTm != 0) {
        GamePanel::self->showGoRightAni(false);
        curStayTm = 0;
    }
}

// Drives the hero in by itself, up to the start point's end mark.
void Player::UpdateShowCome() {
    // With no active start point, or once past its end mark, the first call goes straight on to
    // the closing steps below, which then run once.
    if (isComeEnd) return;
    const Ref<StartPoint> start = Data::self->curStartPoint;
    if (start && start->object.IsActive() && object.Position().z < start->endTra->Position().z) {
        // Both states lock the steering: SetControlMove would make the hero stand still and set
        // its Forward to 0 in the middle of the show.
        const bool isShowing = curStateType == StateEnum::ShowTankCome ||
                               (BePlayerTransform && curStateType == StateEnum::Transform);
        if (!isShowing) SetControlMove(true, true);
        return;
    }
    Data::self->controls.Release(Hold::Entrance);
    SetHpInit(false);
    isComeEnd = true;
    if (CameraMgr::self) CameraMgr::self->SetFollowTarget(object);
    Data::self->isNonShowHpTF = false;
    if (start) start->Skip(false);
}

bool Player::IsLookRight() const {
    return Dot(object.Forward(), Vector3::forward) >= 0;
}

void Player::SetRotation(bool IsRight) {
    // The mirror below is relative, so a second call for the same side would flip the model
    // without turning it. From scale (1, 1, 1) a turn gives (-1, 1, 1), and the turn back restores
    // it.
    if (IsLookRight() == IsRight) return;
    object.SetEulerAngles({0, IsRight ? 0.f : 180.f, 0});
    MyTFBody->SetLocalScale(MyTFBody->LocalScale() * Vector3{-1, 1, 1});
}

// The seated driver goes before a Driver on the hero's own object, who counts on foot. Name 4
// gives places[3] = 1; name 0 or no driver gives the chosen hero. A new name needs an entry in the
// table.
int Player::DriverI() const {
    constexpr int places[] = {0, 2, 4, 1, 3, 5};  // by RoleName
    const Ref<Driver> who = driver ? driver : Get<Driver>();
    const int name = who ? static_cast<int>(who->_roleName) : 0;
    return name > 0 ? places[name - 1] : Data::self->curPlayerI;
}

void Player::SetDriverObj(Ref<Object> seated) {
    mDriverObj = seated;
    // An empty seat leaves driver as it was, so DriverI still answers with the last one.
    if (!seated) return;
    Log::Passing("Data.self.CurPlayer.driver");
    driver = seated->Get<Driver>();
}

// True only when the clip that plays and the state agree; while one has changed and the other has
// not, the answer is false.
bool Player::GetIsCanUpdate() {
    Log::Passing("GetIsCanUpdate curType " + values::Write(&curType, values::TypeOf<RoleType>()));
    const StateInfo state = myAnimator->State();
    if (state.IsName("Skill")) return curStateType == StateEnum::Skill;
    if (state.IsName("SpecialAttack")) return curStateType == StateEnum::SpecialAttack;
    return false;
}

bool Player::IsAhead(const Biont& biont) const {
    const float z = biont.object.Position().z;
    return IsLookRight() ? z >= bodyCenterV3.z : z <= bodyCenterV3.z;
}

// One pass feeds three searches, each with its own best distance. On a tie the first one found
// stays, so ground enemies go before flying ones and those before cages.
void Player::CheckAttackEnemy() {
    const Data& data = *Data::self;
    struct Search {
        Ref<Biont> found;
        float best = farthest;
        void Try(const Ref<Biont>& biont, float distance) {
            if (distance >= best) return;
            best = distance;
            found = biont;
        }
    } blocking, flying, shootable;
    const auto look = [&](const LiveList<Biont>& list, bool isTarget, bool isSky) {
        for (const Ref<Biont>& biont : list) {
            if (biont->isDead || !IsAhead(*biont)) continue;
            const float distance = Distance(biont->object.Position(), object.Position());
            // A wide one may begin before a small one whose middle is nearer.
            blocking.Try(biont, distance - biont->myTFWidth);
            if (isSky) flying.Try(biont, distance);
            if (isTarget && biont->GetBeInCamera() && !IsBurrowed(*biont))
                shootable.Try(biont, distance);
        }
    };
    look(data.curGroundEnemyBionts, true, false);
    look(data.curSkyEnemyBionts, true, true);
    // Cages count for the nearest ahead but are no target here; one is shot at only when no enemy
    // can be, through NearestCageInView.
    look(data.curCages, false, false);
    autoAttackBiont = blocking.found;
    minDistanceSkyBiont = flying.found;
    autoAttackEnemy = shootable.found ? shootable.found : NearestCageInView();
}

Ref<Biont> Player::NearestCageInView() const {
    if (ChapterMgr::self->CurChapterType() != ChapterTargetType::SmashCage) return nullptr;
    Ref<Biont> nearest;
    float best = farthest;
    for (const Ref<Biont>& cage : Data::self->curCages) {
        // Measured along the road alone, so height and width play no part.
        const float way = std::abs(cage->object.Position().z - object.Position().z);
        if (cage->isDead || !cage->GetBeInCamera() || !IsAhead(*cage) || way >= best) continue;
        best = way;
        nearest = cage;
    }
    return nearest;
}

void Player::SetAttract(bool on) {
    isAttract = on;
    for (const Ref<IAttract>& pickup : Data::self->attracts) pickup->StartAttract(on);
}

// Pulls at most once in checkCD: after a pull at 5.0 the next comes at 5.1 or later.
void Player::CheckAttract() {
    if (!isAttract || Clock::time < checkTm) return;
    checkTm = Clock::time + checkCD;
    Attract();
}

void Player::Attract() {
    for (const Ref<IAttract>& pickup : Data::self->attracts)
        if (Distance(object.Position(), pickup->GetPos()) <= attractR) pickup->SetBeAttract();
    // Pickups out of reach also keep the magnet on; it ends when the list is empty.
    if (!Data::self->attracts.IsEmpty()) {
        haveCoin = true;
        return;
    }
    // Written directly, as there is no pickup left that SetAttract could tell.
    isAttract = false;
    if (haveCoin && coinAudio) {
        haveCoin = false;
        SoundEffectMgr::self->SetPlayEffectAC(coinAudio);
    }
}

// The amount plays no part: each call shows one effect.
void Player::SetAddCoin(int) {
    if (Data::self->CoinEffectObj)
        Data::self->objectPool->SetSpawn(Data::self->CoinEffectObj, bodyCenterV3, {},
                                         SpawnParentTF);
}

void Player::SetTeach() {
    const Data& data = *Data::self;
    const bool isFirstLevel = !data.endlessMode && data.selectChapterI == 0;
    // When no panel opens, even in the first level, the task animation follows as it does
    // elsewhere.
    if (isFirstLevel && PanelTeach::OpenPanel(TeachEnum::Teach_Move, GamePanel::self->moveControl,
                                              data.selectChapterI))
        return;
    GamePanel::self->setStartTaskAni();
}

// The fifth driver on trial lets itself be heard: a call, its hand, and a step that shakes the
// road.
void Player::SetTryAudioClip() {
    constexpr int fifthDriver = 4;
    // Both waits start together at the call, hence the sum: the hand at 1.4, the step at 2.5.
    constexpr float untilBlow = 1.4f, untilStamp = untilBlow + 1.1f;
    if (Data::self->curPlayerI != fifthDriver) return;
    SoundEffectMgr::Play(&SoundEffectMgr::E_T5_Try);
    Tool::SetCoroutine(
        *this, [] { SoundEffectMgr::Play(&SoundEffectMgr::E_T5_Hand); }, untilBlow);
    Tool::SetCoroutine(
        *this,
        [] {
            SoundEffectMgr::Play(&SoundEffectMgr::E_T5_Foot);
            CameraMgr::self->shakeScreen(ShakeType::shakeType1);
        },
        untilStamp);
}

// Replaces the sign of x as well, in which SetRotation keeps the mirror.
void Player::SetBodyScale(Vector3 scale) {
    MyTFBody->SetLocalScale(scale);
}

// Sets the zero mark for GetPlayerMoveDis, and a further call moves it: with the mark at 12, a
// hero at 30 has come 18.
void Player::StartEndlessModePosCalculation() {
    EndLessModeMgr::Instance()->curPlayerDis = object.Position().z;
}

float Player::GetPlayerMoveDis() const {
    return object.Position().z - EndLessModeMgr::Instance()->curPlayerDis;
}
