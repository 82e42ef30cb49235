// Holds the game while it is shown, until the back key closes it.
#pragma once

#include "core/TimeScale.h"

class PanelGameSettle : public Component {
  public:
    void openPanel() { object.Show(); }
    void exitPanel() { object.Hide(); }

    void OnCreate() override { object.KeepAcrossScenes(); }
    void OnShow() override;
    void OnHide() override;

  private:
    Pause pause;
};
