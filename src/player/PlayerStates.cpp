/*
 * Ties the hero's states to the clips of his animator. By default a state waits until its clip has
 * played and then asks the hero for the next one; states that depend on input, timers or position
 * replace that update with their own. Requests go through SetState, which may refuse them, so a
 * state can ask again in later updates. Entering and leaving switch what belongs to a state, such
 * as effects, shadow, HP bar and the shared skill flag.
 */
#include "player/PlayerStates.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "player/Player_CarAndRobot.h"
#include "player/Vehicle.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/StartPoint.h"

using enum Player::StateEnum;

BIND(PlayerState, StateBehaviour) {}
BIND(MovePlayer, PlayerState) {
    FIELD(specialIdleCD);
}
BIND(AttackPlayer, PlayerState) {}
BIND(SpecialHurtPlayer, PlayerState) {}
BIND(HardHurtPlayer, PlayerState) {
    FIELDS(hardHurtAudio, hurtAcCD);
}
BIND(StunPlayer, PlayerState) {}
BIND(SpecialAttackPlayer, PlayerState) {}
BIND(SkillPlayer, PlayerState) {
    FIELD(curSkill);
}
BIND(SkillEndPlayer, PlayerState) {}
BIND(SpecialIdlePlayer, PlayerState) {}
BIND(SummonPlayer, PlayerState) {}
BIND(ShowTankComePlayer, PlayerState) {}
BIND(ShowDialoguePlayer, PlayerState) {
    FIELD(DialogueDis);
}
BIND(BoardStartPlayer, PlayerState) {}
BIND(BoardEndPlayer, PlayerState) {}
BIND(BoardShowPlayer, PlayerState) {}
BIND(JumpOffPlayer, PlayerState) {}
BIND(FlyAwayPlayer, PlayerState) {
    FIELD(flyAwaySpeed);
}
BIND(TransformPlayer, PlayerState) {}
BIND(DeadPlayer, PlayerState) {}
BIND(WinPlayer, PlayerState) {}

Ref<Player> PlayerState::Hero() {
    return Data::self->CurPlayer;
}

// The animator can still update a clip whose state the hero has already left. Comparing with
// curStateType keeps such a leftover from overruling the newer state.
Ref<Player> PlayerState::HeroInState() const {
    const Ref<Player> hero = Hero();
    return hero && hero->curStateType == state ? hero : nullptr;
}

void PlayerState::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    if (hero && HasPlayed()) OnClipEnd(*hero);
}

void MovePlayer::OnEnter() {
    curSpecialIdleTm = 0;
}

void MovePlayer::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    if (!hero || hero->isChangeBossCar) return;
    if (hero->isAttack && !hero->IsDisControl() && !Data::self->IsPlayerInSkill) {
        hero->SetState(Attack);
        return;
    }
    // Any movement starts the wait afresh: with a specialIdleCD of 5, standing for 4 seconds and
    // then moving means another full 5.
    curSpecialIdleTm = hero->curMoveSpeed != 0 ? 0 : curSpecialIdleTm + Clock::deltaTime;
    if (curSpecialIdleTm < specialIdleCD) return;
    hero->SetState(SpecialIdle);
    curSpecialIdleTm = 0;
}

void AttackPlayer::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    if (!hero) return;
    SetActive(hero->curNormalAttack, true);
    // With the attack held, only lost control or a skill ends the state; once it is let go, the
    // clip plays to its end first.
    const bool isOver =
        hero->isAttack ? hero->IsDisControl() || Data::self->IsPlayerInSkill : HasPlayed();
    if (!isOver) return;
    hero->SetState(Move);
    // SetState hides the weapon itself on leaving Attack; this also covers a request it refused.
    SetActive(hero->curNormalAttack, false);
}

void HardHurtPlayer::OnEnter() {
    const Ref<Player> hero = Hero();
    if (!hero || !hero->isCanPlayHurtAC) return;
    SoundEffectMgr::self->PlayOneOf(hardHurtAudio);
    hero->isCanPlayHurtAC = false;
    // The flag and its timer belong to the hero, so they outlast this state. With an hurtAcCD of
    // 2, blows at 0, 1 and 2.5 seconds sound at the first and the third.
    Tool::SetCoroutine(
        *hero, [hero] { hero->isCanPlayHurtAC = true; }, hurtAcCD);
}

void StunPlayer::OnEnter() {
    const Ref<Player> hero = Hero();
    if (hero->debuffTm <= 0) return;  // over at once: no timer would ever end it
    hero->curStunTime = hero->debuffTm;
    SetActive(hero->stunEffectTF, true);
}

void StunPlayer::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    if (hero && hero->curStunTime <= 0) hero->SetState(Move);
}

// Another state may come before the time is up.
void StunPlayer::OnLeave() {
    const Ref<Player> hero = Hero();
    if (hero && hero->curStunTime > 0) hero->EndStun();
}

void SpecialAttackPlayer::OnEnter() {
    const Ref<Player> hero = Hero();
    hero->curAngry = 0;
    hero->GetAnimator()->speed = 1;
}

void SpecialAttackPlayer::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    if (!hero) return;
    const Ref<Object> attack = hero->specialAttack.SpecialAttackTF;
    // A share of the clip, not seconds: 0.4 shows the attack 0.8 seconds into a clip of two.
    if (clip.normalizedTime >= hero->specialAttack.SpecialAttackAnima) SetActive(attack, true);
    if (!HasPlayed()) return;
    SetActive(attack, false);
    // If the attack is still held, SetState turns this Move into Attack.
    hero->SetState(Move);
}

// The win breaks it off.
void SpecialAttackPlayer::OnLeave() {
    if (const Ref<Player> hero = Hero()) SetActive(hero->specialAttack.SpecialAttackTF, false);
}

void SkillPlayer::OnEnter() {
    const Ref<Player> hero = Hero();
    if (hero->commonSkill) curSkill = hero->commonSkill;
    SetActive(curSkill, true);
    SetActive(hero->shadowTF, false);
    hero->SetHpShown(false);
    // Given back in SetAnimParam when the hero goes on to another state, not in OnLeave.
    Data::self->controls.buttons.Take(Hold::Skill);
    Data::self->IsPlayerInSkill = true;
}

void SkillPlayer::OnUpdate() {
    PlayerState::OnUpdate();
    animator->speed = 1;
}

void SkillPlayer::OnClipEnd(Player& hero) {
    hero.SetState(hero.IsHaveSkillAnima ? SkillEnd : Move);
}

void SkillPlayer::OnLeave() {
    // These two come before the check for a hero, so the skill ends even without one.
    SetActive(curSkill, false);
    Data::self->IsPlayerInSkill = false;
    const Ref<Player> hero = Hero();
    if (!hero) return;
    hero->SetHpShown(true);
    SetActive(hero->shadowTF, true);
}

void SkillEndPlayer::OnClipEnd(Player& hero) {
    hero.SetState(Move);
    Data::self->IsPlayerInSkill = false;
}

void SkillEndPlayer::OnLeave() {
    if (const Ref<Player> hero = Hero()) hero->SetHpShown(true);
}

void SpecialIdlePlayer::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    if (!hero || hero->isChangeBossCar) return;
    if (HasPlayed() || hero->isMove) hero->SetState(Move);
    // Comes last, so attacking wins over a Move requested in the same update.
    if (hero->isAttack && !hero->IsDisControl()) hero->SetState(Attack);
}

void ShowTankComePlayer::OnEnter() {
    const Ref<Player> hero = Hero();
    Data::self->controls.buttons.Take(Hold::Entrance);
    Data::self->isNonShowHpTF = true;
    hero->isShowTank = true;
    SetActive(hero->shadowTF, false);
    CameraMgr::self->isCanMove = false;
}

void ShowTankComePlayer::OnClipEnd(Player& hero) {
    hero.SetState(Move);
    // Until this is cleared, CheckTransform won't begin the change to a robot.
    hero.isShowTank = false;
    CameraMgr::self->isCanMove = true;
    SetActive(hero.shadowTF, true);
    // One that turns into a robot does it here, before the same camera.
    if (!hero.BePlayerTransform) StartPoint::StartMoveWith(hero);
}

void ShowDialoguePlayer::OnEnter() {
    ChapterMgr::self->ShowDialogue(RoleType::T_Sheep, Hero()->bodyCenterV3 + DialogueDis);
}

void ShowDialoguePlayer::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    // Who would rather drive or shoot is still heard to the end.
    if (!hero || !(hero->isEndDialogue || hero->isMove || hero->isAttack)) return;
    hero->SetState(Move);
    ChapterMgr::self->GameStart = true;
    Data::self->controls.Release(Hold::Entrance);
}

void BoardStartPlayer::OnEnter() {
    const Ref<Object> parent = animator->object.Parent();
    // The vehicle is looked for one level up, then two; once found, it is kept for later entries.
    if (!target && parent) target = parent->Get<Vehicle>();
    if (!target && parent && parent->Parent()) target = parent->Parent()->Get<Vehicle>();
    if (target) SoundEffectMgr::self->SetPlayEffectAC(target->boardAC);
}

void BoardStartPlayer::OnClipEnd(Player& hero) {
    hero.SetState(BoardLoop);
    if (target && SoundEffectMgr::self->LoopClip() != target->boardLoopAC)
        SoundEffectMgr::self->SetPlayloopAC(target->boardLoopAC);
}

void BoardEndPlayer::OnEnter() {
    SoundEffectMgr::self->SetLoopAudioStop();
}

void BoardEndPlayer::OnClipEnd(Player& hero) {
    hero.SetState(Move);
}

void BoardShowPlayer::OnClipEnd(Player& hero) {
    hero.SetState(Move);
    StartPoint::StartMoveWith(hero);
}

void JumpOffPlayer::OnEnter() {
    if (!target) target = animator->object.Parent()->Get<Player>();
}

void JumpOffPlayer::OnUpdate() {
    // Asks the Player found on the parent, not the current hero, so HeroInState isn't used here.
    if (target && target->curStateType == JumpOff && HasPlayed()) target->SetState(BoardLoop);
}

void FlyAwayPlayer::OnEnter() {
    // Set anew each time, because the update zeroes it at the edge.
    awaySpeed = flyAwaySpeed;
}

void FlyAwayPlayer::OnUpdate() {
    const Ref<Player> hero = HeroInState();
    if (!hero) return;
    // With the edge at z 10 and a width of 3, he stops from z 13 down, but the state still lasts
    // until its clip has played.
    if (CameraMgr::self->CurDoorSPos.z >= hero->object.Position().z - hero->myTFWidth)
        awaySpeed = 0;
    hero->object.MoveOwn({0, 0, -awaySpeed * Clock::deltaTime});
    if (!HasPlayed()) return;
    hero->SetState(Move);
}

void TransformPlayer::OnClipEnd(Player&) {
    Player_CarAndRobot::self->SetTransformRobot();
}

void DeadPlayer::OnEnter() {
    isDead = false;
}

void DeadPlayer::OnClipEnd(Player& hero) {
    // SetDead doesn't leave the Dead state, so without this flag it would run again at each update
    // and start another revival offer.
    if (isDead) return;
    isDead = true;
    hero.SetDead();
}

void WinPlayer::OnClipEnd(Player& hero) {
    // Sets the state directly, so the table can't refuse the end of the cheer.
    hero.SetAnimParam(Move);
}
