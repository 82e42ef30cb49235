// A short way to the item store for screens and framework services.
#pragma once

#include "core/UDataSupport.h"

class UInnerDataManager {
  public:
    static void OpenLevel(int levelTo) { Store().OpenLevel(levelTo); }
    static int MaxLevel() { return Store().PassedGameLevel(); }
    static int CurrentLevel() { return Store().CurrentGameLevel(); }
    static bool IsGaming() { return Store().IsGaming(); }
    static std::string PakcageData() { return Store().GetPakcageData(); }
    static int GetItemLevel(int itemId) { return Store().GetItemLevel(itemId); }
    static void UpgradeItemLevel(int itemId, int levelUp) {
        Store().UpgradeItemLevel(itemId, levelUp);
    }
    static int GetItemCount(int itemId) { return Store().GetItemCount(itemId); }
    static std::string GetItemName(int itemId) { return Store().GetItemName(itemId); }
    // A loss is refused when there are too few.
    static bool ChangeItemCount(int itemId, int changedCount) {
        if (changedCount < 0) return Store().UseItemCount(itemId, -changedCount);
        Store().AddItemCount(itemId, changedCount);
        return true;
    }

  private:
    static UDataSupport& Store() { return *UDataSupport::Instance; }
};
