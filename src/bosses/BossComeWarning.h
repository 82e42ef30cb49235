// The places of a boss's warning and HP bar on the HUD. Nothing is drawn there yet: the warning is
// over at once, and the bar stays empty.
#pragma once

#include <functional>

#include "engine/Component.h"

class Enemy;
enum class ChapterBossEnum;

class BossComeWarning : public Component {
  public:
    // Calls back when it is over.
    void SetShow(ChapterBossEnum, std::function<void()> overAction) {
        if (overAction) overAction();
    }
};

class BossHp : public Component {
  public:
    void SetBossHpInit(const Ref<Enemy>& /*enemy*/, int /*maxHp*/, int /*allMaxHp*/,
                       ChapterBossEnum) {}
};
