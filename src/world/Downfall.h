// A hundred units of rain, snow or falling leaves, around its place along the road. Its particles
// live only while they may be seen, and then as if they had been falling all the time.
#pragma once

#include "engine/Component.h"

class AudioClip;
class Particles;

class Downfall : public Component {
  public:
    void Begin();
    void End();  // hides it as soon as the last has come down
    bool IsFalling() const { return !isEnding && IsNearView(); }

    void OnFrame() override;

    Ref<Particles> falling;  // with all below it
    Ref<AudioClip> sound;

  private:
    bool IsNearView() const;
    void SetGiving(bool isGiving);
    void CatchUp();

    double since = 0;
    bool isEnding = false;
};
