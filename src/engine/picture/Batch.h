// Collects the shapes that one view shows, ready for the graphics driver: those of one mesh lie
// beside each other, and all that makes one look different from the next travels in its record.
#pragma once

#include <vector>

#include "engine/picture/Meshes.h"
#include "engine/picture/Shape.h"
#include "engine/picture/View.h"

class Batch {
  public:
    // What is painted on a flat shape, instead of a pattern.
    enum class Spot { dot = 16, disc, ring, star, spark, cloud, band };
    struct Look {
        Colour colour;
        float glow = 0;  // from 1 to 2 it gives more and more light instead of covering
        float pattern = 0;
        Vector2 offset;
        int order = 0;
        bool throwsShadow = true;
    };
    struct Record {
        Vector4 rows[3];  // of the matrix out of the shape's own space
        Colour colour;
        float glow, pattern;
        Vector2 offset;
        float rounding;  // radius of the edges as a share of the shape's size
        float distance;  // from the eye
    };
    // One that does not stand in the list of its mesh.
    struct Single {
        int order;
        Meshes::Mesh mesh;
        Record record;
    };

    // `sun` is the view whose shapes throw shadows into this one; null without shadows. The height
    // of the picture, in pixels, tells how fine a shape has to be.
    Batch(const View& view, const View* sun, float height)
        : view(view), sun(sun), pixelsAtOneUnit(height / 2 / view.halfAtOne.y) {}

    void Add(Shape::Mesh mesh, const Matrix& place, const Look& look);
    void AddFlat(const Matrix& place, const Look& look);
    // Solid shapes from near to far, so that less is drawn only to be covered; see-through ones
    // from far to near.
    void Sort();

    const View& view;  // it outlives the batch
    float behind = 0;  // seconds from the moment that is shown to the last step
    float alpha = 1;   // of all that is added from now on
    std::vector<Record> solid[Meshes::count], shadows[Meshes::count];
    std::vector<Single> painted;  // solid ones with patterns or snow, and rare meshes
    std::vector<Single> fading;   // would be solid but for `alpha`
    std::vector<Single> seeThrough;

  private:
    float PixelsOf(const Matrix& place, float radius, float distance) const;

    const View* sun;
    float pixelsAtOneUnit;  // how large a unit looks from a distance of one
};
