/*
 * Carries the pet from its reset to its choice of attack. OnShow resets it into stand-by and
 * places it; ComeIn starts the entrance, and leaving Come ends the stand-by, after which OnFrame
 * also runs steering, magnet and shield. FindAttackTarget chooses whom to fight, and
 * EnterAttackState weighs distance and angle to choose the next state, turning first through
 * SetRotate where it must move. Requests for a state go through SetState, which finishes the old
 * state before SetAnimParam tells the animator the new one.
 */
#include "player/FollowC.h"

#include "combat/Targets.h"
#include "combat/Tints.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/screens/Image.h"
#include "player/FollowCFlySkill.h"
#include "player/FollowCSkill.h"
#include "player/Gandro.h"
#include "player/Player.h"
#include "ui/float/BiontHp.h"
#include "world/Cage.h"

BIND_ENUM(FollowC::StateEnum, None, Come, Stand, MoveToAttack, Follow, AwayEnemy, MoveToAnotherSide,
          AttackStay, Attack, Hurt, SpecialHurt, SpecialStand, Dead, MoveToPlayer, FlyShoot_In,
          FlyShoot_Ready, FlyShoot_Idle, FlyShoot_Attack, FlyShoot_Hurt, FlyShoot_Try,
          AccelerateReady, Accelerate, FlyShoot_Fly, Rotate, ToSky, Win)
BIND_ENUM(FollowC::SkillPlace, AtHero, AtEdge, InMiddle)
BIND(FollowC, Biont) {
    FIELDS(id, _offestPosV3ByHero, placeAtWin, EnterPosZ, CanAttackDis, FoundMonsterDis,
           LockSceneDis);
    FIELDS(PlaneDeadBom, relifeeffect, deadAudioClip, skillTalkAudio, greatHurtAudio,
           skillAudioClip, reviveAC, hurtAcCD);
    FIELDS(HpWarningNum, BloodBarHeight);
    FIELDS(normalAttack, perShootTime, ShootNumToMissile, shootpoint, followCskill);
    FIELDS(skillEffect, skillPlace, ContrlSkillCanMoveTime);
    FIELDS(ridersMoves, bodies, turnRed, flyEffect, flyEffect2, accelerateEffect, shieldEffect);
    FIELDS(attractR, shieldTmOfRevival, shieldValOfRevival);
    FIELDS(flyShoot, FlyComeInAni, flyChangeAniCloud, flySkill, flyMoveSpeed, flyMoveASpeed);
    FIELDS(buffPoints, disToReduceTm, reduceTmVal, reduceSpeed, maxBuffNum);
    FIELDS(curStateType, existShootBiont, attackTimes, bePlayerInSkill);
    FIELDS(isAttract, isShielding, shieldVal);
    CALL(IsStandBy);
    CALL(SetState);
    CALL(Relife);
    CALL(MissileSkill);
    CALL(DoControlSkill);
    CALL(SetPlayerInSkill);
    CALL(SetAttract);
    CALL(SetFlyControl);
    CALL(SetFlyModel);
    CALL(SetFlySkill);
}

Ref<FollowC> FollowC::self;

void FollowC::OnCreate() {
    self = *this;
    GetAnimator();
    thisRigidbody = Get<Body>();
    gandro = GetInChildren<PlaneGandro>(true);
    // Scaled once, here, and then added to the position each frame; later changes of scale, such
    // as the flip in SetRotate, don't alter it.
    capsuleColliderCenterV3 = GetCapsuleCollider()->centre * object.LocalScale().x;
}

void FollowC::OnShow() {
    // Needed before GetFollowPos below, which without a hero returns the pet's own position.
    player = Data::self->CurPlayer;
    SetInit();
    BeControlMove = beChangeFlyAniOver = false;
    virusBuffs.Clear();
    if (!Data::self->beFlyModel) object.SetPosition(GetFollowPos() + Vector3{0, 0, EnterPosZ});
    SetState(StateEnum::Stand);
}

void FollowC::SetInit() {
    SetPlayerInSkill(false);
    EndControlSkill();
    Data::self->controls.buttons.Release(Hold::PetDeath);
    BeInvincible = isDead = isAttract = false;
    isStandBy = isCanPlayHurtAC = true;
    existShootBiont = nullptr;
    attractTm = 0;
    attackTm = 0;
    // Written directly, because SetState refuses to leave Dead and a revived pet would stay in it.
    curStateType = StateEnum::None;
    curHp = maxHp = Data::self->GetPetProperty().Hp;
    // Worked out before SetHpInit, which places a new bar at this point and also needs maxHp from
    // above.
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    curFlyMoveSpeed = flyMoveSpeed;
    SetHpInit();
    SetCanShoot(false);
    if (turnRed) turnRed->SetTurnInit(0);
    SetActive(accelerateEffect, false);
    SetActive(shieldEffect, false);
}

void FollowC::SetHpInit() {
    if (Data::self->isDirectStart) return;
    // A bar that is still this pet's own is used again; otherwise a fresh one comes from the pool.
    if (!BiontHp::IsOf(MyHPTF, *this))
        MyHPTF = Data::self->uiPool->SetSpawn(Data::self->BiontHpObj, bodyCenterV3);
    BiontHp& bar = *MyHPTF->Get<BiontHp>();
    bar.setFatherTF(*this, BloodBarHeight, maxHp, HpWarningNum);
    bar.HpIma->picture = bar.HpSprite[2];
    MyHPTF->Show();
}

void FollowC::OnHide() {
    // A bar that now belongs to somebody else must not be recycled from here.
    if (BiontHp::IsOf(MyHPTF, *this)) Pool::SetRecycleOrDestroy(*MyHPTF);
    MyHPTF = nullptr;
    if (flyChangeAniCloud) flyChangeAniCloud->object.Destroy();
    // Nobody would give them back any more.
    EndControlSkill();
    Data::self->controls.buttons.Release(Hold::PetDeath);
}

void FollowC::OnFrame() {
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    // Stands before the stand-by test, so touches are reported in stand-by as well.
    if (Data::self->beFlyModel) ReportTouch();
    if (isStandBy) return;
    UpdateFlyTouchMove();
    UpdateAttract();
    UpdateShield();
    if (Data::self->beFlyModel && Data::self->isGameWin) SetCanShoot(false);
    ShowTrail();
}

void FollowC::ShowTrail() {
    const bool left = IsToLeft();
    SetActive(flyEffect, !left);
    SetActive(flyEffect2, left);
}

Vector3 FollowC::GetFollowPos() const {
    // Without a hero it aims at where it already is, and so has nowhere to go.
    if (!player) return object.Position();
    const bool isCheering = Data::self->isGameWin && !Data::self->beFlyModel;
    return player->object.ToWorld(isCheering ? placeAtWin : _offestPosV3ByHero + player->petShift);
}

void FollowC::ComeIn() {
    // A second call during the entrance stops here, and so does one after it, since leaving Come
    // has cleared isStandBy.
    if (!isStandBy || curStateType == StateEnum::Come) return;
    SetBody(true);
    SetState(StateEnum::Come);
    object.SetPosition(GetFollowPos());
}

void FollowC::JoinInCheering() {
    if (!isStandBy) SetState(StateEnum::Follow);
}

bool FollowC::IsToLeft() {
    isToLeft = object.Forward().z < 0;
    return isToLeft;
}

void FollowC::SetState(StateEnum stateEnum) {
    if (curStateType == StateEnum::Dead) return;
    // Comes before the new state is set: it may drop the target, and a following Attack must then
    // not aim at it.
    if (curStateType == StateEnum::Attack) EndAttack();
    // Whatever ends its entrance, from here on its magnet and its shield work.
    if (curStateType == StateEnum::Come) isStandBy = false;
    SetAnimParam(stateEnum);
}

void FollowC::EndAttack() {
    // A point in time, not a countdown: at 12 with a perShootTime of 1.5, the next attack is due
    // from 13.5.
    attackTm = Clock::time + perShootTime;
    // Undoes the tilt that aiming gave it, keeping the side that it faces.
    object.SetEulerAngles({0, IsToLeft() ? 180.f : 0.f, 0});
    // A cage can wait until all who fight are beaten.
    const Data& data = *Data::self;
    const bool isFight = !data.curGroundEnemyBionts.IsEmpty() || !data.curSkyEnemyBionts.IsEmpty();
    if (isFight && existShootBiont && existShootBiont->Get<Cage>()) existShootBiont = nullptr;
}

void FollowC::SetAnimParam(StateEnum stateEnum) {
    // Attack without a target still changes the state, but neither counts towards the missile nor
    // aims.
    if (stateEnum == StateEnum::Attack && existShootBiont) {
        ++attackTimes;
        shootTargetPos = existShootBiont->GetShootTarPos();
        // Aims at half height to soften the tilt: from height 6 at a target at height 2, it looks
        // at height 4. Targets in the sky list don't turn it at all.
        const float half = (shootTargetPos.y + object.Position().y) / 2;
        if (!Data::self->curSkyEnemyBionts.Contains(existShootBiont.Get()))
            object.LookAt({shootTargetPos.x, half, shootTargetPos.z});
    }
    GetAnimator()->SetInteger("StateI", static_cast<int>(stateEnum));
    curStateType = stateEnum;
}

void FollowC::SetRotate(Vector3 targetPos, Action action, bool beTargetPlayer) {
    beRotateTargetPlayer = beTargetPlayer;
    actionAfterRotate = std::move(action);
    Vector3 way = targetPos - object.Position();
    // It flies before the hero: away from him is where he looks.
    if (beTargetPlayer) way = -way;
    // Judged from the side, without x. When the point already lies ahead, no turn is needed and
    // the action runs at once, inside this call.
    if (Dot({0, way.y, way.z}, object.Forward()) > 0) {
        // A copy is called, since the action may ask for another turn and replace
        // actionAfterRotate while it is running.
        if (const Action next = actionAfterRotate) next();
        return;
    }
    object.SetLocalScale({way.z > 0 ? 1.f : -1.f, 1, 1});
    rotateTarget = targetPos;
    SetState(StateEnum::Rotate);
}

void FollowC::FindAttackTarget() {
    // A living target is kept, even if another comes nearer.
    if (bePlayerInSkill || HasTarget()) return;
    // Kind goes before distance: a flying enemy in range is preferred to a nearer one on the
    // ground, and cages come last.
    existShootBiont = Targets::NearestInSky(object, FoundMonsterDis);
    if (!existShootBiont) existShootBiont = Targets::NearestOnGround(object, FoundMonsterDis);
    if (!existShootBiont) existShootBiont = Targets::NearestCage(object, FoundMonsterDis);
}

void FollowC::ResetExistEnemy(const Biont& enemy) {
    if (existShootBiont == &enemy) existShootBiont = nullptr;
}

// Needs a target, which callers must check first. From height 6, a target at height 2 and 4 units
// ahead gives 45 degrees, just within steepest; one behind gives more than 90.
float FollowC::AngleToTarget() {
    const Vector3 way = existShootBiont->object.Position() - object.Position();
    return Angle(Vector3{0, way.y, way.z}, Vector3{0, 0, IsToLeft() ? -1.f : 1.f});
}

bool FollowC::EnterAttackState() {
    if (!HasTarget()) return false;
    const Vector3 own = object.Position(), its = existShootBiont->object.Position();
    // The inner action may run after this method has returned, so it takes the next state by
    // value.
    const auto turnAndThen = [&](StateEnum next) {
        SetRotate(
            its, [this, next] { SetState(next); }, false);
    };
    // Only the distance along z counts here; height is left to the angle test.
    if (std::abs(its.z - own.z) > CanAttackDis) {
        turnAndThen(StateEnum::MoveToAttack);
    } else if (AngleToTarget() <= steepest) {
        // AttackStay isn't asked for again while it lasts, yet the result is still true.
        if (curStateType != StateEnum::AttackStay) SetState(StateEnum::AttackStay);
    } else {
        // Too steep from here: it needs a place farther away, on this side if there is room.
        const float side = own.z > its.z ? 1.f : -1.f;
        // Midway between the distance where the angle is 45 degrees and the limit of range. With
        // CanAttackDis 10, the pet at height 6 and z 18 and the target at height 0 and z 20, side
        // is -1 and place is 20 - (10 + 6) / 2 = 12: 8 units away, at about 37 degrees.
        const float place = its.z + side * (CanAttackDis + own.y - its.y) / 2;
        const bool isRoom = Tool::CheckIsOutOfCamera({own.x, own.y, place}, 0);
        turnAndThen(isRoom ? StateEnum::AwayEnemy : StateEnum::MoveToAnotherSide);
    }
    return true;
}
