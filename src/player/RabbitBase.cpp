/*
 * Carries a squad member through one life, from OnShow to Dead. OnShow resets it, finds its slot
 * and starts it in Move or Come; OnFrame then picks a target and fires the charged special attack,
 * while the animator's states call DoMove and SetState for the rest. SetState is the gate for
 * changes of state and hands over to SetAnimParam and EnterState. The flags isStandBy, isDead and
 * isFly decide how much of this runs, so the order in which they are set around SetState matters.
 */
#include "player/RabbitBase.h"

#include "combat/Targets.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "player/Player.h"
#include "ui/float/BiontHp.h"
#include "world/Cage.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/ElevatorMove.h"

BIND(RabbitBase, Biont) {
    FIELDS(id, MyTFBody, isSky, isDirectShow, bornEffect, enterPosZ);
    FIELDS(moveSpeed, backMoveSpeed, distanceWithHero, maxDisFormPlayer);
    FIELDS(canAttackDis, foundMonsterDis, perShootTime, shootDuration);
    FIELDS(normalAttack, specialAttack, shootpoint, sheepAddHp, sheepAddAttack);
    FIELDS(BloodBarHeight, HpWarningNum, showHpTime, redBody, flyNeedHide, showNeedHide);
    FIELDS(deadEffect, deadAudioClip, greatHurtAudio, hurtAcCD);
    FIELDS(curStateType, isStandBy, curAttackEnemy, attackTimes, ShootNumToMissile);
    CALL(AddAnger);
    CALL(StopMove);
    CALL(EnterAttackState);
}

namespace {
constexpr float halfLength = 6.6f;  // of every member, whatever its figure
constexpr float timeOfBirthEffect = 0.5f;

void ShowAll(const List<Ref<Object>>& parts, bool shown) {
    for (const Ref<Object>& part : parts) part->SetActive(shown);
}

// Who is on its way out goes on with that, whatever it is asked for.
bool IsLast(RabbitBase::StateEnum state) {
    using enum RabbitBase::StateEnum;
    return state == Death || state == AttackEnd || state == DeadMid || state == DeadEnd;
}

// False without a hero, so a missing hero does not halt the squad.
bool IsHeroInBossCar() {
    return Data::self->CurPlayer && Data::self->CurPlayer->isChangeBossCar;
}
}  // namespace

void RabbitBase::OnCreate() {
    GetAnimator();
    // The x scale serves all three axes, so the figure is taken to be scaled evenly: a centre of
    // (0, 1, 0) at scale 1.2 gives an offset of (0, 1.2, 0).
    capsuleColliderCenterV3 = GetCapsuleCollider()->centre * object.LocalScale().x;
    myTFWidth = halfLength;
}

void RabbitBase::OnShow() {
    if (object.Parent()) object.SetParent(nullptr);
    // Has to come before SetState, which would refuse Come and Move if isDead or isFly were left
    // over from the last life.
    SetInit();
    GetBornPos();
    object.SetLocalScale(Vector3::one);
    SetRotation(true);
    // The exchange uses up the wish of SetDirectBorn, so it holds for one show.
    if (std::exchange(tempDirectBorn, false)) {
        PlaceAtSlot(0);
        if (bornEffect) Data::self->objectPool->SetSpawn(bornEffect, object.Position());
        // SetInit has just put it on stand-by, and OnFrame neither aims nor attacks until that is
        // lifted.
        isStandBy = false;
        SetState(StateEnum::Move);
        RabbitMgr::self->PlayFirstRabbitComeIn(id);
    } else {
        PlaceAtSlot(enterPosZ);
        SetState(StateEnum::Come);
    }
    RabbitMgr::self->rabbitList.Add(*this);
    Data::self->SetEnemyTarget();
    SetActive(shadowTF, true);
    ShowAll(flyNeedHide, true);
    JoinHero();
}

void RabbitBase::JoinHero() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    // The share is given when the count of this kind is exactly 1, so further members of the kind
    // add nothing.
    if (RabbitMgr::self->GetRabbitNum(id) == 1 && Data::self->curPlayerI == id)
        hero->AddAttribute(sheepAddHp, sheepAddAttack);
    if (hero->isOnPlane()) SetOnPlane(true);
}

void RabbitBase::SetInit() {
    curAttackEnemy = nullptr;
    BeInvincible = isDead = isFly = false;
    isStandBy = isCanPlayHurtAC = true;
    curStateType = StateEnum::None;
    attackTimes = 0;
    rateData = RabbitMgr::self->GetRateData(id);
    level = GameDataSave::GetRabbitLevel(id);
    const PlayerProperty& row = Data::self->RabbitPropertys[id];
    maxHp = curHp = static_cast<int>(static_cast<float>(row.GetHp(level)) * rateData.hpRate);
    // The cast cuts off the fraction: a MaxAngry of 10 at a specialNum of 0.75 gives 7.5, so 7
    // attacks charge the special one.
    ShootNumToMissile = static_cast<int>(static_cast<float>(row.MaxAngry) * rateData.specialNum);
    // TakeHpBar below places a new bar at this point and fills it from curHp, so both must be set
    // by then.
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    TakeHpBar();
    ShowHpBar(false);
    ShowAll(redBody, false);
}

void RabbitBase::OnHide() {
    moveTween.Stop();
    // The bar goes back to the pool just while it is still this member's; otherwise another
    // fighter's bar would be taken away.
    if (BiontHp::IsOf(MyHPTF, *this)) Pool::SetRecycleOrDestroy(*MyHPTF);
    MyHPTF = nullptr;
}

void RabbitBase::GetBornPos() {
    // Without a slot the log says that the rabbit with this id has no birth point, and the show
    // goes on.
    if (const Ref<RabbitBornTra> slot = RabbitMgr::self->GetBornPos(id, *this))
        TakeSlot(slot);
    else
        Log::Error(std::to_string(id) + "兔子没有出生点信息");
}

void RabbitBase::TakeSlot(const Ref<RabbitBornTra>& slot) {
    // The old slot is freed just if it still names this member, since another may have taken it
    // over. Slot and member must point at each other afterwards.
    if (rabbitBorn && rabbitBorn->rabbit == this) rabbitBorn->rabbit = nullptr;
    rabbitBorn = slot;
    moveTar = slot->myTransform;
    slot->rabbit = *this;
}

// Measured along the run alone. Without a slot it is 0, which callers read as being there.
float RabbitBase::GapToSlot() const {
    return moveTar ? std::abs(moveTar->Position().z - object.Position().z) : 0;
}

bool RabbitBase::IsAtSlotHeight() const {
    constexpr float unseen = 0.1f;
    return !moveTar || std::abs(moveTar->Position().y - object.Position().y) < unseen;
}

// Without a slot it comes to the hero himself.
void RabbitBase::PlaceAtSlot(float aside) {
    const Ref<Player> hero = Data::self->CurPlayer;
    // With neither slot nor hero it is shifted from where it stands.
    const Vector3 place = moveTar ? moveTar->Position()
                          : hero  ? hero->object.Position()
                                  : object.Position();
    object.SetPosition(place + Vector3{0, 0, aside});
}

void RabbitBase::DirectShow() {
    const auto comeIn = [this] {
        SetRotation(true);
        PlaceAtSlot(enterPosZ);
        SetState(StateEnum::Come);
    };
    if (!isDirectShow) return comeIn();
    // The effect appears where the member stands now; half a second later it is moved to enterPosZ
    // from its slot and walks in.
    if (bornEffect) Data::self->objectPool->SetSpawn(bornEffect, object.Position());
    Tool::SetCoroutine(*this, comeIn, timeOfBirthEffect);
}

void RabbitBase::SetOnPlane(bool isOn) {
    const Ref<Player> hero = Data::self->CurPlayer;
    // Sharing the hero's parent makes it ride along with the platform; without a hero it is set
    // loose.
    object.SetParent(isOn && hero ? hero->object.Parent() : nullptr);
}

void RabbitBase::OnFrame() {
    // Refreshed before the early return, because GetShootTarPos hands this point to others even
    // while the member itself does nothing.
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    if (isStandBy || isDead || isFly || IsHeroInBossCar()) return;
    // The target must be chosen before SpecialAttack, which fires at nobody without one.
    FindAttackTarget();
    SpecialAttack();
    if (mShowHpTm > 0) {
        mShowHpTm -= Tool::deltaTime;
        if (mShowHpTm <= 0) ShowHpBar(false);
    }
    curAnimatorStateInfo = myAnimator->State();
}

void RabbitBase::FindAttackTarget() {
    // Chosen anew each frame, so a target that has moved out of range is not kept. The early
    // return below leaves none.
    curAttackEnemy = nullptr;
    // Left on the road, they can't see who fights above the clouds.
    if (Data::self->BeBossComeCamera || Data::self->beFlyModel) return;
    if (MayAttackFlying()) curAttackEnemy = Targets::NearestInSky(object, foundMonsterDis);
    if (!curAttackEnemy) FindOnRoad();
}

void RabbitBase::FindOnRoad() {
    curAttackEnemy = Targets::NearestOnGround(object, foundMonsterDis);
    // Cages count just when no enemy on the ground is in range.
    if (!curAttackEnemy) curAttackEnemy = Targets::NearestCage(object, foundMonsterDis);
}

bool RabbitBase::EnterAttackState() {
    constexpr float widest = 45;  // degrees off its back
    if (!curAttackEnemy || curAttackEnemy->isDead) return false;
    const Vector3 way = curAttackEnemy->object.Position() - object.Position();
    // The sideways part is dropped. For a member that faces +z, an enemy 3 behind and 1 up is
    // about 18 degrees off its back and counts; one 3 behind and 4 up is about 53 degrees off and
    // does not.
    const bool isBehind = Angle(Vector3{0, way.y, way.z}, -object.Forward()) <= widest;
    if (std::abs(way.z) <= canAttackDis && isBehind && curStateType != StateEnum::Idle)
        SetState(StateEnum::Idle);
    // True for any living target, whether or not the member was stopped for it.
    return true;
}

void RabbitBase::SpecialAttack() {
    // The charge is kept while there is no living target, so the attack comes as soon as one is
    // found.
    if (attackTimes < ShootNumToMissile || !curAttackEnemy || curAttackEnemy->isDead ||
        Data::self->isGameWin)
        return;
    SetState(StateEnum::SpecialAttack);
    attackTimes = 0;
}

void RabbitBase::SetState(StateEnum stateEnum) {
    const bool isLeaving = isDead || isFly;
    // Once dead or sucked in, it takes just the states of IsLast; a hidden member takes none.
    if (!IsActive() || (isLeaving && !IsLast(stateEnum))) return;
    if (curStateType == StateEnum::Attack) {
        // Aiming may have tilted it, so on leaving Attack it is set upright again, facing the way
        // it already looked.
        object.SetEulerAngles({0, IsLookRight() ? 0.f : 180.f, 0});
        const bool isAnyEnemy =
            !Data::self->curGroundEnemyBionts.IsEmpty() || !Data::self->curSkyEnemyBionts.IsEmpty();
        // While there are enemies, a cage is given up, so the next state does not begin with it as
        // the target.
        if (isAnyEnemy && curAttackEnemy && curAttackEnemy->Get<Cage>()) curAttackEnemy = nullptr;
    }
    SetAnimParam(stateEnum);
}

void RabbitBase::SetAnimParam(StateEnum stateEnum) {
    if (stateEnum == StateEnum::Attack) {
        // Each attack adds to the charge, even one without a target. The aim point is fixed as the
        // attack begins, and without a target the last one stays.
        ++attackTimes;
        if (curAttackEnemy) shootTargetPos = curAttackEnemy->GetShootTarPos();
    }
    EnterState(stateEnum);
}

void RabbitBase::EnterState(StateEnum stateEnum) {
    // The enum's numbers are those of the animator, so renumbering one side breaks the other.
    myAnimator->SetInteger("StateI", static_cast<int>(stateEnum));
    curStateType = stateEnum;
}

bool RabbitBase::IsLookRight() {
    return Dot(object.Forward(), Vector3::forward) >= 0;
}

void RabbitBase::SetRotation(bool IsRight) {
    // Turning is a half turn plus a mirrored body. The sign is taken from std::abs, so an x scale
    // of 1 becomes -1 to the left and 1 again to the right, however often this runs.
    if (IsLookRight() == IsRight) return;
    object.SetEulerAngles({0, IsRight ? 0.f : 180.f, 0});
    const Vector3 scale = MyTFBody->LocalScale();
    MyTFBody->SetLocalScale({IsRight ? std::abs(scale.x) : -std::abs(scale.x), scale.y, scale.z});
}

void RabbitBase::StopMove() {
    // Stand alone stops just the legs and leaves curMoveSpeed as it was; here both end.
    Stand();
    curMoveSpeed = 0;
}

void RabbitBase::Stand() {
    myAnimator->SetFloat("Foward", 0);
}

// Nobody walks back through the door of a room that fights, nor on through that of a platform that
// rides.
bool RabbitBase::IsAtDoor(float way) const {
    const float z = object.Position().z;
    // The back edge counts, not the middle: at z 20 it is 13.4, so a door at 14 holds the member
    // back. With way at 0 neither door does.
    if (way < 0) return CameraMgr::self->CurDoorSPos.z >= z - myTFWidth;
    const Ref<Player> hero = Data::self->CurPlayer;
    return way > 0 && hero && hero->isOnPlane() && hero->elevatorMove->IsAtFrontDoor(z + myTFWidth);
}

void RabbitBase::DoMove(const Ref<Object>& tar) {
    if (!IsActive() || IsHeroInBossCar()) return;
    if (!tar) {
        StopMove();
        if (const Ref<Player> hero = Data::self->CurPlayer) SetRotation(hero->IsLookRight());
        return;
    }
    const Vector3 place = object.Position(), goal = tar->Position();
    const float way = goal.z - place.z;
    if (IsAtDoor(way)) return Stand();
    // In a locked room it turns back and runs; elsewhere it backs up, with its face to the front.
    const bool isLocked = ChapterMgr::IsInLockedRoom();
    const bool isBackingUp = way < 0 && !isLocked;
    // The step is along the member's own axis. Turned to the left, a positive step leads back
    // along the run; backing up, it faces right and the step is negative.
    curMoveSpeed = isBackingUp ? -backMoveSpeed : moveSpeed;
    const float step = curMoveSpeed * Tool::deltaTime;
    if (way != 0) SetRotation(way > 0 || isBackingUp);
    myAnimator->SetFloat("Foward", way == 0 ? 0.f : isBackingUp ? -1.f : 1.f);
    // The last step is cut short so it can't overshoot: with a step of 0.1 and a gap of 0.06 it is
    // put right on the goal.
    if (std::abs(way) > std::abs(step))
        object.MoveOwn({0, 0, step});
    else
        object.SetZ(goal.z);
    // Just the slot draws it sideways and in height, by half the gap each frame: 4, 2, 1. Towards
    // a target it keeps its lane.
    if (tar != moveTar) return;
    const Vector3 now = object.Position();
    object.SetPosition({(now.x + goal.x) / 2, (now.y + goal.y) / 2, now.z});
}

// It grows as the attack of the vehicle with the same number.
int RabbitBase::GetDamage() {
    const PlayerProperty& growth = Data::self->CarPropertys[id];
    const auto base = static_cast<float>(Data::self->RabbitPropertys[id].BaseDamage);
    const auto grown = static_cast<float>(
        PlayerProperty::ByLevel(0, growth.DamageAddWithLevel, growth.DamageAddWithLevel2, level));
    // With base 10, growth 6 and a rate of 1.5, a low level deals 10 + 9 = 19; above
    // levelOfSecondStep the rate covers both, which makes 24.
    const bool isAllRated = level > PlayerProperty::levelOfSecondStep;
    return static_cast<int>(isAllRated ? rateData.attackRate * (base + grown)
                                       : base + rateData.attackRate * grown);
}

void RabbitBase::SetReceiveAttack(int attack, Vector3, bool, HurtType, float, bool) {
    const Data& data = *Data::self;
    // One that hangs below the helicopter has no life yet.
    if (!IsActive() || BeInvincible || data.BeBossComeCamera || isDead || isFly) return;
    const bool isBeginner =
        GameDataSave::GetPassChapterI() <= 0 && data.selectChapterI == 1 && !data.endlessMode;
    // In these cases the hit still shows the bar and the red body, but takes no HP.
    if (!data.isDirectStart && !isBeginner) TakeDamage(attack);
    ShowHpBar(true);
    ShowAll(redBody, true);
    if (data.beFlyModel) CryOut();
    if (curHp > 0) return;
    // Set before SetEnemyTarget, so that the enemies choose again with this member already marked
    // dead.
    isDead = true;
    Data::self->SetEnemyTarget();
    SoundEffectMgr::self->SetPlayEffectAC(deadAudioClip);
    SetActive(deadEffect, true);
    // OnFrame no longer counts the bar's time down for the dead, so it is hidden here.
    if (BiontHp::IsOf(MyHPTF, *this)) MyHPTF->Hide();
    SetState(StateEnum::Death);
}

void RabbitBase::CryOut() {
    // Hits within hurtAcCD of the last cry stay silent. SetInit lifts the block for a new life.
    if (!std::exchange(isCanPlayHurtAC, false)) return;
    SoundEffectMgr::self->SetPlayEffectAC(greatHurtAudio);
    Tool::SetCoroutine(
        *this, [this] { isCanPlayHurtAC = true; }, hurtAcCD);
}

bool RabbitBase::AddHp(int add, const Ref<Object>& effect) {
    // The dead and the unhurt are turned away before any effect is shown. Healing stops at the
    // maximum: 95 + 10 of 100 gives 100.
    if (curHp < 1 || curHp == maxHp) return false;
    curHp = std::min(curHp + add, maxHp);
    if (effect) Data::self->objectPool->SetSpawn(effect, object.Position(), {}, object);
    return true;
}

void RabbitBase::Dead() {
    // The slot is freed before the member goes back, so another can take it.
    if (rabbitBorn) rabbitBorn->rabbit = nullptr;
    rabbitBorn = nullptr;
    RabbitMgr::self->DeSpawnRabbit(*this);
    Data::self->SetEnemyTarget();
}

void RabbitBase::SetFly(const Ref<Object>& target, float speed) {
    if (isDead) return;
    ShowAll(flyNeedHide, false);
    isFly = false;  // it may have been claimed before, and would refuse
    SetState(StateEnum::Fly);
    SetActive(shadowTF, false);
    flySpeed = speed;
    flyTarget = target;
    // Set last: from here on OnFrame stops aiming and SetState takes just the states of IsLast.
    isFly = true;
}

void RabbitBase::SetFlyOver() {
    if (isDead || !isFly) return;
    // isFly must fall before SetState, which would refuse Move. Clearing isStandBy means that one
    // caught on its way in fights at once.
    isFly = isStandBy = false;
    // It may go for a target next, and not to its slot.
    if (moveTar) object.SetY(moveTar->Position().y);
    ShowAll(flyNeedHide, true);
    SetActive(shadowTF, true);
    if (curStateType == StateEnum::Fly) SetState(StateEnum::Move);
}

void RabbitBase::TakeHpBar() {
    // Its own bar is used again; either way it is bound anew with the present HP.
    if (!BiontHp::IsOf(MyHPTF, *this))
        MyHPTF = Data::self->uiPool->SetSpawn(Data::self->BiontHpObj, bodyCenterV3);
    MyHPTF->Get<BiontHp>()->setFatherTF(*this, BloodBarHeight, curHp, HpWarningNum);
}

// The pool may have given the bar to another fighter meanwhile.
void RabbitBase::ShowHpBar(bool shown) {
    if (!BiontHp::IsOf(MyHPTF, *this)) TakeHpBar();
    MyHPTF->Get<BiontHp>()->Hp->SetActive(shown);
    // Each hit starts the time afresh; 0 leaves OnFrame nothing to count.
    mShowHpTm = shown ? showHpTime : 0;
}
