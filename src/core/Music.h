// The music. One piece gives way to the next, and goes on when it is wanted again. It sinks while a
// level has nobody to fight, and while somebody speaks.
#pragma once

#include "engine/Component.h"

class AudioClip;
class AudioSource;

class Music : public Component {
  public:
    void Play(const Ref<AudioClip>& wanted) { piece = wanted; }
    void SetVolume(float wanted);  // 1, or 0 while the game's sound is off
    void OnFrame() override;

    Ref<AudioSource> source, voices;
    float betweenFights = 1, underVoices = 1;           // against its loudness in a fight
    float riseTime = 1, sinkTime = 1, partingTime = 1;  // seconds, from silence to full and back

  private:
    float Wanted() const;

    Ref<AudioClip> piece;
    float volume = 1, loudness = 1;
};
