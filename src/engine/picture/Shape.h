// One of the simple bodies that every figure, tree and house is made of. An object may carry
// several. Its place, turn and size are those within the object.
#pragma once

#include "engine/picture/Drawn.h"
#include "engine/picture/Material.h"

class Shape : public Drawn {
  public:
    // All fill a cube of their size. Cylinder, cone and ring stand around the y axis; a ring is as
    // thick as it is high.
    enum class Mesh { box, soft, sphere, cylinder, cone, ring };
    // Painted on, one unit of the pattern being one of the world.
    enum class Pattern { plain, tiles, stripes, planks, bricks, water, grass };

    Mesh mesh = Mesh::box;
    Vector3 size = Vector3::one;
    Vector3 at;
    Quaternion turn;
    Ref<Material> material;  // shared with others
    int skin = -1;           // or one of the skins that its figure's Materials wear
    float glow = 0;          // 1: as bright in the shade as in the sun
    Pattern pattern = Pattern::plain;
    Vector2 offset;      // moves the pattern: flowing water, passing ground
    int order = 0;       // among see-through shapes a greater one is drawn later
    bool shadow = true;  // throws one

    void AddTo(Batch& batch) const override;
};
