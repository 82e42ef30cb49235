// Small helpers that scenes and clips name in their data.
#pragma once

#include "engine/Component.h"

class AudioClip;

// Keeps a screen's object when the scene changes.
class GameUI : public Component {
  public:
    void OnCreate() override { object.KeepAcrossScenes(); }
};

// Lets a clip play a sound at a point of it.
class AniSoundEvent : public Component {
  public:
    void EventPoint(Ref<AudioClip> audioClip);
};
