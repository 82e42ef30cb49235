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

  private:
    bool IsStartTaught() const override;
};
