// The card of one VIP tier. It does nothing yet.
#pragma once

#include "engine/Component.h"

class BuyVipPanel : public Component {
  public:
    void ShowDetials() {}
};
