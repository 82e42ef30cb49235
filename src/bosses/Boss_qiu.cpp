/*
 * Runs a boss that hops in, hovers at a fixed place and attacks from there in rotation. The three
 * jump states repeat until jumpTimes is used up, then the show states lift it and bring it down,
 * and Land starts the fight. From then on Idle waits out attackCD, hands over to an attack, and
 * gets control back directly or by way of Laugh. The charge is a chain of four states of its own:
 * down, forward, back and up. The states work on shared fields of the boss, above all
 * modelStayPosition, which Land must set before Idle or the charge can use it.
 */
#include "bosses/Boss_qiu.h"

#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "player/Player.h"
#include "player/RabbitBase.h"
#include "ui/UiMgr.h"
#include "ui/float/UIDebuff.h"
#include "ui/hud/RoleFaceAni.h"
#include "world/CameraMgr.h"

BIND(Boss_qiu, WalkingBoss) {
    FIELDS(attack1LastTime, modelPositionY, modelPosotionZScale, modelEulerAngles);
    FIELDS(jumpHeight, jumpTime, downTime, moveDis, lastJumpHeight);
    FIELDS(attackDownTime, attackUpTime, attackMoveSpeed, attackMoveDis, attackBackSpeed);
    FIELDS(attackGunDamage, attackGunDamageAddWithLevel, attackGunHurtType, attackGunYuJing);
    FIELDS(zhuangjiEffect, zhuangjiEffectHeight, gunForwardEffect, gunBackEffect);
}
BIND(Boss_qiu_hitPlayerCheck, Component) {}
BIND(Boss_qiu_jump_start, EnemyState) {}
BIND(Boss_qiu_jump, EnemyState) {}
BIND(Boss_qiu_jump_end, EnemyState) {
    FIELD(tanTiaoAC);
}
BIND(Boss_qiu_ShowStart, EnemyState) {}
BIND(Boss_qiu_show, EnemyState) {
    FIELDS(houAC, houTime);
}
BIND(Boss_qiu_Idle, EnemyState) {}
BIND(Boss_qiu_Jingbao, EnemyState) {}
BIND(Boss_qiu_Attack, EnemyAttackNormal) {}
BIND(Boss_qiu_laugh, EnemyState) {
    FIELDS(laughAC, laughTime);
}
BIND(Boss_qiu_Dizzy, EnemyState) {}
BIND(Boss_qiu_moveAttackStart, EnemyState) {}
BIND(Boss_qiu_moveAttackGO, EnemyState) {}
BIND(Boss_qiu_moveAttackBack, EnemyState) {}
BIND(Boss_qiu_moveAttackEnd, EnemyState) {}

namespace {
constexpr int hops = 3;
constexpr float timeOfView = 0.5f, timeToFirstArena = 0.6f;
constexpr float arenaDepth = 24;  // so far that the hero stays in the picture, which stands still
constexpr float timeOfCheer = 3;
constexpr float markBeforeCharge = 1;  // seconds

Ref<Player> Hero() {
    return Data::self->CurPlayer;
}
}  // namespace

void Boss_qiu::SubOnEnable() {
    WalkingBoss::SubOnEnable();
    myRigidbody->useGravity = false;  // it hovers
    attackCD = attack1LastTimeTimer = 0;
    // GetAttackI adds one before it picks, so -1 makes attack 0 the first.
    curAttackI = -1;
    isHitPlayer = false;
    jumpTimes = hops;
    HideCharge();
    CameraMgr::self->SetCameraMove(false, CameraSetDeepth, CameraSetHeigh, CameraSetWide,
                                   timeOfView);
    // The hold starts 0.1 s after the 0.5 s given to the camera move, and it takes the boss's
    // position at that later moment.
    Tool::SetCoroutine(
        *this, [this] { HoldView(0.5f); }, timeToFirstArena);
}

void Boss_qiu::SetComeState() {
    // A repeated call during the entrance must not set the trigger again, or a stale one could
    // start another hop.
    if (curStateType == StateEnum::Enter) return;
    SetState(StateEnum::Enter);
    myAnimator->SetTrigger("Enter");
}

void Boss_qiu::SubDisable() {
    HideCharge();
}

void Boss_qiu::setDead() {
    HideCharge();
    WalkingBoss::setDead();
}

bool Boss_qiu::GetIsCanBeAdsorption(Ref<Tornado> newTornado) {
    const bool isCaught = Enemy::GetIsCanBeAdsorption(newTornado);
    // Being caught can break off a charge halfway, where the charge states don't get to hide their
    // own effects.
    if (isCaught) HideCharge();
    return isCaught;
}

void Boss_qiu::SubUpdate() {
    if (attack1LastTimeTimer > 0) attack1LastTimeTimer -= Clock::deltaTime;
}

// Goes round the list: with four attacks the index runs 0, 1, 2, 3 and back to 0. An empty list
// leaves index and cooldown alone and avoids a modulo by zero.
void Boss_qiu::GetAttackI() {
    if (attacks.IsEmpty()) return;
    curAttackI = (curAttackI + 1) % attacks.Count();
    attackCD = attacks[curAttackI]->skillCd;
}

void Boss_qiu::SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                                float debuffTm, bool isSetDeadLine) {
    // Tested before anything is stored, so a rejected hit neither changes burn nor starts an
    // effect.
    if (attack <= 0 || curHp <= 0 || BeInvincible) return;
    // Must be set before SetHurtTypeBuff, whose delayed hit reads this field when its second is
    // over.
    if (hurtType == HurtType::Burn) burn = attack;
    SetHurtTypeBuff(hurtType, force, debuffTm);
    WalkingBoss::SetReceiveAttack(attack, force, isCrit, hurtType, debuffTm, isSetDeadLine);
}

// It is never stunned, frozen or thrown; a fire burns it once more.
void Boss_qiu::SetHurtTypeBuff(HurtType hurtType, Vector3, float) {
    if (IsDeafToEffects()) return;
    if (hurtType != HurtType::Burn && hurtType != HurtType::Red) return;
    SetTurnRed();
    // Red marks the follow-up hit. It turns the boss red but schedules nothing, which ends the
    // chain: a burn of 30 passes on 30 now and 30 once more after a second.
    if (hurtType == HurtType::Red) return;
    const auto burnOnce = [this] {
        UIDebuff::SetUIDebuff(object, UIDebuff::DebuffType::灼烧, burn, 0);
        SetReceiveAttack(burn, Vector3::zero, false, HurtType::Red, 0, false);
    };
    Tool::SetCoroutine(*this, burnOnce, 1);
}

// The way down, the run, the way back and the rise all count as Attack, so this holds for the
// whole charge and not just for the run.
bool Boss_qiu::IsCharging() const {
    return curStateType == StateEnum::Attack && curAttackI == charge;
}

void Boss_qiu::Ram(Biont& victim) const {
    const float level = static_cast<float>(Data::self->GetChapterLv());
    // The sum is cut to a whole number below: 20 plus 2.5 for each of 3 levels is 27.5 and hits
    // for 27.
    const float damage = attackGunDamage + attackGunDamageAddWithLevel * level;
    victim.SetReceiveAttack(static_cast<int>(damage), Vector3::zero, false, attackGunHurtType, 0,
                            false);
}

void Boss_qiu::ShowAttackGunYuJing() {
    // The mark is centred on the run: with an attackMoveDis of 20 it lies 10 from the resting
    // place, on the side the boss faces. It takes its height from the hero, as the boss itself
    // hovers above the road.
    const float way = IsFaceRight() ? attackMoveDis : -attackMoveDis;
    const Vector3 place{modelStayPosition.x, Hero()->object.Position().y + 0.5f,
                        modelStayPosition.z + way / 2};
    YuJing = Data::self->objectPool->SetSpawn(attackGunYuJing, place);
}

void Boss_qiu::HideAttackGunYuJing() {
    if (YuJing) YuJing->Hide();
    // Forgetting the mark lets HideCharge call this at any time; a second call does nothing.
    YuJing = nullptr;
}

void Boss_qiu::ShowZhuangjiEffect() {
    const Vector3 hero = Hero()->object.Position();
    // Height and depth are halfway between the two, but x is the hero's own. With the hero at
    // height 0, the boss at 2 and an effect height of 5, it appears at 6.
    const Vector3 between = (hero + object.Position()) / 2;
    zhuangji = Data::self->objectPool->SetSpawn(
        zhuangjiEffect, {hero.x, between.y + zhuangjiEffectHeight, between.z});
}

void Boss_qiu::HideZhuangjiEffect() {
    if (zhuangji) Pool::SetRecycleOrDestroy(*zhuangji);
    zhuangji = nullptr;
}

// Called on enabling, disabling, death and capture, so that no effect outlives a charge that
// didn't reach its end.
void Boss_qiu::HideCharge() {
    HideZhuangjiEffect();
    HideAttackGunYuJing();
    SetActive(gunForwardEffect, false);
    SetActive(gunBackEffect, false);
}

// The hero's height stands in for the ground, so the shadow keeps its level while the ball rises
// and falls. Whatever moves the ball has to call this afterwards.
void Boss_qiu::ShadowCheck() {
    if (!shadowTF || !shadowTF->IsActive() || !Hero()) return;
    const Vector3 place = object.Position();
    shadowTF->SetPosition({place.x, Hero()->object.Position().y + 1, place.z});
}

// Needs a hero, which the caller checks. The boss must be in place before modelStayPosition is
// taken and before CloseArena, which measures from where it stands. With a view of 30 and a share
// of 0.5 it lands 15 ahead of the hero; a share of zero or less counts as 1.
void Boss_qiu::Land() {
    const float share = modelPosotionZScale > 0 ? modelPosotionZScale : 1;
    const Vector3 ahead{0, modelPositionY, CameraMgr::self->TheCameraZArea * share};
    object.SetPosition(Hero()->object.Position() + ahead);
    myAnimator->object.SetLocalEulerAngles(modelEulerAngles);
    ShadowCheck();
    modelStayPosition = object.Position();
    EndArrival();
    CloseArena(arenaDepth);
    CloseRoadBeforeIt();
    // The laugh state plays its voice for 2 alone, so this first laugh is silent.
    myAnimator->SetInteger("LaughI", 0);
    SetState(StateEnum::Laugh);
    if (UiMgr::self) UiMgr::self->SetPlayerFace(FaceEnum::振奋, timeOfCheer);
}

void Boss_qiu_hitPlayerCheck::OnTriggerEnter(Object& other) {
    if (!qiu) return;
    // The hero is merely noted here and is hurt when the run ends, whereas a helper is rammed on
    // contact and doesn't stop the run.
    if (other.Get<Player>()) qiu->isHitPlayer = true;
    const Ref<RabbitBase> helper = other.Get<RabbitBase>();
    if (helper && qiu->IsCharging()) qiu->Ram(*helper);
}

void Boss_qiu_hitPlayerCheck::OnTriggerExit(Object& other) {
    if (qiu && other.Get<Player>()) qiu->isHitPlayer = false;
}

void BallState::Travel(Vector3 speed) {
    target->object.MoveOwn(speed * Clock::deltaTime);
    Own().ShadowCheck();
}

void Boss_qiu_jump_start::OnEnter() {
    BallState::OnEnter();
    const Boss_qiu& ball = Own();
    // Twice the average speed of the rise, which is the speed at which Boss_qiu_jump begins.
    jumpSpeed = 2 * ball.jumpHeight / ball.jumpTime;
    moveSpeed = ball.moveDis / (ball.jumpTime + ball.downTime);
}

void Boss_qiu_jump_start::OnStep() {
    const float t = clip.normalizedTime;
    // Lift eases from 2 * jumpSpeed to jumpSpeed while the forward speed grows from 0 to full, so
    // the next state takes over without a jerk. For a height of 4 in 0.5 s the lift goes from 32
    // to 16, and the jump starts at 16.
    if (t < 1) Travel({0, 2 * jumpSpeed * (0.5f + 0.5f * (1 - t)), moveSpeed * t});
}

void Boss_qiu_jump_start::OnClipEnd() {
    animator->SetBool("toJumpLoop", true);
}

void Boss_qiu_jump::OnEnter() {
    BallState::OnEnter();
    const Boss_qiu& ball = Own();
    // Both flags are left over from the steps before; uncleared, they would rush the animator
    // through this hop.
    animator->SetBool("toJumpEnd", false);
    animator->SetBool("toJumpLoop", false);
    jumpEndTime = Clock::time + ball.jumpTime;
    downEndTime = jumpEndTime + ball.downTime;
    jumpSpeed = ball.jumpHeight / ball.jumpTime;
    downSpeed = 0;
    moveSpeed = ball.moveDis / (ball.jumpTime + ball.downTime);
}

void Boss_qiu_jump::OnStep() {
    const Boss_qiu& ball = Own();
    const float ground = Hero() ? Hero()->object.Position().y : 0;
    const float height = ball.object.Position().y - ground;
    const float untilTop = static_cast<float>(jumpEndTime - Clock::time);
    if (untilTop > 0) {
        // The speed falls evenly to zero at the top, so its average is jumpSpeed: a height of 4 in
        // 0.5 s starts at 16, averages 8 and rises 4.
        Travel({0, 2 * jumpSpeed * untilTop / ball.jumpTime, moveSpeed});
    } else if (Clock::time <= downEndTime || height > 0.5f) {
        // Taken once, in the first falling frame, from the height really reached. untilTop is
        // negative by now, which turns the movement downwards and makes it faster with time.
        if (downSpeed <= 0.1f) downSpeed = height / ball.downTime;
        Travel({0, 2 * downSpeed * untilTop / ball.downTime, moveSpeed});
        // 0.4 is under the 0.5 tested above, so a ball put back here can still end its hop once
        // downEndTime has passed.
        if (target->object.Position().y < ground) target->object.SetY(ground + 0.4f);
    } else {
        animator->SetBool("toJumpEnd", true);
    }
}

void Boss_qiu_jump_end::OnEnter() {
    BallState::OnEnter();
    jumpTimeChanged = false;
    SoundEffectMgr::self->SetPlayEffectAC(tanTiaoAC);
}

void Boss_qiu_jump_end::OnClipEnd() {
    // The exchange counts a landing once, even if the clip's end is reported again. Starting from
    // 3, the first two landings leave 2 and 1 and ask for another hop; the third leaves 0 and goes
    // on to the show.
    if (!std::exchange(jumpTimeChanged, true))
        animator->SetTrigger(--Own().jumpTimes < 1 ? "ShowStart" : "Enter");
}

void Boss_qiu_ShowStart::OnStep() {
    // The leap fills half of the clip, hence the 0.5 below: a height of 10 in a clip of 2 s means
    // 10 a second for one second.
    if (clip.normalizedTime >= 0.4f && clip.normalizedTime < 0.9f)
        Travel({0, Own().lastJumpHeight / (0.5f * clip.length), 0});
}

void Boss_qiu_show::OnEnter() {
    BallState::OnEnter();
    isPlayingHouAC = false;
    // The same height that Land uses, so that its final placing shows no drop. The descent is
    // spread over the first houTime share of the clip, and the roar follows.
    const float home = (Hero() ? Hero()->object.Position().y : 0) + Own().modelPositionY;
    downSpeed = (target->object.Position().y - home) / (houTime * clip.length);
}

void Boss_qiu_show::OnStep() {
    if (clip.normalizedTime < houTime)
        Travel({0, -downSpeed, 0});
    else if (!std::exchange(isPlayingHouAC, true))
        SoundEffectMgr::self->SetPlayEffectAC(houAC);
}

void Boss_qiu_show::OnClipEnd() {
    if (Hero()) Own().Land();
}

void Boss_qiu_Idle::OnEnter() {
    BallState::OnEnter();
    toAttack3 = hasShowYuJing = false;
}

// A whirlwind may have carried it off, even out of the picture.
bool Boss_qiu_Idle::FlyHome() {
    Object& ball = target->object;
    const Vector3 home = Own().modelStayPosition;
    // No attack starts before the boss is exactly at home. The frame in which it arrives still
    // returns false.
    if (ball.Position() == home) return true;
    const float step = Own().attackBackSpeed * Clock::deltaTime;
    ball.SetPosition(MoveTowards(ball.Position(), home, step));
    Own().ShadowCheck();
    return false;
}

void Boss_qiu_Idle::OnStep() {
    if (!FlyHome()) return;
    const bool isCharge = target->curAttackI == Boss_qiu::charge;
    // With a cooldown of 3 the mark appears after 2 s, or later if the boss is still flying home.
    // The flag keeps it to one mark for each stay in this state.
    if (isCharge && target->attackCD <= markBeforeCharge && !std::exchange(hasShowYuJing, true))
        Own().ShowAttackGunYuJing();
    if (target->attackCD > 0) return;
    if (target->curAttackI == 2) {
        // Attack 2 is announced first; the warning state leads on to Attack by itself.
        target->SetState(JingBao);
    } else if (!isCharge) {
        target->SetState(Attack);
    } else if (!std::exchange(toAttack3, true)) {
        animator->SetTrigger("attack3");
        target->SetState(Attack);
    }
}

void Boss_qiu_Attack::OnEnter() {
    StateOf::OnEnter();
    if (target->curAttackI == 0) Own().attack1LastTimeTimer = Own().attack1LastTime;
}

void Boss_qiu_Attack::OnStep() {
    FollowSkillSpeed();
    if (attack->object.IsActive()) return;
    // The animator has followed the skill's speed, and the states after this one need the normal
    // one.
    animator->speed = 1;
    if (target->curAttackI == 0) {
        // The first attack waits for its skill and its timer both, and skips the laugh.
        if (Own().attack1LastTimeTimer <= 0) target->SetState(Idle);
    } else {
        animator->SetInteger("LaughI", target->curAttackI);
        target->SetState(Laugh);
    }
}

void Boss_qiu_laugh::OnEnter() {
    EnemyState::OnEnter();
    isPlayingLaugh = false;
}

void Boss_qiu_laugh::OnStep() {
    if (animator->GetInteger("LaughI") != 2 || clip.normalizedTime < laughTime) return;
    if (!std::exchange(isPlayingLaugh, true)) SoundEffectMgr::self->SetPlayEffectAC(laughAC);
}

void Boss_qiu_moveAttackStart::OnEnter() {
    BallState::OnEnter();
    const Boss_qiu& ball = Own();
    downEndTime = Clock::time + ball.attackDownTime;
    const float ground = Hero() ? Hero()->object.Position().y : 0;
    // Counts on starting from modelStayPosition, which Idle has made sure of. From 3 above the
    // ground in 0.5 s it sinks at 6 a second.
    downSpeed = std::abs(ball.modelStayPosition.y - ground) / ball.attackDownTime;
    skill = ball.attacks[ball.curAttackI];
    if (skill) skill->object.Show();
}

void Boss_qiu_moveAttackStart::OnStep() {
    if (Clock::time < downEndTime) Travel({0, -downSpeed, 0});
}

void Boss_qiu_moveAttackStart::OnLeave() {
    if (skill) skill->object.Hide();
}

void Boss_qiu_moveAttackGO::OnEnter() {
    BallState::OnEnter();
    toBack = false;
    // A run of 20 at speed 10 lasts 2 s, unless the hero is hit sooner.
    moveEndTime = Clock::time + Own().attackMoveDis / Own().attackMoveSpeed;
    SetActive(Own().gunForwardEffect, true);
}

void Boss_qiu_moveAttackGO::OnStep() {
    const bool isOver = Clock::time >= moveEndTime || Own().isHitPlayer;
    // EndRun happens once, so the hero is rammed at most once in a charge. Until the animator
    // changes state, the ball rolls on.
    if (isOver && !std::exchange(toBack, true))
        EndRun();
    else
        Travel({0, 0, Own().attackMoveSpeed});
}

void Boss_qiu_moveAttackGO::EndRun() {
    Boss_qiu& ball = Own();
    ball.HideAttackGunYuJing();
    if (ball.isHitPlayer && Hero()) {
        ball.ShowZhuangjiEffect();
        ball.Ram(*Hero());
    }
    animator->SetTrigger("moveAttackBack");
    SetActive(ball.gunForwardEffect, false);
}

void Boss_qiu_moveAttackBack::OnEnter() {
    BallState::OnEnter();
    toEnd = false;
    // Measured from where the run really stopped, be it cut short by a hit or a little too long.
    const float way = target->object.Position().z - Own().modelStayPosition.z;
    backEndTime = Clock::time + std::abs(way) / Own().attackBackSpeed;
    SetActive(Own().gunBackEffect, true);
}

void Boss_qiu_moveAttackBack::OnStep() {
    // Once toEnd is set it keeps moving, so as not to freeze while the animator is still changing
    // over.
    if (Clock::time < backEndTime || toEnd) {
        Travel({0, 0, -Own().attackBackSpeed});
        return;
    }
    toEnd = true;
    animator->SetTrigger("moveAttackEnd");
    Own().HideZhuangjiEffect();
    SetActive(Own().gunBackEffect, false);
}

void Boss_qiu_moveAttackEnd::OnEnter() {
    BallState::OnEnter();
    // Takes in whatever the way back left over in depth as well as the height.
    dir = Own().modelStayPosition - target->object.Position();
    upTimeEnd = Clock::time + Own().attackUpTime;
}

void Boss_qiu_moveAttackEnd::OnStep() {
    if (Clock::time < upTimeEnd) {
        // The frames' shares of attackUpTime add up to about one: at 0.02 s of 0.5 s, each covers
        // a twenty-fifth of the way.
        target->object.Move(dir * (Clock::deltaTime / Own().attackUpTime));
        Own().ShadowCheck();
        return;
    }
    // Removes the rounding error, so that the exact comparison in FlyHome succeeds at once.
    target->object.SetPosition(Own().modelStayPosition);
    target->SetState(Idle);
}
