// Small parts that play the clips of a level's things now and then.
#pragma once

#include <string>

#include "engine/Component.h"
#include "engine/animation/StateBehaviour.h"

enum class AnimatorShowType { ALWAYS, INTERVAL_PLAY, INTERVAL_APPEAR };

// Plays some loops, then holds still or is gone for a while.
class DoAnimator : public Component {
  public:
    void OnShow() override;

    Ref<Animator> thisAni;
    AnimatorShowType aniShowType{};
    float startTime = 0, intervalTime = 0;
    int continueTimes = 0;      // loops
    bool beAlwaysShow = false;  // also before it first plays

  private:
    Sequence Play();
};

// Idles, and does something special now and then.
class DoAnimatorIdleToSpecial : public Component {
  public:
    void OnShow() override;

    Ref<Animator> thisAni;
    bool beHasAniAppear = false;
    float startSpecialTime = 0, intervalIdleTime = 0;
    int continueSpecialLoopTimes = 0;
    bool beShowSpecialAni = false;

  private:
    Sequence Play();
};

// In an animator's graph: goes from one state to another after some loops.
class AnimatorStateChange : public StateBehaviour {
  public:
    void OnUpdate() override;

    float loopTm = 1;
    std::string curAni, toAni;
};
