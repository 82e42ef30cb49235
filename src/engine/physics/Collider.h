// The places where objects touch. A trigger reports who is in it; a solid collider on the layer
// "Scene" also stops bodies. Contacts are reported to the components of the colliders' own objects,
// see Component.h, when one of the two is moved by a Body, on its object or on a parent, and not
// both by the same. A collider that is hidden or switched off is gone at once, without an exit.
// New sizes count from the next time that the object is shown, moved or scaled.
#pragma once

#include "engine/Component.h"

struct Placed;
struct RoundBox;

class Collider : public Component {
  public:
    bool isTrigger = false;
    Vector3 centre;  // within the object, and scaled with it as all sizes are

    virtual RoundBox WorldShape() const = 0;

    void OnShow() override;
    void OnHide() override;

  private:
    friend class Space;
    Placed* placed = nullptr;  // while it is shown
};

class BoxCollider : public Collider {
  public:
    Vector3 size = Vector3::one;

    RoundBox WorldShape() const override;
};

class CapsuleCollider : public Collider {
  public:
    enum class Axis { X, Y, Z };
    float radius = 0.5f;
    float height = 2;  // from end to end
    Axis axis = Axis::Y;

    RoundBox WorldShape() const override;
};
