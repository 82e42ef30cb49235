// The results of an endless run that the player has left: how far it went, and what its boxes have
// paid on the way.
#pragma once

#include "core/RoleType.h"
#include "menus/SettleScreen.h"

class RoleUIShow;
class SettleBtnContrl;
class SettleReward;
class SortCompent;
class SpriteNumber;

class PanelEndLessSettle : public Panel<PanelEndLessSettle, SettleScreen> {
  public:
    static constexpr const char* panelName = "PanelEndLessSettle";

    static void OpenPanel();
    void BtnNext() override;  // to another run; so does the back key
    void BtnBack() override;  // to the garage

    void OnCreate() override;

    void RefreshRole();  // after a change of the roster

    Ref<Object> LabelDistanceTF, panel_bgTF, partilceTF, btnNextTF;
    Ref<SpriteNumber> endLessDistance;
    float distanceAniTM = 0, distanceAniDelay = 0;  // steps of the count, and seconds between them
    Ref<SettleReward> settleReward;
    Ref<SettleBtnContrl> settleBtnContrl;
    Ref<SortCompent> sortCompent;
    Ref<RoleUIShow> roleUIShow;
    // Who is offered; the chosen one instead of a role that can't be raised any more.
    RoleType roleType{};
    int roleI = 0;

  private:
    void openPanel();
    void HideParts();
    void ShowRole();
    Sequence Reveal();
    Sequence CountUp();
};
