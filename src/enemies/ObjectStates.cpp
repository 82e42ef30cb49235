/*
 * Runs the attack and death states of plane stage fighters. An attack lasts as long as its object
 * stays active, not as long as its clip.
 */
#include "enemies/ObjectStates.h"

#include "combat/AnimatorEvent.h"
#include "combat/StepSkill.h"
#include "engine/animation/Animator.h"

BIND(ObjectState, StateBehaviour) {}
BIND(ObjectAttack, ObjectState) {}
BIND(ObjectDeath, ObjectState) {}

void ObjectAttack::OnBegin() {
    attack = target->attacks[target->curAttackI];
    attack->object.Show();
}

void ObjectAttack::OnStep() {
    // A speed of zero is left alone, so a halted animator isn't set going again by the curve.
    if (animator->speed > 0 && !attack->SkillAnimSpeed.IsEmpty())
        animator->speed = attack->SkillAnimSpeed.At(clip.normalizedTime);
    if (attack->object.IsActiveSelf()) return;
    animator->speed = 1;
    OnAttackOver();
}

void ObjectAttack::OnAttackOver() {
    target->SetState(next);
}

void ObjectAttack::OnLeave() {
    // A state that is left early must not leave its attack running.
    if (attack) attack->object.Hide();
}

void ObjectDeath::OnBegin() {
    if (!target->deadEvent) return;
    target->deadEvent->object.Show();
    target->deadEvent->SetInit();
}

void ObjectDeath::OnStep() {
    if (target->deadEvent) target->deadEvent->UpdateAnima(clip.normalizedTime);
}
