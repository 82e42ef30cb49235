// Offers a vehicle; after a win, the win screen follows.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class PanelPushBuyCar : public Panel<PanelPushBuyCar> {
  public:
    static void OpenPanel(int roleI, bool beSuccessPop, std::function<void()> successAction,
                          const Ref<Object>& roleTF);
};
