// Lets the world be drawn more coarsely on large screens, where no graphics card helps. Window and
// screens stay as they are.
#pragma once

#include "engine/Component.h"

class RenderSizeSwitch : public Component {
  public:
    void setDesignContentScale();

    void OnFirstFrame() override { setDesignContentScale(); }
    void OnProgramPause(bool isPaused) override;

    // In pixels; 0 until they are chosen.
    int scaleWidth = 0, scaleHeight = 0;

  private:
    void ChooseSize();
};
