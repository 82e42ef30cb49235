// Says that the store has not answered yet, and that nobody has to wait for it. What the phone
// itself shows meanwhile comes first.
#pragma once

#include "engine/Component.h"

class StoreWait : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    Ref<Object> sign;
    float patience = 0.5f;  // most answers come sooner

  private:
    float waited = 0;
};
