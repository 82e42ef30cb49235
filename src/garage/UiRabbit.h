// A pet's figure in the menus. It hovers, and does a trick when it is tapped.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/StateBehaviour.h"

class AudioClip;

class UiRabbit : public Component {
  public:
    void OnClickToSpecialIdle();

    void OnShow() override;
    void OnHide() override;

    Ref<Animator> myAnimator;
    List<Ref<Object>> effect;  // begin anew at each showing
    Ref<AudioClip> uiComeAC;
};

// On its idle: drops a tap that came during the trick.
class UIIdleRabbit : public StateBehaviour {
  public:
    void OnEnter() override;
};
