// Leads the hero through an endless run: the first wave comes when he has driven in, and each of
// the others some way behind the last one.
#pragma once

#include "engine/Component.h"

class EndLessCourse : public Component {
  public:
    void OnFrame() override;

    Vector2 wayToWave{60, 100};  // at least, at most
    Ref<Object> bossBarrier;     // bosses close the road with it

  private:
    enum class Leg { Entrance, Wave, Road };
    void BeginWave();

    Leg leg = Leg::Entrance;
    float nextWave = 0;  // its place on the road
};
