// Plays clips from its object's place. Whether it plays follows the clip's length on the real-time
// clock, so that the game runs the same without a sound device.
#pragma once

#include "engine/Component.h"

class AudioClip;

class AudioSource : public Component {
  public:
    Ref<AudioClip> clip;
    bool loop = false;
    float volume = 1;

    void Play();  // the clip, from its start
    void Stop();
    void Pause();
    void Resume();
    bool IsPlaying() const;
    // Over the clip that plays, as often as wanted.
    void PlayOnce(const Ref<AudioClip>& once, float loudness = 1);

  private:
    double startedAt = 0, pausedAt = 0;
    bool isStarted = false, isPaused = false;
};
