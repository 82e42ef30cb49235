// The game's item store: a count and a level for each item id, kept in the saved progress.
#pragma once

#include "core/UDataSupport.h"

class USDKDataSupport : public UDataSupport {
  public:
    void OpenLevel(int) override {}
    int PassedGameLevel() override;
    int CurrentGameLevel() override;
    bool IsGaming() override { return beGameing; }
    std::string GetPakcageData() override { return ""; }
    int GetItemLevel(int itemId) override;
    void UpgradeItemLevel(int itemId, int levelUp) override;
    int GetItemCount(int itemId) override;
    void AddItemCount(int itemId, int addCount) override;
    bool UseItemCount(int itemId, int useCount) override;
    std::string GetItemName(int itemId) override;
    void ShowCurrencyConfirmDialog(int itemId, int count, int chargeId, float moeny,
                                   const std::string& message,
                                   std::function<void(bool)> callback) override;

    static bool beGameing;  // a level's HUD is open
};

class USDKDataSupportExtra {
  public:
    static std::string GetItemDescription(int itemId);
    static std::string GetItemIcon(int itemId);
};
