// The card of one VIP tier: its price, and the role that comes with it.
#pragma once

#include "core/ItemEnum.h"
#include "engine/Component.h"

class RoleUiShowSingle;
class ShowCostBtn;

class BuyVipPanel : public Component {
  public:
    void ShowDetials();

    ItemEnum vipItemEnum{};
    Ref<RoleUiShowSingle> roleUiShow;  // may be missing
    Ref<ShowCostBtn> _buyCost;
    bool beShowGiftCome = false;  // a driver comes as with a pack

  private:
    void ShowRole();
};
