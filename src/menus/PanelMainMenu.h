// The title screen: the convoy is on its way, and whoever starts comes along. At the first start of
// a run it also asks and offers what has to come before the game.
#pragma once

#include "ui/PanelBase.h"

class MainMenuInitAni;
class Text;

class PanelMainMenu : public Panel<PanelMainMenu> {
  public:
    static constexpr const char* panelName = "PanelMainMenu";

    static void OpenPanel() { Open(); }
    void exitPanel() { object.Hide(); }
    void showEmailNum(int count);  // unread letters

    void BtnStart();
    void BtnExit();
    void BtnBack() override { BtnExit(); }
    void BtnOption();
    void BtnLogin();
    void BtnLottery();
    void BtnEmail();
    void BtnService();
    void BtnCDKey();
    void BtnActivity();
    void BtnSelect();  // the tick under the terms of use
    void BtnUserServer();
    void BtnUserPrivacy();

    void OnCreate() override;
    void OnFirstFrame() override;
    void OnShow() override;
    void OnButtonClick(Object& go) override;

    Ref<Object> startAniTF;  // the light around the start button
    Ref<Text> ID, emailnum;
    Ref<Object> emailNumTF;
    Ref<MainMenuInitAni> initAni;
    Ref<Object> btnStart, btnService, selectUserPratice;
    Ref<Object> btn360TF;  // the badge of a store, for builds that show one

  private:
    Sequence Welcome();
    Sequence ShowPanelPop();  // at the start of the game, one after another
    Sequence BlinkStart();
    void ShowTick();

    bool checkLogin = false;  // they have come
};
