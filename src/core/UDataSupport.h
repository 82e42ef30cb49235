// Where counts and levels of items are kept. The game installs its provider once at the start; all
// spending and earning goes through Instance.
#pragma once

#include <functional>
#include <memory>
#include <string>

class UDataSupport {
  public:
    virtual ~UDataSupport() = default;

    virtual void OpenLevel(int levelTo) = 0;
    virtual int PassedGameLevel() = 0;
    virtual int CurrentGameLevel() = 0;
    virtual bool IsGaming() = 0;
    virtual std::string GetPakcageData() = 0;
    virtual int GetItemLevel(int itemId) = 0;
    virtual void UpgradeItemLevel(int itemId, int levelUp) = 0;
    virtual int GetItemCount(int itemId) = 0;
    virtual void AddItemCount(int itemId, int addCount) = 0;
    // False when there are too few: then nothing is spent, and the caller grants nothing.
    virtual bool UseItemCount(int itemId, int useCount) = 0;
    virtual std::string GetItemName(int itemId) = 0;
    virtual void ShowCurrencyConfirmDialog(int itemId, int count, int chargeId, float moeny,
                                           const std::string& message,
                                           std::function<void(bool)> callback) = 0;

    int CoinCount() { return GetItemCount(coin); }
    void AddCoin(int count) { AddItemCount(coin, count); }
    bool UseCoin(int count) { return UseItemCount(coin, count); }
    int DiamondCount() { return GetItemCount(diamond); }
    void AddDiamond(int count) { AddItemCount(diamond, count); }
    bool UseDiamond(int count) { return UseItemCount(diamond, count); }

    static std::unique_ptr<UDataSupport> Instance;

  private:
    static constexpr int diamond = 1, coin = 2;
};
