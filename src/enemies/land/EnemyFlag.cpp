/*
 * Runs a squad in which followers copy the walking and standing of one captain and can't be hurt
 * while it leads them. A captain takes a new squad number and registers under it as it is enabled;
 * each follower then looks up the current number. The captain's isDissolve frees the whole squad
 * at once, because followers ask IsLed at every step instead of being told.
 */
#include "enemies/land/EnemyFlag.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "ui/teach/PanelStoryDialog.h"

BIND(EnemyFlag, Enemy) {
    FIELDS(isMainFlgMonster, curFlagNum, isDissolve);
}
BIND(FlagEnemyIdle, EnemyState) {}
BIND(FlagEnemyWalk, EnemyState) {
    FIELDS(haiChongSing, walkAudio);
}
BIND(FlagEnemyDead, EnemyDeadNormal) {}

void EnemyFlag::SubOnEnable() {
    Data& data = *Data::self;
    isDissolve = false;
    captain = nullptr;
    if (isMainFlgMonster) {
        // With the counter at 2, a new captain becomes number 3, and followers enabled after it
        // read 3 and find it. One enabled before it would look up number 2.
        curFlagNum = ++data.curFlagNum;
        data.setFlagMonster(curFlagNum, *this);
    } else {
        BeInvincible = true;
        curFlagNum = data.curFlagNum;
        // One whose squad is free leads nobody any more, not even in its next life.
        const Ref<EnemyFlag> last = data.getFlagMonster(curFlagNum);
        if (last && !last->isDissolve) captain = last;
    }
}

void EnemyFlag::ShowIsLed() {
    if (!isMainFlgMonster) myAnimator->SetFloat("Flag", IsLed() ? 1.f : 0.f);
}

bool EnemyFlag::GetIsCanBeAdsorption(Ref<Tornado> newTornado) {
    // Dissolve changes nothing in the squad when a follower is asked, so one that is still led
    // refuses. A captain has no captain itself and goes on to the usual check.
    Dissolve();
    return !IsLed() && Enemy::GetIsCanBeAdsorption(newTornado);
}

bool EnemyFlag::CreateBubble() {
    Dissolve();
    return !IsLed() && Enemy::CreateBubble();
}

void FlagEnemyIdle::OnEnter() {
    EnemyState::OnEnter();
    Own().ShowIsLed();
}

void FlagEnemyIdle::OnStep() {
    if (!target->moveTargetObj) return;
    if (Own().IsLed()) {
        // IsCaptainWalking reads through captain, so IsLed has to be asked first.
        if (Own().IsCaptainWalking()) target->SetState(Walk);
        return;
    }
    // Reached only without a captain, this ends the protection given in SubOnEnable.
    target->BeInvincible = false;
    if (!target->CheckAttackTargetInRect())
        target->SetState(Walk);
    else if (target->attackCD <= 0)
        target->SetState(Attack);
}

void FlagEnemyWalk::OnEnter() {
    EnemyState::OnEnter();
    isSinged = false;
}

void FlagEnemyWalk::OnStep() {
    march.Hold(walkAudio, target->GetBeInCamera());
    if (Own().isMainFlgMonster) Sing();
    if (Own().IsLed())
        Follow();
    else
        GoAlone();
}

void FlagEnemyWalk::Sing() {
    // isSinged stays false while the song is held back, so it is tried again at the next step of
    // the same walk.
    if (isSinged || !target->GetBeInCamera() || PanelStoryDialog::bePanelActive()) return;
    isSinged = true;
    SoundEffectMgr::self->SetPlayEffectAC(haiChongSing);
}

void FlagEnemyWalk::Follow() {
    target->object.MoveOwn({0, 0, target->MoveSpeed * Clock::deltaTime});
    if (!Own().IsCaptainWalking()) target->SetState(Idle);
}

void FlagEnemyWalk::GoAlone() {
    target->BeInvincible = false;
    Own().ShowIsLed();
    if (target->CheckMoveTarget() && !target->CheckAttackTargetInRect())
        target->object.MoveOwn({0, 0, target->MoveSpeed * Clock::deltaTime});
    else
        target->SetState(Idle);
}

void FlagEnemyDead::OnEnter() {
    EnemyDeadNormal::OnEnter();
    Own().Dissolve();
}
