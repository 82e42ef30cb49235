// The hero's inputs: the keyboard that it reads itself, what the HUD calls, and how far it may
// drive.
#include "bosses/BOSS_qev.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/Input.h"
#include "engine/animation/Animator.h"
#include "player/Driver.h"
#include "player/Player.h"
#include "player/Vehicle.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelTeach.h"
#include "world/Cage.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"

namespace {
// Whether this hero stands still for its special attack.
bool IsStandingFighter(const Player& hero) {
    return hero.curType == RoleType::T_Sheep || IsBeast(hero._vehicleType);
}

constexpr Player::StateEnum statesWithoutSteering[] = {
    Player::StateEnum::Stun,      Player::StateEnum::ShowTankCome, Player::StateEnum::FlyAway,
    Player::StateEnum::Board,     Player::StateEnum::BoardLoop,    Player::StateEnum::BoardEnd,
    Player::StateEnum::BoardShow, Player::StateEnum::JumpOff,      Player::StateEnum::Summon,
    Player::StateEnum::Transform};

Ref<AudioClip> engineSound;  // of the last vehicle that was driven
}  // namespace

bool Player::IsDisControl() const {
    return isBossSkillMove || Data::self->controls.steering.IsAny() ||
           std::count(std::begin(statesWithoutSteering), std::end(statesWithoutSteering),
                      curStateType) > 0;
}

bool Player::IsKeyHeld(bool toTheRight) {
    return toTheRight ? Input::IsHeld("D") || Input::IsHeld("Right")
                      : Input::IsHeld("A") || Input::IsHeld("Left");
}

void Player::SetCheckKeyboard() {
    const bool isInRobot = bool(endTarget);
    if (Data::self->BeBtnDisable() || isInRobot || isDead || Clock::timeScale == 0) return;
    const bool isLeft = IsKeyHeld(false);
    isKeyBoardControl = isLeft || IsKeyHeld(true);
    if (isKeyBoardControl) SetControlMove(true, !isLeft);
    // Elsewhere the HUD knows whether its button may be used.
    if (Data::self->isDirectStart) SetControlAttack(Input::IsHeld("J"));
    // To try it out; in the game it comes by itself, with full anger.
    if (Data::self->isDirectStart && Input::IsPressed("Space")) {
        SoundEffectMgr::self->SetPlayEffectAC(speciualAttackAC);
        SetState(StateEnum::SpecialAttack);
    }
    for (int member = 0; member < 6; ++member)
        if (GamePanel::self && Input::IsPressed(std::to_string(member + 1)))
            GamePanel::self->SetUseMember(member);
    if (Input::IsPressed("X")) SetAttract(!isAttract);
}

void Player::SetForward(float forward) {
    if (myAnimator && myAnimator->object.IsActive()) myAnimator->SetFloat("Forward", forward);
    if (driver) driver->SetForward(forward);
}

void Player::StandStill() {
    curMoveSpeed = 0;
    if (!myAnimator->object.IsActive()) return;
    SetForward(0);
    if (BePlayerTransform) myAnimator->SetInteger("AttackI", 0);
}

void Player::SetControlMove(bool isDown, bool isRight) {
    isMoveRight = isRight;
    isMove = isDown;
    if (!isDown || isDead || IsDisControl() || !CheckCanMove() || Data::self->IsPlayerInSkill ||
        Data::self->CurPlayer != this)
        return StandStill();
    const bool isLocked = ChapterMgr::IsInLockedRoom();
    if (isLocked) SetRotation(isMoveRight);
    // Outside locked rooms it keeps its face and drives backwards to the left.
    const float way = isLocked || isMoveRight ? 1.f : -1.f;
    const bool isAttacking = curStateType == StateEnum::Attack;
    SetForward(way);
    if (isAttacking && BePlayerTransform) myAnimator->SetInteger("AttackI", 1);
    curMoveSpeed = way * (isAttacking ? WalkSpeed : RunSpeed);
    object.MoveOwn({0, 0, curMoveSpeed * Clock::deltaTime});
    // While the game drives him in, StopEngineSound would end it in each frame.
    if (!moveAC || SoundEffectMgr::self->IsLoopPlaying() || Data::self->BeBtnDisable()) return;
    engineSound = moveAC;
    SoundEffectMgr::self->SetPlayloopAC(moveAC);
}

// The engine alone: a platform, a helicopter or a bomb may be heard while he stands.
void Player::StopEngineSound() {
    const bool isDriving =
        isMove && !IsDisControl() && !Data::self->BeBtnDisable() && Clock::timeScale > 0;
    if (!isDriving && engineSound && SoundEffectMgr::self->LoopClip() == engineSound)
        SoundEffectMgr::self->SetLoopAudioStop();
}

bool Player::CheckCanMove() {
    if (curStateType == StateEnum::SpecialHurt || curStateType == StateEnum::HardHurt) return false;
    if (curStateType == StateEnum::SpecialAttack && IsStandingFighter(*this)) return false;
    if (ChapterMgr::IsInLockedRoom()) return true;
    const float z = object.Position().z;
    if (isMoveRight) return !CheckFrontEnemy() && CameraMgr::self->CurDoorEPos.z > z + myTFWidth;
    // A picture that stands still may end before the road does.
    const float end =
        std::max(CameraMgr::self->CurDoorSPos.z, CameraMgr::self->getCornersPos()[0].z);
    return end < z - myTFWidth;
}

bool Player::CheckFrontEnemy() {
    if (!autoAttackBiont || autoAttackBiont->isDead || autoAttackBiont->Get<Cage>()) return false;
    const Ref<BOSS_qev> leaper = autoAttackBiont->Get<BOSS_qev>();
    if (leaper && leaper->isInSky) return false;
    const auto isInTheWay = [this](const Biont& biont) {
        return biont.bodyCenterV3.z - bodyCenterV3.z <= myTFWidth + biont.myTFWidth;
    };
    return isInTheWay(*autoAttackBiont) ||
           (minDistanceSkyBiont && isInTheWay(*minDistanceSkyBiont));
}

bool Player::IsTargetBeside() const {
    return autoAttackEnemy &&
           std::abs(autoAttackEnemy->bodyCenterV3.z - bodyCenterV3.z) <= myTFWidth;
}

void Player::SetControlAttack(bool isDown) {
    const Data& data = *Data::self;
    isAttack = isDown && !IsDisControl() && !data.isGameOver && !data.isGameWin && isComeEnd;
}

bool Player::CanUseSkill() const {
    const Data& data = *Data::self;
    if (data.IsPlayerInSkill || IsDisControl() || curStateType == StateEnum::Skill ||
        data.isGameWin || data.isGameOver)
        return false;
    const bool isBusy =
        curStateType == StateEnum::SpecialAttack || curStateType == StateEnum::HardHurt;
    return (!isBusy || PanelTeach::IsOnSkillStep()) && IsPassing(SkillStart());
}

bool Player::SetControlSkill(int) {
    if (!CanUseSkill()) return false;
    Data& data = *Data::self;
    const StateEnum start = SkillStart();
    SetState(start);
    // A skill that was refused would never end.
    data.IsPlayerInSkill = curStateType == start;
    return data.IsPlayerInSkill;
}

void Player::SetAddAnger() {
    curAngry = curAngry < maxAngry ? curAngry + angryAddWithCombo : maxAngry;
}

void Player::SetControlSpecialAttack() {
    const bool isBusy = curStateType == StateEnum::Skill ||
                        curStateType == StateEnum::SpecialHurt ||
                        curStateType == StateEnum::HardHurt || Data::self->IsPlayerInSkill;
    if (!specialAttack.SpecialAttackTF || isDead || isShowTank || isBusy || curAngry < maxAngry)
        return;
    // The next one begins when the last clip has been left.
    if (curAnimatorStateInfo.IsName("SpecialAttack")) return;
    if (Clock::time >= specialAttackTimeOut) {
        // A seated driver keeps the voice of its own hero on foot.
        const Ref<Player> voice = mDriverObj ? mDriverObj->Get<Player>() : Ref<Player>(this);
        if (voice) SoundEffectMgr::self->SetPlayEffectAC(voice->speciualAttackAC);
        specialAttackTimeOut = Clock::time + 1;
    }
    SetState(StateEnum::SpecialAttack);
}
