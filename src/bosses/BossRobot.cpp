/*
 * Runs a robot boss on the ground: it attacks from Idle, goes back there or provokes after each
 * attack, and falls after a moment of rage when beaten. EndEntrance leaves it invincible until
 * IdleBossRobot is entered. The first stage alternates attack 0 with the others and, when it dies,
 * puts nextStageTF in its own place.
 */
#include "bosses/BossRobot.h"

#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "ui/UiMgr.h"
#include "ui/hud/RoleFaceAni.h"
#include "world/CameraMgr.h"
#include "world/SetChangeMaterial.h"

BIND(BossRobot, LandBoss) {
    FIELD(setChangeMaterials);
}
BIND(IdleBossRobot, EnemyState) {}
BIND(AttackPreBossRobotStage, EnemyState) {
    FIELDS(delayTime, drawBackAC);
}
BIND(AttackBossRobot, BossAttack) {}
BIND(BossRobot_Stage1, BossRobot) {
    FIELDS(nextStageTF, deadCamera, specialAttackIndex);
}
BIND(EnterBossRobotStage1, BossWalkToFight) {
    FIELD(DurnoCome);
}

namespace {
constexpr int vehicleOfRobot = 4;
constexpr float rageBeforeDeath = 1;  // seconds
constexpr float timeOfCheer = 3;
}  // namespace

bool BossRobot::BeHasXJJJ() {
    return GameDataSave::BeHas(RoleType::T_Car, vehicleOfRobot);
}

void BossRobot::SubOnEnable() {
    CountAsFighting();
    LandBoss::SubOnEnable();
    for (const Ref<SetChangeMaterial>& part : setChangeMaterials)
        part->SetType(BeHasXJJJ() ? 1 : 0);
}

void BossRobot::EndEntrance() {
    EndArrival();
    BeInvincible = true;
}

void BossRobot::OnBeaten() {
    HoldHero();
    SetState(StateEnum::Idle);
    HideAttackSigns();
    PilotPlays("Angry");
    setDead();
}

void IdleBossRobot::OnEnter() {
    StateOf::OnEnter();
    target->BeInvincible = false;
}

void IdleBossRobot::OnStep() {
    // OnBeaten also puts the robot in Idle, so the check of curHp keeps it from attacking during
    // the second before it falls.
    if (target->curHp <= 0 || target->attackCD > 0) return;
    if (target->curAttackI == 0) {
        // Attack 0 loops its clip inside a single Attack state, so its repeats are booked at once;
        // other attacks count one for each pass.
        Own().curAttackTimes = Own().attackConfigs[0].repeatTimes;  // all in one go
    } else {
        ++Own().curAttackTimes;
        Own().PilotPlays("Teach");
    }
    target->SetState(Attack);
}

void AttackPreBossRobotStage::OnEnter() {
    EnemyState::OnEnter();
    SoundEffectMgr::self->SetPlayEffectAC(drawBackAC);
}

void AttackPreBossRobotStage::OnStep() {
    // The clip must be that of the chosen attack, such as AttackPre2 for 2, before its time
    // counts. delayTime is a share of the clip, not seconds.
    const bool isOwnAttack = clip.IsName("AttackPre" + std::to_string(target->curAttackI));
    if (isOwnAttack && clip.normalizedTime >= delayTime) animator->SetInteger("AttackStepI", 1);
}

// With repeatTimes 3, attack 0 is over when its normalized time reaches 3. Any attack is also over
// once its own object is inactive and the clip has played.
bool AttackBossRobot::IsOver() const {
    const bool isRepeating = target->curAttackI == 0;
    if (isRepeating &&
        clip.normalizedTime >= static_cast<float>(Own().attackConfigs[0].repeatTimes))
        return true;
    return !attack->object.IsActive() && HasPlayed();
}

void AttackBossRobot::OnStep() {
    if (!clip.IsName("Attack" + std::to_string(target->curAttackI))) return;
    FollowSkillSpeed();
    if (!IsOver()) return;
    // FollowSkillSpeed may have changed the speed, which must not carry over into the next clip.
    animator->speed = 1;
    Own().PilotPlays("Happy");
    const bool isLast = target->curAttackI == target->attacks.Count() - 1;
    target->SetState(isLast ? Provocation : Idle);
}

// A special attack is followed by 0, and 0 by the next special one, going back to 1 after the
// last. With four configs and specialAttackIndex at 1 this gives 2, 0, 3, 0, 1, 0. It needs at
// least two configs.
int BossRobot_Stage1::NextAttack() const {
    if (curAttackI > 0) return 0;
    const int next = specialAttackIndex + 1;
    return next < attackConfigs.Count() ? next : 1;
}

void BossRobot_Stage1::GetAttackI() {
    BossRobot::GetAttackI();
    if (curAttackI > 0) specialAttackIndex = curAttackI;
}

void BossRobot_Stage1::SubOnEnable() {
    BossRobot::SubOnEnable();
    specialAttackIndex = 1;
    FrameFight();
}

void BossRobot_Stage1::SetComeState() {
    ComeInWith("ComeShow", StateEnum::Enter);
    PilotPlays("Idle");
}

void BossRobot_Stage1::OnBeaten() {
    BossRobot::OnBeaten();
    const Ref<Object> eye = CameraMgr::self->object;
    if (deadCamera)
        Data::self->objectPool->SetSpawn(deadCamera, eye->Position(), eye->Rotation(), eye);
}

void BossRobot_Stage1::setDead() {
    if (isDead) return;
    // Set before the delay, so a second call cannot start another fall.
    isDead = true;
    const auto fall = [this] {
        SetState(StateEnum::Dead);
        Run(ShowDeadEffects());
    };
    Tool::SetCoroutine(*this, fall, rageBeforeDeath);
}

Sequence BossRobot_Stage1::StartDead() {
    // With a next stage the hero stays held, as OnBeaten left him; a robot without one lets him
    // go.
    if (nextStageTF) {
        const Ref<Object> next = Data::self->objectPool->SetSpawn(nextStageTF, object.Position());
        if (const Ref<Enemy> enemy = next->Get<Enemy>()) enemy->SpawnInit(false, IdleType::Idle0);
    } else {
        ReleaseHero();
    }
    Data::self->curAttackBossNum -= 1;
    object.Hide();
    co_return;
}

void EnterBossRobotStage1::OnEnter() {
    StateOf::OnEnter();
    Own().PilotPlays("Happy");
}

void EnterBossRobotStage1::BeginFight() {
    target->SetState(Provocation);
    Own().EndEntrance();
    Own().CloseArena(arenaDepth);
    if (UiMgr::self) UiMgr::self->SetPlayerFace(FaceEnum::振奋, timeOfCheer);
    SoundEffectMgr::self->SetPlayEffectAC(DurnoCome);
}
