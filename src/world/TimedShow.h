// Small parts that let things of a level appear, blink and vanish by themselves from the moment in
// which they are shown.
#pragma once

#include "engine/Component.h"

class Animator;

// Hides its object once its animator's clip has played.
class AnimatorHide : public Component {
  public:
    void OnFrame() override;

    Ref<Animator> myAnimator;
};

// The same, or after some time.
class DealyHide : public AnimatorHide {
  public:
    void OnShow() override;
    void OnFrame() override;

    float delayHideTm = 0;
    bool beDelayOnAniTM = false;
};

class autoDestroy : public Component {
  public:
    void OnShow() override;

    float t = 0;
};

// Blinks in groups, with a longer pause after each.
class DealyHideOrShow : public Component {
  public:
    void OnShow() override;

    Ref<Object> ControlObj;
    float showTm = 0, hideTm = 0;
    int ShowNum = 0;        // of a group
    float ShowDelayTm = 0;  // the pause after it
    bool beIgnoreTime = false;

  private:
    Sequence Blink();
    Sequence Pause(float seconds);
};

// Comes and goes in one rhythm.
class DoDelayHideOrShow : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    Ref<Object> showObj;
    bool beInitShow = false;
    float initDelayShow = 0, showTime = 0, hideTime = 0;
    bool beUnscaleTime = false;

  private:
    enum class Phase { None, Shown, Hidden };
    void Start(Phase next);

    Phase phase = Phase::None;
    float elapsed = 0;
};

// Comes some time after it has first been there.
class Delay : public Component {
  public:
    void DelayFunc() { object.Show(); }
    void OnFirstFrame() override;

    float delayTime = 1;
};

// Ends with an effect in its place.
class DelayDestory : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    float delayTime = 0;
    Ref<Object> deadEffect;

  private:
    double deadline = 0;
};

class HideWhenWin : public Component {
  public:
    void OnFrame() override;
};
