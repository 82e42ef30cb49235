// Counts 3, 2, 1 over a paused game and lets it go on.
#pragma once

#include "engine/Component.h"

class Text;

class CountDown : public Component {
  public:
    void OnShow() override;

    Ref<Text> CountDownText;

  private:
    Sequence Count();
};
