// Offers a vehicle to keep. It opens after a win, with the vehicle on a stage, and the win screen
// follows; or over a robot that the hero's driver has just taken: then closing it wins the level.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class Image;
class Text;

class PanelPushBuyCar : public Panel<PanelPushBuyCar> {
  public:
    // The model, when there is one, is in the level.
    static void OpenPanel(int roleI, bool beSuccessPop, std::function<void()> successAction,
                          const Ref<Object>& roleTF);

    void OnButtonClick(Object& go) override;
    void BtnBack() override { exitPanel(); }
    void OnCreate() override;

    Ref<Object> btnBack, btnBuy;
    Ref<Object> showcase, XJ_QiangDuo;  // without and with a model in the level
    Ref<Image> costIcon;
    Ref<Text> costText;

  private:
    void Open();
    void BtnBuy();
    void exitPanel();
    void WinLevel();

    int roleI = 0;
    bool beSuccessPop = false;
    std::function<void()> successAction;
    Ref<Object> roleTF;
};
