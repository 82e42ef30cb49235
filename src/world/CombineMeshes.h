// Draws many shapes that never move as one: a glance tells whether any of them is in the picture.
#pragma once

#include "engine/picture/Shape.h"

class CombineMeshes : public Drawn {
  public:
    void Combine();  // takes over the shapes of all below it, once

    void AddTo(Batch& batch) const override;

  private:
    std::vector<Ref<Shape>> shapes;
    Vector3 centre;
    float radius = 0;
};
