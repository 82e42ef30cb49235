// Throws enemies of the plane stage one after another, each onto paths of its own. It begins as
// soon as it is shown.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "world/MovePathControl.h"

struct ThrowEnemy {
    void ThrowFrom(Vector3 place, const Ref<Object>& handEffect) const;

    Ref<Object> nomalEnemy;
    float ThrowNextTime = 0;  // before the next one
    List<AddMovePath> addMovePaths;
};

class ThrowEnemys : public Component {
  public:
    void AddThrowEnemy();

    void OnShow() override;
    void OnFrame() override;

    Ref<Object> throwPoint;  // how high and how far along the road
    Ref<Object> bossTF;      // how deep in the picture
    Ref<Object> throwHandEffect;
    float yRange = 0;  // how far above or below the point
    List<ThrowEnemy> enemys;

    int throwI = 0;  // who comes next

  private:
    double throwTm = 0;
};
