// An eye in the world or over the screens. All of its geometry works without a window, on a virtual
// screen of 1280 x 720. Screen points are pixels from the lower left; their z is the distance along
// the camera's view.
#pragma once

#include <vector>

#include "engine/Component.h"
#include "engine/picture/Way.h"

struct Ray {
    Vector3 origin, direction;
};

class Camera : public Component {
  public:
    Camera();
    ~Camera() override;

    // The shown camera tagged "MainCamera"; none while there is none.
    static Ref<Camera> Main();
    // All shown ones, in the order in which they draw.
    static std::vector<Ref<Camera>> InOrder();

    float fieldOfView = 29;  // degrees, from top to bottom
    bool isOrthographic = false;
    float orthographicSize = 5;  // half the height of the view, in units
    int depth = 0;               // cameras with a greater one draw later
    float nearPlane = 1, farPlane = 1000;
    // Shows only the objects of this layer, which other cameras then leave to it; "" is for all
    // others.
    std::string layer;
    bool isForScreens = false;  // shows no world, only the canvases that look through it

    float Aspect() const { return screen.x / screen.y; }
    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 screenPoint) const;
    Ray RayThrough(Vector2 screenPoint) const;
    // Half the width and height of the view at a distance.
    Vector2 HalfSizeAt(float distance) const;

    // In pixels; the window sets it, and scripts may.
    static inline Vector2 screen{1280, 720};

    Way way;  // for the picture
};
