// A button that grows while it is pressed, beats while it waits, and may refuse clicks that follow
// each other too fast.
#pragma once

#include "engine/Value.h"
#include "engine/screens/Button.h"

class UButton : public Button {
  public:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnPointerClick(const Pointer& pointer) override;

    static Ref<UButton> current;  // of the last click that counted

    bool needChangeScaleOnClick = false;
    float scaleMultipleOnClick = 1.2f, scaleTimeOnClick = 0.3f;
    Curve animationCurveOnClick{{0, 0}, {1, 1}};
    bool needChangeScale = false;  // the beat
    float scaleMultiple = 1.2f, scaleTime = 1;
    Curve animationCurve;
    bool canDoubleClick = false;  // clicks of any button just before it make it refuse its own

    // Tells the log of the way from page to page.
    bool needSendPageLog = false, isPage = false;
    std::string pagePage, toName, mark;

  private:
    void Beat();
    void SendPageLog() const;

    static inline double lastTime = 0;
    Vector3 startScale;
};
