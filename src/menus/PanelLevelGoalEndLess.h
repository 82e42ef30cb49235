// The goal screen before an endless run.
#pragma once

#include "menus/GoalScreen.h"

class PanelLevelGoalEndLess : public Panel<PanelLevelGoalEndLess, GoalScreen> {
  public:
    static constexpr const char* panelName = "PanelEndLessGoal";

    static void OpenPanel();
    void exitPanel() { object.Hide(); }
    void BtnStart(bool showRepairTank, bool showRepairPlane) override;
    void BtnBack() override;

    void OnCreate() override;
    void OnShow() override;

    Ref<Object> motoGot, bearGot;  // on prizes that are the player's already

  private:
    bool IsStartTaught() const override;
};
