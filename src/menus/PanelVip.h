// Sells the two VIP tiers, both on one screen or each in a window of its own, and grants them.
#pragma once

#include "core/ItemEnum.h"
#include "ui/PanelBase.h"

class BuyVipPanel;
class VipShowDetial;

enum class VIPShowType { 全部 = 0, VIP1 = 1, VIP2 = 2 };

class PanelVip : public Panel<PanelVip> {
  public:
    // The action runs when the screen closes.
    static void OpenPanel(VIPShowType showType, bool gamesuccesspop,
                          std::function<void()> successAction);
    static void OpenForm(VIPShowType form) { OpenPanel(form, false, nullptr); }  // for scripts
    // Grants a tier once; a restored one without its diamonds.
    static void BuyVip(int itemID, bool beRestore);
    static inline bool beBuyVip1 = false, beBuyVip2 = false;

    void BtnVIP(ItemEnum tier);
    void BtnBack() override;
    void OnCreate() override;

    VIPShowType showType{};

  private:
    void ShowDetials(bool onlyButtons);

    List<Ref<VipShowDetial>> vipDetialList;
    std::function<void()> successAction;
};

// The card of a tier.
class VipShowDetial : public Component {
  public:
    void BtnVip();

    ItemEnum vipEnum{};
    Ref<Object> btnVip, hasBuy;
    Ref<BuyVipPanel> buyVipPanel;
};
