/*
 * Breaks at the first hit taken in view, whatever its damage. The way is open at once, while the
 * object stays until delayHide has passed.
 */
#include "world/Box.h"

#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"

BIND(Box, Biont) {
    FIELDS(colliderTF, delayHide, deadEffect, deadAC, isDead);
}

void Box::OnCreate() {
    GetAnimator();
    BeInvincible = isDead = false;
}

void Box::SetReceiveAttack(int, Vector3, bool, HurtType, float, bool) {
    // Without isDead, a second hit during the wait would replay the end and start another wait. A
    // hit out of view leaves the box whole.
    if (isDead || !GetBeInCamera()) return;
    isDead = true;
    myAnimator->Play("Dead");
    // The collider alone: its object may carry the pieces, and the wait for their end.
    if (const Ref<Collider> body = colliderTF ? colliderTF->Get<Collider>() : nullptr)
        body->SetOn(false);
    SetActive(deadEffect, true);
    if (deadAC) SoundEffectMgr::self->SetPlayEffectAC(deadAC);
    Tool::SetCoroutine(
        *this, [this] { object.Hide(); }, delayHide);
}
