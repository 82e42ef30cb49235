// Sells coins, diamonds and packs. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelGameShop : public Panel<PanelGameShop> {
  public:
    static void OpenPanel() {}
    void ShowViewIndex(int /*index*/) {}
};
