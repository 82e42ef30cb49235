/*
 * Registers two HUD components that have no fields to load.
 */
#include "bosses/BossComeWarning.h"

BIND(BossComeWarning, Component) {}
BIND(BossHp, Component) {}
