/*
 * Puts one point of an animation into effect by hiding, spawning or showing its object and playing
 * its sound, and binds the records that hold such data.
 */
#include "combat/AnimaPointEffect.h"

#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"

BIND_RECORD(AnimaPointEffect) {
    FIELDS(aniTime, beCreatObj, beDisappearObj, effectObj, effectAudioClip, effectPos, disPos);
}
BIND_RECORD(SpecialAttack) {
    FIELDS(SpecialAttackTF, SpecialAttackAnima);
}
BIND_RECORD(CommonSkill) {
    FIELDS(PreSkill, MidSkill, EndSkill);
}

// Hiding wins if both flags are set. The sound plays even without effectObj, but a spawn needs
// effectPos, whose position is read unchecked.
void AnimaPointEffect::SetAnimaPoint() const {
    if (effectObj && beDisappearObj)
        effectObj->Hide();
    else if (effectObj && beCreatObj)
        Data::self->objectPool->SetSpawn(effectObj, effectPos->Position() + disPos);
    else if (effectObj)
        effectObj->Show();
    SoundEffectMgr::self->SetPlayEffectAC(effectAudioClip);
}

void AnimaPointEffect::HideMyself() const {
    Log::Passing("HideMyself");
    if (effectObj) effectObj->Hide();
}
