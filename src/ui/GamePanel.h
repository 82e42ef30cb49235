// The head-up display of a level.
#pragma once

#include "ui/PanelBase.h"

class MemberUseControl;

class GamePanel : public Panel<GamePanel> {
  public:
    void showGameWin();
    void showGoRightAni(bool show);
    void setStartTaskAni();

    Ref<Component> moveControl;
    Ref<MemberUseControl> memberUseControl;
};
