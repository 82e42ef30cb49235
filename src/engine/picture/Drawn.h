// Whatever stands in the picture of the world or of a screen: shapes, particles, trails.
#pragma once

#include <vector>

#include "engine/picture/Graphic.h"
#include "engine/picture/Way.h"

class Batch;

class Drawn : public Graphic {
  public:
    void OnShow() override;
    void OnHide() override;

    // Puts its shapes into the picture.
    virtual void AddTo(Batch& batch) const = 0;

    static const std::vector<Drawn*>& All();  // the shown ones

    // For the picture that is being made.
    Way way;
    Matrix place;  // of its object
    Colour tint;   // from the materials of its figure

  private:
    size_t number = 0;  // in the list of all
};
