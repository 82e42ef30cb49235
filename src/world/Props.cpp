/*
 * Lets a pickup act on the first FollowC that touches it: a gem adds a diamond, an accelerator
 * speeds up the plane, and the object then hides.
 */
#include "world/Props.h"

#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "player/FollowC.h"
#include "world/FlyShootModel.h"

BIND_ENUM(PropType, Accelerate, Shield, Magnet, Shotgun, Gem)
BIND(Props, ObjectBase) {
    FIELDS(propType, accelerateTm, propAC);
}

void Props::OnTriggerEnter(Object& other) {
    if (isDead || !other.Get<FollowC>()) return;
    // Set before the effects, so that a second contact changes nothing.
    isDead = true;
    if (propType == PropType::Gem) UDataSupport::Instance->AddDiamond(1);
    if (propType == PropType::Accelerate && FlyShootModel::self)
        FlyShootModel::self->SetAccelerateMode(true, accelerateTm);
    if (propAC) SoundEffectMgr::self->SetPlayEffectAC(propAC);
    object.Hide();
}
