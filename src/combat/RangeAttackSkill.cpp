/*
 * Deals its damage directly to the target that its fighter holds at the moment it is shown, unless
 * that target is missing, dead or too far off.
 */
#include "combat/RangeAttackSkill.h"

#include "core/Data.h"

BIND(RangeAttackSkill, Component) {
    FIELDS(attackType, debuffTm);
    FIELDS(isThinkDis, attackDis, isSelfDamege, damageBase, damageAddWithLevel);
}

void RangeAttackSkill::OnCreate() {
    biont = GetInParents<Biont>();
}

void RangeAttackSkill::OnShow() {
    const int damage = isSelfDamege ? damageBase + damageAddWithLevel * Data::self->GetChapterLv()
                                    : biont->GetDamage();
    const Ref<Biont> target = biont->attackTargetObj;
    if (!target || target->isDead) return;
    // Only the distance along z counts; a target high above but level in z is in reach.
    const float way = std::abs(biont->object.Position().z - target->object.Position().z);
    if (isThinkDis && way > attackDis) return;
    target->SetReceiveAttack(damage, Vector3::zero, false, attackType, debuffTm, false);
}
