// The supply station of an endless run: a crate that falls from the sky and unfolds into a
// workshop. Its mechanic plays with a wrench for as long as it stands there.
#pragma once

#include "engine/Component.h"
#include "engine/animation/StateBehaviour.h"

class Animator;

class Station : public Component {
  public:
    void SetComeIn();
    void ShowWindows(bool show);  // only tells that it would

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;

    // The wrench is thrown after a rest, and caught again after a while. In between the mechanic
    // may show a trick or welcome the hero: after some seconds of play, with some chance.
    float idle1ExistTime = 10, idle2ExistTime = 10;
    float toShowTime = 10, toShowRate = 1;
    float toWelcomeTime = 10, toWelcomeRate = 1;
    Ref<Object> effect;  // once it has unfolded

  private:
    void PlayInIdle2();

    Ref<Animator> myAnimator;
    float Idle1ToIdle2time = 0, jumpTime = 0;
    bool isPlayShowEnd = false, isPlayWelcomeEnd = false;  // done since the last rest
};

// The hero waits until the station stands, but not for ever.
class StationAni : public StateBehaviour {
  public:
    void OnEnter() override;
    void OnUpdate() override;

    Ref<AudioClip> enterAudio;

  private:
    float aniTime = 0;
};
