// A pet's figure in the menus. It hovers, and does a trick when it is tapped.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/StateBehaviour.h"

class AudioClip;
class MyParticleScaler;

class UiRabbit : public Component {
  public:
    void OnClickToSpecialIdle();

    void OnShow() override;
    void OnHide() override;

    Ref<Animator> myAnimator;
    List<Ref<Object>> effect;                       // begin anew at each showing
    List<Ref<MyParticleScaler>> myParticleScalers;  // trails, whose width is the world's
    Ref<AudioClip> uiComeAC;
};

// On its idle: drops a tap that came during the trick.
class UIIdleRabbit : public StateBehaviour {
  public:
    void OnEnter() override;
};

// Beside the animator of a pet that swings a club or a shield, whose clips call it.
class UiRabbitAnimEvent_TuoWei : public Component {
  public:
    void PlayDunPaiZaDiAC();
    void ShowBangTuoWei() { SetActive(bangTuoWei, true); }
    void HideBangTuoWei() { SetActive(bangTuoWei, false); }
    void ShowDunTuoWei() { SetActive(dunTuoWei, true); }
    void HideDunTuoWei() { SetActive(dunTuoWei, false); }

    Ref<Object> bangTuoWei, dunTuoWei;  // the trails of both
    Ref<AudioClip> dunPaiZaDiAC;        // the shield strikes the ground
};

// For figures without orders: they appear, and show off again and again.
class UIAnimatorControl : public Component {
  public:
    void OnShow() override;

    Ref<Animator> myAnimator;
    float showSpecialDelayTM = 0;

  private:
    Sequence ShowSpecialDelay();
};
