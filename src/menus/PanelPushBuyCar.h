// Offers a vehicle to keep: the war god in a form of its own, any other one in the second. It opens
// after a win, and the win screen follows; or over a robot that the hero's driver has just taken:
// then closing it wins the level.
#pragma once

#include "menus/AfterWin.h"
#include "ui/PanelBase.h"

class RoleUiShowSingle;
class ShowCostBtn;

class PanelPushBuyCar : public Panel<PanelPushBuyCar> {
  public:
    // The model, when there is one, is in the level.
    static void OpenPanel(int roleI, bool beSuccessPop, std::function<void()> successAction,
                          const Ref<Object>& roleTF);
    static void OpenFor(int roleI) { OpenPanel(roleI, false, nullptr, nullptr); }  // for scripts

    void OnButtonClick(Object& go) override;
    void BtnBack() override { exitPanel(); }
    void OnCreate() override;

    Ref<Object> btnBack, btnBuy;
    Ref<Object> showcase, XJ_QiangDuo;  // without and with a model in the level
    Ref<RoleUiShowSingle> roleUiShowSingle;
    Ref<ShowCostBtn> _buyCost;

  private:
    void Open();
    void BtnBuy();
    void exitPanel();
    void WinLevel();

    int roleI = 0;
    AfterWin afterWin;
    std::function<void()> successAction;
    Ref<Object> roleTF;
};
