/*
 * Registers both components; its display methods do nothing, and the boss is spawned at once,
 * without a warning.
 */
#include "ui/GamePanel.h"

#include "ui/MemberUseControl.h"

BIND(MemberUseControl, Component) {}
BIND(GamePanel, Component) {}

void GamePanel::showGameWin() {}
void GamePanel::showGoRightAni(bool) {}
void GamePanel::setStartTaskAni() {}
void GamePanel::showAnimalWavesNear(int, int) {}
void GamePanel::SetShowBossCome(ChapterBossEnum, std::function<void()> spawn) {
    spawn();
}
