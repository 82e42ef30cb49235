// A layer of the screens: pictures, texts and figures below its object are drawn together, in the
// order of the object tree, figures last. Canvases inside a canvas have an order of their own.
#pragma once

#include "engine/picture/Layer.h"
#include "engine/screens/LastPicture.h"

class Canvas : public Layer {
  public:
    // The whole screen in design units: 960 x 540 at 16:9. A wider window shows more at the sides,
    // a narrower one more above and below.
    static Vector2 Size();
    static float UnitsPerPixel();
    // From pixels to design units, both from the lower left corner.
    static Vector2 ToUnits(Vector2 pixels) { return pixels * UnitsPerPixel(); }
    // The shown ones, from the lowest to the topmost.
    static std::vector<Ref<Canvas>> InOrder();

    // The eye that sees it, kept as wide as the screen; without a name it is the outer canvas's.
    Ref<Camera> camera;
    Ref<Camera> Eye() const;

    bool Prepare() override;
    void Draw() override;
    void OnCreate() override;
    void OnHide() override;

  private:
    CanvasContent content;  // of the picture that is being made
    LastPicture last;
};
