// Shows effects at points of one clip, such as the sparks of a blow, and hides itself after the
// last one.
#pragma once

#include "combat/AnimaPointEffect.h"

class Animator;

class AddAnimaEffect : public Component {
  public:
    void SetAddAnima(Ref<Animator> anima, const std::string& curStateName);
    void UpdateAnima();  // one effect a frame at most
    void SetInitAnima();

    void OnShow() override;
    void OnFrame() override;

    bool beUpdateSelf = false;  // otherwise somebody else calls UpdateAnima
    Ref<Animator> myAnimator;
    std::string curAniName;  // the state
    List<AnimaPointEffect> pointEffects;
    int pointEffI = 0;  // the next one
};
