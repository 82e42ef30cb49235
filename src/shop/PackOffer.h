// On the screen of each pack: all its roles alive on one stage, what comes with them, and the
// price. Some wins open one, too: then the level stands still, and the win screen follows.
#pragma once

#include <functional>

#include "core/ItemEnum.h"
#include "core/TimeScale.h"
#include "engine/List.h"
#include "menus/AfterWin.h"

class ItemSlot;
class RoleUiShowSingle;
class ShowCostBtn;
class Text;

class PackOffer : public Component {
  public:
    using Action = std::function<void()>;

    void Open(bool successpop, Action action);
    void BtnBuy();
    void Close();

    void OnShow() override;
    void OnHide() override;

    ItemEnum itemID{};
    Ref<ShowCostBtn> _buyCost;
    Ref<ItemSlot> coins, diamonds;  // that come with it
    Ref<Text> diamondsHeld;         // the pack may cost more than a prompt for diamonds brings
    Ref<Text> buyDestial;           // says the price, with a gap for the gem; may be missing
    // Drivers come in one after the other. Vehicles stand there, and then the last one makes an
    // entrance of its own.
    float delayShow = 0.15f, delayShowRobotTransform = 1;
    int lastEntrance = 0;  // the state that it plays

  private:
    using Roles = List<Ref<RoleUiShowSingle>>;
    void ShowDiamonds();
    void ShowDrivers(const Roles& drivers);
    void ShowVehicles(const Roles& vehicles);
    void EndSale();

    AfterWin afterWin;
    Action successAction;
    Pause pause;  // over a level
    int diamondsHandler = 0;
    double shownAt = 0;
};
