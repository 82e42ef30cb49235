// What the framework adds to things on screens: texts with running colours and shadows, tips that
// rise, and effects that go on in a pause.
#pragma once

#include "engine/screens/Text.h"

// Each of its lines runs from one colour to another.
class UFontEffect : public Text {
  public:
    void Paint(ScreenPainter& painter) const override;

    bool isGradient = false;
    Colour topColor, bottomColor{0, 0, 0, 1};
    bool isShadow = false;
    Colour shadowColor{0, 0, 0, 1};
    Vector2 shadowDistance{1, -1};
};

// Keeps the particles of its object and below moving by real time.
class USetParticleSysIgnoreTimeScale : public Component {
  public:
    void OnCreate() override;
};

// The base of a short message that rises over the screen and goes.
class UAlertTipItem : public Component {
  public:
    virtual void SetText(const std::string& tip) = 0;
    void startMove() { Run(Rise()); }
    void OnCreate() override;

  private:
    Sequence Rise();
};
