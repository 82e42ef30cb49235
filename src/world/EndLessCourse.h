// Leads the hero through an endless run: the first wave comes when he has driven in, and each of
// the others some way behind the last one. Where a supply station is due, it comes on the way.
#pragma once

#include "engine/Component.h"

class EndLessCourse : public Component {
  public:
    void OnFrame() override;

    Vector2 wayToWave{60, 100};  // at least, at most
    float wayToStation = 30;

  private:
    enum class Leg { Entrance, Wave, Road, Station };
    void OnRoad();
    void BeginWave();
    void BeginRoad();
    static float Hero();  // his place on the road

    Leg leg = Leg::Entrance;
    float nextWave = 0, nextStation = 0;  // their places
    int suppliedWave = -1;                // had its station
};
