// The goal screen before a level: what the chapter asks for and pays, and the cards that may come
// along.
#pragma once

#include "menus/GoalScreen.h"

class CardControl;
class LevelTarget;
class Text;

class PanelLevelGoal : public Panel<PanelLevelGoal, GoalScreen> {
  public:
    static constexpr const char* panelName = "Panellevelgoal";

    static void OpenPanel(int chapterI);
    void exitPanel() { object.Hide(); }
    void BtnStart(bool showRepairTank, bool showRepairPlane) override;
    void BtnBack() override;

    void OnCreate() override;

    Ref<Text> chanpterNumTX;
    Ref<LevelTarget> levelTarget;
    Ref<CardControl> cardControl;

  private:
    void openPanel(int id);
    bool IsStartTaught() const override;
    bool PayStart() const;  // stamina and cards
};
