// Who may interrupt whom: every request for a state of the hero passes this table.
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "player/Driver.h"
#include "player/Player.h"
#include "ui/teach/PanelTeach.h"
#include "world/CameraMgr.h"

using enum Player::StateEnum;

BIND_ENUM(Player::StateEnum, Move, Attack, SpecialHurt, HardHurt, Skill, Stun, SpecialAttack,
          ShowTankCome, FlyAway, ShowDialogue, Board, BoardShow, SpecialIdle, Summon, SkillPre,
          SkillEnd, Transform, SpecialPose, TransformCar, Win, JumpOff, Dead, BoardLoop, BoardEnd,
          IdleOnGround)

namespace {
struct Row {
    Player::StateEnum current;
    enum { Only, AllBut } kind;
    std::initializer_list<Player::StateEnum> next;
    bool isSkillOpenInTutorial = false;
};
// A state without a row lets everything pass.
const Row rows[] = {
    {SpecialHurt, Row::AllBut, {Attack, SpecialHurt}},
    {HardHurt, Row::Only, {Move, Transform, Summon}, true},
    {Skill, Row::Only, {Move, SkillEnd}},
    {SpecialAttack, Row::Only, {Move}, true},
    {FlyAway, Row::Only, {Move}},
    {Summon, Row::Only, {Move}},
    {SkillEnd, Row::Only, {Move}},
    {SkillPre, Row::Only, {Move, Skill}},
    {JumpOff, Row::Only, {Move, BoardLoop}},
    {BoardLoop, Row::AllBut, {Board}},
};

bool IsSkill(Player::StateEnum state) {
    return state == Skill || state == SkillPre;
}
}  // namespace

bool Player::IsPassing(StateEnum next) const {
    if (Data::self->isGameWin && next != Move && next != Win) return false;
    if (isDead && curHp < 1) return false;  // a wreck that flew on lands as one
    for (const Row& row : rows) {
        if (row.current != curStateType) continue;
        if (row.isSkillOpenInTutorial && IsSkill(next) && PanelTeach::IsOnSkillStep()) return true;
        const bool isListed = std::count(row.next.begin(), row.next.end(), next) > 0;
        return isListed == (row.kind == Row::Only);
    }
    return true;
}

void Player::SetState(StateEnum stateEnum) {
    if (!IsPassing(stateEnum)) return;
    const bool isLeavingShots =
        curStateType == Attack || (curStateType == SpecialAttack && IsSkill(stateEnum));
    if (isLeavingShots && curNormalAttack) curNormalAttack->Hide();
    // The win may break off a wind-up.
    if (IsSkill(curStateType) && stateEnum != Skill && skillHigh > 0) SetShowSkillMove(false);
    if (curStateType == SpecialAttack && stateEnum == Move && isAttack) {
        curStateType = Move;
        SetState(Attack);
        return;
    }
    const bool isSummoning = curStateType == StateEnum::Summon;
    if (stateEnum == SpecialHurt || stateEnum == HardHurt || stateEnum == Stun)
        SoundEffectMgr::self->SetPlayEffectAC(mDriverObj && driver ? driver->hurtAC : hurtAC);
    SetAnimParam(stateEnum);
    // Whatever has ended the call: its button cools down already.
    if (isSummoning) Summon();
}

void Player::SetAnimParam(StateEnum stateEnum) {
    if (IsSkill(stateEnum) && skillHigh > 0) SetShowSkillMove(true);
    // Here and not only where its clip is left: that may not even have begun.
    if (IsSkill(curStateType) && stateEnum != Skill) {
        Data::self->controls.buttons.Release(Hold::Skill);
        Data::self->IsPlayerInSkill = false;
    }
    if (stateEnum == Board && isChangeBossCar) return;
    if (stateEnum == Dead) {
        isDead = true;
        Data::self->controls.buttons.Take(Hold::Death);
    }
    if (myAnimator) myAnimator->SetInteger(stateI_Str, static_cast<int>(stateEnum));
    curStateType = stateEnum;
    if (driver) driver->SetState(curStateType);
}

void Player::SetBoardI(int boardI) {
    myAnimator->SetInteger("BoardI", boardI);
    if (driver) driver->SetBoardI(boardI);
}

// The mech leaps to the top of the view, at the edge behind it, and fires from there.
void Player::SetShowSkillMove(bool IsUp) {
    const Ref<Object> body = MyTFBody;
    if (!IsUp) {
        Tween::LocalMoveTo(body, Vector3::zero, 0.05f);
        Tween::LocalTurnTo(body, Vector3::zero, 0.05f).OnDone([body] { Tween::StopAll(*body); });
        return;
    }
    CameraMgr& camera = *CameraMgr::self;
    const float z = object.Position().z;
    const float way = IsLookRight() ? camera.AreaLeftPos[1] - z : z - camera.getCornersPos()[1].z;
    const Vector3 turn = IsLookRight() ? body->EulerAngles() : Vector3::zero;
    Tween::LocalMoveTo(body, {0, camera.TheCameraYArea * skillHigh, way + myTFWidth}, 0.1f);
    Tween::LocalTurnTo(body, turn, 0.1f);
}
