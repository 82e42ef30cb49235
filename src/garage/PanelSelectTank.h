// Chooses the driver: the first screen on the way from the menu into a level.
#pragma once

#include "garage/SelectPanel.h"

class PanelSelectTank : public Panel<PanelSelectTank, SelectPanel> {
  public:
    static constexpr const char* panelName = "PanelSelectRole";

    // From the map, it leads back there. The driver's buttons come after a while.
    static void OpenPanel(bool showSelectChapter, bool showproperty, bool bebackplane,
                          float waitTimeShowBtn);
    static void SetPushRole();  // whom it shows when it opens from outside the garage

    RoleType Roster() const override { return RoleType::T_Sheep; }
    void BtnBack() override;
    // Once, after the first win, the pet's button comes to the middle for a moment. False when
    // there is nothing to teach.
    bool ShowRabbitAppear();

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    Ref<Object> teachRabbitObj;  // dims the screen, with a ring where the button comes
    Ref<Object> rabbitTip;
    static inline bool beShowTeachRabbit = false;  // it was taught

  private:
    void GoOn() override;
    void PlayClick() const override;
    void ShowPushGift() override;
    Sequence DealyShowBtnRabbit();
    void PutRabbitBack();

    Vector2 initRabbitPos;
    Ref<Object> initRabbitParent;  // none while the button is where it belongs
};
