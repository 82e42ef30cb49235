/*
 * Runs a cage from its rise to its removal and counts it towards winning the level. OnShow
 * registers it and Rise starts the "Up" animation; OnFrame then follows the animator: the end of
 * "Up" makes the cage vulnerable, the end of "Dead" leads to Count. SetReceiveAttack only lowers
 * the health and starts "Dead". DeadToDo, which takes the cage off the lists again, follows
 * delayHide after the count.
 */
#include "world/Cage.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "enemies/rooms/EnemyCreat.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/picture/Camera.h"
#include "player/Player.h"
#include "ui/UiMgr.h"
#include "ui/hud/RoleFaceAni.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/Squirrel.h"

BIND(Cage, Biont) {
    FIELDS(baseBlood, bloodAdd, myShowHpBar, shootTargetPoint, bodyWidth);
    FIELDS(delayAnimator, hides, delayHide);
    FIELDS(struggleEffect, saveEffect);
    FIELDS(struggleAC, saveAC, bomAC, isCount);
}

void Cage::OnCreate() {
    GetAnimator();
    // Scaled by x alone and later added to the position without rotation, so this expects an
    // evenly scaled cage.
    capsuleColliderCenterV3 = GetCapsuleCollider()->centre * object.LocalScale().x;
    myTFWidth = bodyWidth;
    BeInvincible = true;
    SetActive(struggleEffect, false);
    SetActive(saveEffect, false);
}

void Cage::OnShow() {
    // With baseBlood 100, bloodAdd 20 and a chapter level of 3, it starts with 160.
    maxHp = curHp = baseBlood + bloodAdd * Data::self->GetChapterLv();
    isDead = isCount = false;
    BeInvincible = true;
    myShowHpBar.OnInit(*this, maxHp);
    // This and the entry in curCages are taken back in DeadToDo; the two methods have to stay in
    // step.
    Data::self->curAttakEnemyNum += 1;
    Data::self->curCages.Add(*this);
    squirrel = GetInChildren<Squirrel>(true);
    Tool::SetCoroutine(
        *this, [this] { Rise(); }, delayAnimator);
}

void Cage::Rise() {
    myAnimator->Play("Up");
    if (UiMgr::self) UiMgr::self->SetPlayerFace(RoleFaceAni::FaceEnum::疑惑, 5);
}

void Cage::OnFrame() {
    if (isCount) return;
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    myShowHpBar.UpdateBloodBar();
    curAnimatorStateInfo = myAnimator->State();
    // Nothing happens before an animation has played once to its end. "Normal" has no branch
    // below, so its end changes nothing.
    if (curAnimatorStateInfo.normalizedTime < 1) return;
    if (curAnimatorStateInfo.IsName("Up")) StandReady();
    const Ref<Player> hero = Data::self->CurPlayer;
    const bool isInSkill = hero && hero->curStateType == Player::StateEnum::Skill;
    // A cage broken by a skill is counted only when the hero has left the skill state.
    if (curAnimatorStateInfo.IsName("Dead") && !isInSkill) Count();
}

void Cage::StandReady() {
    SetActive(struggleEffect, true);
    SoundEffectMgr::self->SetPlaySpeakAC(struggleAC);
    // Until now hits were ignored, so it can't be broken while it rises.
    BeInvincible = false;
    myAnimator->Play("Normal");
}

// Announced to a hero on his feet alone: who falls now and is given up sees a loss.
Sequence Cage::WinSoon() {
    co_await Seconds(4);
    const auto isStanding = [] { return Data::self->IsHeroStanding(); };
    co_await Until(isStanding);
    // Asked again because the level may have been lost during the waits.
    if (!Data::self->isGameOver) ChapterMgr::WinLevel();
}

void Cage::Count() {
    // Stops OnFrame, which would otherwise count the finished "Dead" animation again in the next
    // frame.
    isCount = true;
    // The camera is the level's own: when the level is left, what waits here is dropped.
    Component& level = *CameraMgr::self;
    const Ref<Cage> cage = *this;
    const auto clearAway = [cage] {
        // The wait belongs to the level, so the cage may be gone before it ends.
        if (!cage) return;
        for (const Ref<Object>& part : cage->hides) part->Hide();
        cage->DeadToDo();
    };
    Tool::SetCoroutine(level, clearAway, delayHide);
    ChapterMgr& chapters = *ChapterMgr::self;
    ++chapters.CurSmashCageNum;
    const ChapterMgr::ChapterContrl* const chapter = chapters.Chapter();
    // Equality lets the win start once: with three cages wanted, the third starts it and a fourth
    // doesn't.
    if (!chapter || chapters.CurSmashCageNum != chapter->smashCageNum) return;
    // The win is kept at once, though WinSoon announces it at least four seconds later.
    ChapterMgr::KeepWin();
    level.Run(WinSoon());
}

// As long as one side of it is. Behind the road the picture shows more than on it.
bool Cage::IsSeen() const {
    const Camera& camera = *CameraMgr::self->thisCamera;
    const auto isSeen = [&](float side) {
        // Looks at the points bodyWidth to each side along z, and only at their horizontal place:
        // on a screen 1000 wide, sides at -50 and 80 count as seen.
        const float x = camera.WorldToScreen(object.Position() + Vector3(0, 0, side)).x;
        return x >= 0 && x <= Camera::screen.x;
    };
    return isSeen(-bodyWidth) || isSeen(bodyWidth);
}

void Cage::SetReceiveAttack(int attack, Vector3, bool, HurtType, float, bool) {
    if (isDead || BeInvincible) return;
    // An attack of killingAttack or more also works out of view.
    if (attack < killingAttack && !IsSeen()) return;
    TakeDamage(attack);
    myShowHpBar.ChangeBloodBar();
    if (curHp > 0) {
        myAnimator->Play("Normal");  // its first moment is a jolt
        return;
    }
    isDead = true;
    myShowHpBar.SetDispose();
    SetActive(struggleEffect, false);
    myAnimator->Play("Dead");
    if (squirrel) squirrel->SetDown();
}

Vector3 Cage::GetShootTarPos() {
    return shootTargetPoint ? shootTargetPoint->Position() : bodyCenterV3;
}

void Cage::DeadToDo() {
    isDead = true;
    // Lowers the number without a check, so it must run once for each showing.
    Data::self->curAttakEnemyNum -= 1;
    Data::self->curCages.Remove(this);
    myShowHpBar.SetDispose();
    if (parentCreate) parentCreate->RemoveBiontCreated(*this);
}

void Cage::SetSaved() {
    if (saveEffect) {
        saveEffect->SetPosition(squirrel->object.Position());
        saveEffect->Show();
    }
    SoundEffectMgr::self->SetPlayEffectAC(saveAC);
}

void Cage::SetPlayBom() {
    SoundEffectMgr::self->SetPlayEffectAC(bomAC);
}
