// The one way out of a level, whatever has ended it: the level is cleared away, and the menus come
// behind the loading screen.
#pragma once

#include "engine/Component.h"

class LevelExit {
  public:
    // `results` is the screen that is left with the level; it stays until the loading screen goes.
    static void ToGarage(const Ref<Object>& results = nullptr);
    static void ToEndLessGoal(const Ref<Object>& results);
    static void ClearLevel();  // hides what a level has shown, before another scene comes

  private:
    static Sequence EnterGarage(Ref<Object> results);
    static Sequence EnterMap(Ref<Object> results);
    static Sequence LoadMenus(Ref<Object> results);
};
