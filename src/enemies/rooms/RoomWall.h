// Keeps the hero inside a room that fights, on the side where he stood when it came. Wolves pass.
// When the room is won the way is free at once; only what is seen of the wall still falls over.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class RoomWall : public Component {
  public:
    void FallOver();
    static bool KeepsHeroFrom(float z);  // any of those that stand

    void OnShow() override;
    void OnHide() override;
    void OnLateFrame() override;

    Ref<Object> fallen;  // what it leaves

  private:
    float NearestTo(float z, float heroWidth) const;

    bool isAhead = false;  // of the hero
    static inline LiveList<RoomWall> standing;
};
