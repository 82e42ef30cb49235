// Offers a driver to keep, for money. The golden one, in the second form, has no price yet.
#pragma once

#include "menus/AfterWin.h"
#include "ui/PanelBase.h"

class RoleUiShowSingle;
class ShowCostBtn;
class Text;
struct UPayItem;

class PanelPushBuyRole : public Panel<PanelPushBuyRole> {
  public:
    static void OpenPanel(int roleI, bool beSuccessPop, std::function<void()> successAction);
    static void OpenFor(int roleI) { OpenPanel(roleI, false, nullptr); }  // for scripts

    void BtnBuy();
    void BtnBack() override { exitPanel(); }
    void BtnBack1() { exitPanel(); }
    void OnCreate() override;
    void OnShow() override;

    int roleI = 0;
    float delayShowRole = 1;                 // seconds until he comes onto the stage
    Ref<RoleUiShowSingle> roleUiShowSingle;  // may be missing
    Ref<ShowCostBtn> costBuy_YG;
    Ref<Text> buyDestial;

  private:
    void exitPanel();

    int roleItemID = 0;
    const UPayItem* payItem = nullptr;  // null: not for sale
    AfterWin afterWin;
    std::function<void()> successAction;
};
