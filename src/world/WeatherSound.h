// The sound of the weather, which grows and fades. One at a time: the next waits for the last.
#pragma once

#include "engine/Component.h"

class AudioClip;
class AudioSource;

class WeatherSound : public Component {
  public:
    void Play(const Ref<AudioClip>& clip) { wanted = clip; }  // none: silence
    void OnFrame() override;

    Ref<AudioSource> source;

  private:
    Ref<AudioClip> wanted;
    float loudness = 0;
};
