// A sound that is heard whenever its object appears.
#pragma once

#include "engine/Component.h"

class AudioClip;

class SoundPlay : public Component {
  public:
    void OnShow() override;

    Ref<AudioClip> effectAC;
};
