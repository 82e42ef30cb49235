// Records of fighters' data that tie effects and attacks to points of an animation.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;
class NormalSkill;

// Something that appears, is spawned or disappears when a clip has come to aniTime.
struct AnimaPointEffect {
    float aniTime = 0;
    bool beCreatObj = false;      // spawn effectObj from the pool instead of showing it
    bool beDisappearObj = false;  // hide it
    Ref<Object> effectObj;
    Ref<AudioClip> effectAudioClip;
    Ref<Object> effectPos;
    Vector3 disPos;

    void SetAnimaPoint() const;
    void HideMyself() const;
};

// The special attack of the hero and of squad members.
struct SpecialAttack {
    Ref<Object> SpecialAttackTF;
    float SpecialAttackAnima = 0;  // clip time at which it is shown
};

struct CommonSkill {
    Ref<NormalSkill> PreSkill, MidSkill, EndSkill;
};
