// What a hit does to a fighter's look: red for a moment, grey while it is frozen, and a jolt. They
// sit on child objects of their own that are shown only as long as the colour lasts.
#pragma once

#include <optional>

#include "engine/Component.h"
#include "engine/List.h"

class TurnRed : public Component {
  public:
    void SetTurnRed(int p);   // flashes; p chooses the material
    void SetTurnInit(int p);  // back to the usual colour
    void OnCreate() override;
    void OnFrame() override;

    bool beRedMaterials = false;  // shows the objects instead of colouring them
    float ShowRedTime = 0;
    float pause = 0;  // after a flash, in which hits don't cause another
    List<Ref<Object>> materialObj;

  private:
    std::optional<Colour> initColor;  // known once the figure has been looked at
    float showTime = 0;
    double restsUntil = 0;
    int colorPosition = 0;
};

class SetFrozen : public Component {
  public:
    void SetTurnFrozen(int p);
    void SetTurnInit(int p);

    List<Ref<Object>> materialObj;

  private:
    std::optional<Colour> initColor;
};

// Beside a TurnRed: the figure leans and comes back, over and over while it is being hit.
class HitJolt : public Component {
  public:
    void OnCreate() override;
    void OnShow() override { time = 0; }
    void OnFrame() override;
    void OnHide() override;

    Ref<Object> model;  // holds the "Figure", which no clip moves as a whole
    Vector3 lean;       // degrees
    float length = 0.12f;

  private:
    Ref<Object> figure;
    Vector3 rest;
    float time = 0;
};
