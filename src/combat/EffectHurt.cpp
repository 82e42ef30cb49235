/*
 * Works out a damage figure each time the object is shown and deals it to hero or squad fighters
 * that enter the trigger.
 */
#include "combat/EffectHurt.h"

#include "combat/Biont.h"
#include "core/Data.h"

BIND(EffectHurt, Component) {
    FIELDS(baseDamage, addDamage, hurtType);
}

void EffectHurt::OnShow() {
    // Base 10 and add 3 give 22 at chapter level 4.
    curDamage = baseDamage + addDamage * Data::self->GetChapterLv();
}

void EffectHurt::OnTriggerEnter(Object& other) {
    const Data& data = *Data::self;
    if (other.layer != data.playerLayer && other.layer != data.RabbitLayer) return;
    if (const Ref<Biont> biont = other.Get<Biont>())
        biont->SetReceiveAttack(curDamage, Vector3::zero, false, hurtType, 0, false);
}
