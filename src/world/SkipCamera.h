// The button that cuts an entrance short: the hero's own at the start of a level, or a squad
// member's by helicopter.
#pragma once

#include "ui/PanelBase.h"

class Helicopter;

enum class SkipType { StartCamera = 0, RabbitCamera = 1 };

class SkipCamera : public Panel<SkipCamera> {
  public:
    static void OpenPanel();
    void ClosePanel();
    void Skip();  // the button

    void OnShow() override { isClick = false; }

    bool isClick = false;
    Ref<Helicopter> hp;
    SkipType type = SkipType::StartCamera;
};
