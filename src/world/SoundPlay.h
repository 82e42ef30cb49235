// A sound that is heard whenever its object appears, or as a loop for as long as that is there.
#pragma once

#include "core/SoundSpecialEffectMgr.h"

class SoundPlay : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override { loop.Hold(effectAC, false); }

    Ref<AudioClip> effectAC;
    bool isLoop = false;

  private:
    HeldSound loop;
};
