// The head-up display of a level.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class MemberUseControl;
enum class ChapterBossEnum;

class GamePanel : public Panel<GamePanel> {
  public:
    void showGameWin();
    void showGoRightAni(bool show);
    void setStartTaskAni();
    void showAnimalWavesNear(int wave, int waves);
    // Warns of a boss and spawns it at the end.
    void SetShowBossCome(ChapterBossEnum boss, std::function<void()> spawn);

    Ref<Component> moveControl;
    Ref<MemberUseControl> memberUseControl;
};
