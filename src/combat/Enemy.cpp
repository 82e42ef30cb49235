/*
 * Runs the lives of a pooled enemy. OnCreate keeps the model's first pose and the possible attack
 * distances, OnShow sets up a life and enters the enemy in the shared fighter lists, and OnHide
 * takes it out again. In between, OnFrame drops whoever is left behind, runs the effect and attack
 * timers and turns the enemy to its target. Requests for a state pass the checks of SetState, and
 * SetAnimParam then writes them to the animator. An ordinary death takes the same path from
 * GoToDead, which marks the enemy dead before it asks for the state.
 */
#include "combat/Enemy.h"

#include "combat/AnimatorEvent.h"
#include "combat/StepSkill.h"
#include "combat/Tints.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "enemies/DeadLine.h"
#include "enemies/rooms/EnemyCreat.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "player/Player.h"
#include "player/RabbitBase.h"
#include "player/RabbitMgr.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"

BIND_ENUM(EnemyType, 陆地怪, 空中怪, boss)
BIND_ENUM(IdleType, Idle0, Idle1)
BIND_ENUM(Enemy::StateEnum, Non, Idle, Walk, Attack, Skill, Special, Down, Up, Dizzy, FlyAway, Hurt,
          Dead, Enter, LandUp, Born, FlyDown, Land, ShieldMove, ShieldIdle, ShieldBreak,
          ShieldDoublt, MoveAttack, Laugh, Explode, Dash, Roar, Provocation, DownPre, ShowRobotPre,
          Adsorption, BubbleControl, BubbleDown, ComeIdle, MoveToAttack, Back, Combo, YunOnGround,
          JingBao)
BIND_RECORD(AttributeDataConfig) {
    FIELDS(hpBasic, hpAddWithLv, attackBasic, attackAddWithLv, attackType, attackDizzyTime);
}
BIND_RECORD(Enemy::DeadClass) {
    FIELDS(EffectObj, effectAC, EffectCD, effectPointTF, isShakeCamera);
}
BIND(Enemy, Biont) {
    FIELDS(enemyType, _Dead, addRewardObj, myShowHpBar, objInBodys, isFlyEnmey, attributeDataConf);
    FIELDS(DizzyEffect, DeadAudioClip, comeAC, detectionRadius, MoveSpeed, specialMoveSpeed);
    FIELDS(firstWalkI, entersWhenWoken, strikesFliers, tauntsAfterAttack, liesStunned);
    FIELD(defiesWhirlwinds);
    FIELDS(canAttackDisMin, canAttackDisMax);
    FIELDS(space, addforce, shoottarpos, turnRed, frozen, hurtEvent, bodyskin);
    FIELDS(bodyWidth, attacks);
    FIELDS(bubble, lanes, curStateType, canAttackDis);
    FIELDS(attackCD, curAttackI);
    FIELDS(isStandBy, isFaceRight);
}

namespace {
constexpr double hairOfTime = 1e-6;  // sums of frame times miss round numbers by less
constexpr float deepestFall = 20;    // below the hero
}  // namespace

void Enemy::OnCreate() {
    const Ref<Object> model = GetAnimator()->object;
    // Mirroring multiplies these first values and not the current ones, so repeated turns don't
    // build on each other.
    initAnimatorAngle = initAngle = model->LocalEulerAngles();
    initScale = model->LocalScale();
    thisBoxCollider = Get<BoxCollider>();
    myRigidbody = Get<Body>();
    // The absolute value keeps a mirrored object, whose x scale is negative, from turning the
    // centre upside down.
    capsuleColliderCenterV3 = GetCapsuleCollider()->centre * std::abs(object.Scale().x);
    myTFWidth = bodyWidth;
    aniSpeed = myAnimator->speed;
    isMonster7 = false;
    // A step of 0 would never leave the loop below. From 2 to 6 in steps of 2 the keys are 2, 4
    // and 6, each starting at 0 uses.
    if (space < 1) throw Error("the step between attack distances must be at least 1");
    for (int distance = canAttackDisMin; distance <= canAttackDisMax; distance += space)
        attackDiss[distance] = 0;
    SubAwake();
}

void Enemy::OnShow() {
    maxHp = curHp = attributeDataConf.GetHp(Data::self->GetChapterLv());
    curStateType = StateEnum::Non;  // whatever its last life ended in would refuse requests
    bornPoint = object.Position();
    // bornPoint keeps the height from before this lift of half a unit.
    object.SetY(bornPoint.y + 0.5f);
    myRigidbody->isKinematic = false;
    myRigidbody->useGravity = true;
    if (thisBoxCollider) thisBoxCollider->SetOn(true);
    thisCapsuleCollider->SetOn(true);
    myAnimator->object.SetLocalEulerAngles(initAngle);
    // The order matters: the target decides the facing, the facing decides the mirroring, and
    // mirroring also puts the figure into the lane just chosen. Lanes are counted before Register,
    // so the enemy doesn't count itself.
    SetAttackTarget();
    ChooseAttackDistance();
    ChooseLane();
    FaceTarget();
    MirrorModel();
    BeTrackered = isDead = isHaveDeadLine = BeInvincible = false;
    if (turnRed) turnRed->SetTurnInit(1);
    if (frozen) frozen->SetTurnInit(1);
    curDebuffType = HurtType::NON;
    myShowHpBar.OnInit(*this, maxHp);
    for (const Ref<Object>& carried : objInBodys) SetActive(carried, false);
    curWalkI = firstWalkI;
    SetActive(shadowTF, true);
    SubOnEnable();
    Register();
    // Besides the first attack this sets attackCD, so no cooldown is carried over from the last
    // life.
    GetAttackI();
    object.SetLocalScale(Vector3::one);
    inBubble = false;
    SetActive(bubble, false);
    SoundEffectMgr::self->SetPlayEffectAC(comeAC);
}

void Enemy::Register() {
    LiveList<Biont>& list =
        isFlyEnmey ? Data::self->curSkyEnemyBionts : Data::self->curGroundEnemyBionts;
    // An enemy already listed must not raise the count again. isRegistered tells OnHide that there
    // is an entry and a count to take back.
    if (list.Contains(this)) return;
    list.Add(*this);
    isRegistered = true;
    if (!isBoss) Data::self->curAttakEnemyNum += 1;
}

void Enemy::OnHide() {
    // Without this, hiding an enemy that never registered, or one already taken out, would lower
    // the count too far.
    if (!isRegistered) return;
    isRegistered = false;
    // Set before the effects end, so that FinishBuff doesn't ask for Idle on the way out. It then
    // leaves the dizzy effect alone too, which is why that is hidden separately below.
    isDead = true;
    EndHurtEffects();
    SetActive(shadowTF, false);
    SetActive(DizzyEffect, false);
    myShowHpBar.SetDispose();
    if (!isBoss) Data::self->curAttakEnemyNum -= 1;
    // A bubble may have moved it to the other list.
    Data::self->curSkyEnemyBionts.Remove(this);
    Data::self->curGroundEnemyBionts.Remove(this);
    if (parentCreate) parentCreate->RemoveBiontCreated(*this);
    if (enemyType != EnemyType::boss) ChapterMgr::self->SetEnemyComboNum();
    SubDisable();
    // A tween still running could go on moving the object after it has left the fight.
    moveTween.Stop();
    moveTween = {};
}

void Enemy::OnFrame() {
    if (IsLeftBehind() || Data::self->isGameWin) {
        Leave();
        return;
    }
    curAnimatorStateInfo = myAnimator->State();
    // Refreshed before the fall check, since a death may spawn its effects here.
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    const Ref<Player> hero = Data::self->CurPlayer;
    // Below a hero whom a pad flings up, and who has no weight meanwhile, nobody has fallen.
    const bool hasFallen = !isBoss && hero && hero->thisRigidbody->useGravity &&
                           object.Position().y < hero->object.Position().y - deepestFall;
    // With the hero at height 0, an enemy at -20 lives on and one at -20.5 dies.
    if (hasFallen) GoToDead();
    myShowHpBar.UpdateBloodBar();
    // A buff of 3 seconds begun at 10 also ends when the clock reads 12.9999995, instead of one
    // frame later.
    if (isBuffing && Clock::time - buffStartTime >= buffTime - hairOfTime) FinishBuff();
    // Counts down until it first drops below 0 and then stays there until the next attack is
    // drawn.
    if (attackCD >= 0) attackCD -= Clock::deltaTime;
    TurnToTarget();
    SubUpdate();
}

// Outside room fights, and in those that move along, the hero simply drives past enemies.
bool Enemy::IsLeftBehind() const {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (isDead || isBoss || !hero) return false;
    return !ChapterMgr::IsInLockedRoom() && object.Position().z < hero->object.Position().z &&
           !GetBeInCamera();
}

// Out of play, though nobody has beaten it. Where it is seen it leaves as the beaten do.
void Enemy::Leave() {
    // Leaving plays just the first of the death effects and, unlike EnterDead, asks for no coins.
    if (!isDead && !_Dead.IsEmpty() && _Dead[0].EffectObj && GetBeInCamera())
        Data::self->objectPool->SetSpawn(_Dead[0].EffectObj, bodyCenterV3);
    // Frozen, it would not end what it has begun, such as the sound of its steps.
    FinishBuff();
    object.Hide();
}

void Enemy::SetState(StateEnum state) {
    if (state != StateEnum::Dead && isDead) return;
    if (curStateType == StateEnum::Attack) {
        // Any request made during an attack draws the next one, even when the stand-by check below
        // then refuses it. It has to happen before SetAnimParam, which hands curAttackI to the
        // animator.
        GetAttackI();
    } else if (curStateType == StateEnum::Dizzy) {
        // A dizzy enemy ignores hurts, knocks and attacks until FinishBuff asks for Idle or it
        // dies.
        const bool isAccepted =
            state == StateEnum::Idle || state == StateEnum::Dizzy || state == StateEnum::Dead;
        if (!isAccepted) return;
    }
    // Death alone gets through a hold. Whoever ends a hold must clear isStandBy before asking for
    // another state.
    if (state != StateEnum::Dead && isStandBy) return;
    // Whatever gets a sleeper going wakes it, or nothing could ever hurt it.
    if (state != StateEnum::ComeIdle) SetAwake(true);
    SetAnimParam(state);
}

void Enemy::SetAnimParam(StateEnum stateEnum) {
    Animator& animator = *myAnimator;
    switch (stateEnum) {
        case StateEnum::Walk:
            animator.SetInteger("WalkI", curWalkI);
            animator.SetInteger("WalkStepI", 0);
            break;
        case StateEnum::Attack:
            animator.SetInteger("AttackI", curAttackI);
            animator.SetInteger("AttackStepI", 0);
            break;
        case StateEnum::ComeIdle:
            animator.SetInteger("IdleI", comeIdleI);
            break;
        case StateEnum::Dead:
            // Drops the coins and may spawn a dead line, so Dead must be asked for once in a life.
            // SetState doesn't refuse a second request; the isDead check in GoToDead prevents it.
            EnterDead();
            animator.SetInteger("DeadI", curDeadI);
            break;
        default:
            break;
    }
    // Comes after the indices above, so that the animator finds the right walk, attack, pose or
    // death when StateI moves it on.
    animator.SetInteger("StateI", static_cast<int>(stateEnum));
    curStateType = stateEnum;
}

void Enemy::SpawnInit(bool isComeIdle, IdleType idleType) {
    // ComeIdle is the one request for which SetState doesn't wake the enemy, so a sleeper stays
    // asleep.
    mIsAwake = !isComeIdle;
    if (isComeIdle) {
        comeIdleI = static_cast<int>(idleType);
        SetState(StateEnum::ComeIdle);
    } else {
        SetComeState();
    }
}

void Enemy::SetComeState() {
    ComeInWith("Idle", StateEnum::Idle);
}

void Enemy::ComeInWith(const std::string& animatorState, StateEnum state) {
    // Goes round SetState: no check can refuse it, and StateI keeps its old value. The two
    // arguments must mean the same state, or later checks of curStateType would judge by the wrong
    // one.
    myAnimator->Play(animatorState);
    curStateType = state;
}

int Enemy::GetDamage() {
    // With attackBasic 10 and attackAddWithLv 4, level 5 gives 30.
    return attributeDataConf.GetAttack(Data::self->GetChapterLv());
}

bool Enemy::GetIsCanUpdate() {
    // curStateType changes with the request, while the animator may still be in the state before,
    // so both have to agree. For curAttackI 2 the animator must be in "Attack2".
    return curStateType == StateEnum::Attack &&
           myAnimator->State().IsName("Attack" + std::to_string(curAttackI));
}

Vector3 Enemy::GetShootTarPos() {
    return shoottarpos ? shoottarpos->Position() : object.Position() + GetCapsuleCollider()->centre;
}

void Enemy::GetAttackI() {
    // An enemy without attacks keeps its index and cooldown as they are.
    if (attacks.IsEmpty()) return;
    curAttackI = Random::game.Below(0, attacks.Count());
    attackCD = attacks[curAttackI]->skillCd;
}

// The way along the run to the fighter's near edge.
float Enemy::GapTo(const Biont& fighter) const {
    const float own = object.Position().z, its = fighter.object.Position().z;
    // From 0 to a fighter at 10 with width 2 the edge is 8 and the gap 8. An enemy inside that
    // width, at 9, gets 1, because the result is never negative.
    const float edge = its > own ? its - fighter.myTFWidth : its + fighter.myTFWidth;
    return std::abs(edge - own);
}

bool Enemy::MayAttackFlying() const {
    return strikesFliers || enemyType == EnemyType::空中怪;
}

// Fills two targets: moveTargetObj is the nearest fighter and attackTargetObj the same one, unless
// a flier takes its place. With the hero at gap 10, then a flying rabbit at 6 and a walking one at
// 4, an enemy that may strike fliers walks towards the 4 and attacks the 6.
void Enemy::SetAttackTarget() {
    // Cleared first, so that the early return leaves no target from before.
    attackTargetObj = moveTargetObj = nullptr;
    const Ref<Player> hero = Data::self->CurPlayer;
    // Without a living hero nobody is nearer than he would be.
    if (!hero || hero->isDead) return;
    Ref<Biont> nearest = hero, flying;
    float best = GapTo(*hero);
    const bool isFreedom = ChapterMgr::self->CurEnemyCreatType == EnemyCreatType::Freedom;
    if (RabbitMgr::self) {
        for (Ref<RabbitBase> rabbit : RabbitMgr::self->rabbitList) {
            if (rabbit->isDead) continue;
            // In Freedom a rabbit further along +z than the enemy is passed over; the hero is not
            // held to this.
            if (isFreedom && rabbit->object.Position().z > object.Position().z) continue;
            const float gap = GapTo(*rabbit);
            // Beside one who stands outside the picture a wolf would wait for ever.
            if (gap >= best || !rabbit->GetBeInCamera()) continue;
            best = gap;
            nearest = rabbit;
            if (MayAttackFlying() && rabbit->isSky) flying = rabbit;
        }
    }
    attackTargetObj = flying ? flying : nearest;
    moveTargetObj = nearest;
}

bool Enemy::CheckAttackTargetInRect() {
    SetAttackTarget();
    // Nobody strikes from outside the picture, where nothing could hit him.
    if (!moveTargetObj || !GetBeInCamera()) return false;
    const float gap = std::abs(object.Position().z - moveTargetObj->object.Position().z);
    const float width = moveTargetObj->myTFWidth;
    // Reach is measured from the target's edge. With width 1 and canAttackDis 3, a gap of 3.5 is
    // in reach and one of 4 is not; within the width itself it is always in reach.
    return width >= gap || std::abs(gap - width) < canAttackDis;
}

// Enemies of a kind spread: each takes the distance that the living ones use least. The counts add
// up over all lives of a pooled enemy.
void Enemy::ChooseAttackDistance() {
    sameTypeEnmey.Clear();
    if (isBoss) {
        canAttackDis = static_cast<float>(canAttackDisMin);
        return;
    }
    for (const Ref<Enemy>& other : Data::self->GetEnemyByType(biontType)) {
        sameTypeEnmey.Add(other);
        const auto used = attackDiss.find(static_cast<int>(other->canAttackDis));
        if (used != attackDiss.end()) ++used->second;
    }
    // The map is sorted and the first of equals wins, so the shorter distance is taken: uses of 3,
    // 1 and 1 for 2, 4 and 6 give 4.
    const auto least = std::min_element(attackDiss.begin(), attackDiss.end(),
                                        [](auto& a, auto& b) { return a.second < b.second; });
    // The map is empty when the minimum lies above the maximum; the huge distance then puts any
    // target in reach.
    const int distance = least == attackDiss.end() ? std::numeric_limits<int>::max() : least->first;
    canAttackDis = static_cast<float>(distance);
}

// The living share the road, or a pack would look like one. Only the figure stands aside: whom a
// blow or a shot meets goes by the run alone.
void Enemy::ChooseLane() {
    int fewest = std::numeric_limits<int>::max();
    for (const float each : lanes) {
        int others = 0;
        for (const Ref<Biont>& other : Data::self->curGroundEnemyBionts) {
            const Ref<Enemy> enemy = other->Get<Enemy>();
            // Exact comparison works because lane is copied unchanged from such a list. Other
            // kinds on the ground count as well when their lane has the same value.
            others += enemy && enemy->lane == each;
        }
        // On a tie the earlier lane stays: with 2, 1 and 1 enemies in three lanes, the second is
        // chosen. An empty list leaves lane as it was.
        if (others >= fewest) continue;
        fewest = others;
        lane = each;
    }
}

void Enemy::StandInLane(bool faceRight) {
    const Vector3 place = myAnimator->object.LocalPosition();
    // The model turns with its body, so the sign changes with the facing to keep it on the same
    // side of the road. Lane 1.5 becomes -1.5 at a yaw of 180, which is 1.5 again in the world.
    myAnimator->object.SetLocalPosition({faceRight ? lane : -lane, place.y, place.z});
}

bool Enemy::IsFaceRight() {
    // More than a question: it also brings isFaceRight in line with the real rotation.
    return isFaceRight = Dot(object.Forward(), Vector3::forward) > 0;
}

// A hero who has just fallen is nobody's target, but may be revived in a moment.
void Enemy::FaceTarget() {
    const Ref<Biont> hero = Data::self->CurPlayer;
    const Ref<Biont> faced = moveTargetObj ? Ref<Biont>(moveTargetObj) : hero;
    if (isBoss)
        object.SetEulerAngles({0, 180, 0});
    else if (faced)
        object.SetRotation(
            Quaternion::LookRotation({0, 0, faced->object.Position().z - object.Position().z}));
}

// A model is built to be seen from one side; facing the other way it is mirrored.
void Enemy::MirrorModel() {
    Object& model = myAnimator->object;
    const float side = IsFaceRight() ? 1.f : -1.f;
    if (isMonster7)
        model.SetLocalEulerAngles(initAngle * Vector3{1, side, 1});
    else
        model.SetLocalScale(initScale * Vector3{side, 1, 1});
    StandInLane(isFaceRight);
}

void Enemy::TurnTo(bool faceRight) {
    object.SetEulerAngles({0, faceRight ? 0.f : 180.f, 0});
    myAnimator->object.SetLocalScale(initScale * Vector3{faceRight ? 1.f : -1.f, 1, 1});
    StandInLane(faceRight);
}

void Enemy::TurnToTarget() {
    if (!ChapterMgr::IsInLockedRoom() || isDead || !moveTargetObj) return;
    // A target at exactly the same z counts as being on the left.
    const bool isTargetRight = moveTargetObj->object.Position().z - object.Position().z > 0;
    if (isTargetRight != IsFaceRight()) TurnTo(isTargetRight);
}

void Enemy::SetFace(bool faceRight) {
    isFaceRight = faceRight;
    TurnTo(!faceRight);
}

void Enemy::GoToDead() {
    if (isDead) return;
    // Set before FinishBuff, which would otherwise send a dizzy enemy to Idle first. SetState
    // still lets Dead through.
    isDead = true;
    // A frozen or immobilized enemy has its animator switched off; this switches it on again, so
    // that the death can play.
    FinishBuff();
    // Without a line to be carried along it dies where it stands.
    isHaveDeadLine = isHaveDeadLine && !Data::self->deadLines.IsEmpty();
    curDeadI = isHaveDeadLine ? 1 : 0;
    SetState(StateEnum::Dead);
}

void Enemy::EnterDead() {
    isStandBy = false;
    myShowHpBar.SetDispose();
    SetSpawnCoin();
    SetActive(shadowTF, false);
    if (isHaveDeadLine) {
        const List<Ref<Object>>& lines = Data::self->deadLines;
        const Ref<Object> line = Data::self->objectPool->SetSpawn(
            lines[Random::game.Below(0, lines.Count())], object.Position());
        // From here the line moves the body, so each template in deadLines needs a DeadLine
        // component.
        line->Get<DeadLine>()->SetDeadMove(*this);
    }
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
}

void Enemy::SetSpawnCoin() {
    addRewardObj.SetAddRewardObj(object);
}

Sequence Enemy::StartDead() {
    co_await ShowDeadEffects();
    // Its line hides it at the end of the way.
    if (!isHaveDeadLine) object.Hide();
}

Sequence Enemy::ShowDeadEffects() {
    for (const DeadClass& death : _Dead) {
        const Vector3 place = death.effectPointTF ? death.effectPointTF->Position() : bodyCenterV3;
        if (death.EffectObj) Data::self->objectPool->SetSpawn(death.EffectObj, place);
        SoundEffectMgr::self->SetPlayEffectAC(death.effectAC);
        if (death.isShakeCamera && CameraMgr::self)
            CameraMgr::self->shakeScreen(ShakeType::shakeType1);
        // The wait follows its own effect: with 0.5 and 1 the second effect starts at 0.5 seconds
        // and the sequence ends at 1.5.
        co_await Seconds(death.EffectCD);
    }
}
