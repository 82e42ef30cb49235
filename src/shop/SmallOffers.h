// Three offers that no screen leads to yet: goods with a fixed price, pocket money, and all
// vehicles at once.
#pragma once

#include "core/RoleType.h"
#include "engine/List.h"
#include "menus/AfterWin.h"
#include "shop/UPayItem.h"
#include "ui/PanelBase.h"

class Text;

// The highest level at once, and packs of coins and diamonds. Nothing can be bought here yet.
class PanelGiftNoNormal : public Panel<PanelGiftNoNormal> {
  public:
    static constexpr const char* panelName = "PanelGiftNoNormal";
    static void OpenPanel(int itemId, RoleType roleType, int roleI,
                          std::function<void()> successAction);
    static void OpenFor(int itemId) { OpenPanel(itemId, {}, 0, nullptr); }  // for scripts
    void BtnBuy() {}

    Ref<Text> buyText;
    List<Ref<Object>> giftShows;  // a picture for each good

  private:
    void ShowDetials();

    int itemId = 0, roleI = 0;
    RoleType roleType{};
    std::function<void()> successAction;
};

// Nothing can be bought here yet, either.
class PanelGiftLHQ : public Panel<PanelGiftLHQ> {
  public:
    static constexpr const char* panelName = "PanelGiftLHQ_0.01";
    static void OpenPanel(std::function<void()> successAction);
    static void OpenAlone() { OpenPanel(nullptr); }  // for scripts
    static void BuyBack(bool /*buy*/) {}
    static inline bool beBuyGiftLHQ = false;
    void BtnBuy() {}  // the button and the purse itself

    Ref<Object> img01_YG;  // not for every store

  private:
    std::function<void()> successAction;
};

class PanelGiftRole2WD : public Panel<PanelGiftRole2WD> {
  public:
    static constexpr const char* panelName = "PanelGiftRole2WD_30";
    // After a win the game stands still, and the win screen follows.
    static void OpenPanel(bool successpop, std::function<void()> successAction);
    static void OpenFor(bool successpop) { OpenPanel(successpop, nullptr); }  // for scripts
    static void BuyBack(bool buy);
    static bool CheckBuy();
    static inline bool beBuyGiftWD = false;

    void BtnBuy();
    void BtnBack() override { exitPanel(); }
    void OnCreate() override;

    Ref<Text> costNum_YG, uiPriceTX_KS;  // on the two buttons that buy it

  private:
    void exitPanel();

    UPayItem payItem;  // not for sale when the price table has no row for it
    AfterWin afterWin;
    std::function<void()> successAction;
};
