// What a supply station of the endless run has to offer: a role that is due at this wave, or else
// to repair driver, vehicle and pet. The first repair ever is free.
#pragma once

#include "core/Prices.h"
#include "core/RoleType.h"
#include "ui/PanelBase.h"

class Animator;
class Image;
class ShowCostBtn;
class Text;

class PanelSupply : public Panel<PanelSupply> {
  public:
    // Offered at a wave, and once more four times waveFlag waves later.
    struct SupplyRole {
        ItemEnum itemEnum = ItemEnum::NONE;
        int waveBaseNum = 0, waveFlag = 0;
    };

    static void OpenPanel();  // stays closed when there is nothing to offer

    void OnButtonClick(Object& go) override;
    void BtnBack() override;
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    bool BeChangeBuyRole = false;  // a new role is heard, and HP are stored
    Ref<Image> ShowSupplyItem;
    Ref<Object> ShowRepairWord, ShowBuyWord;
    List<Ref<Object>> roleLightAni;
    List<Ref<Object>> RewardTipWords;
    List<Ref<Text>> RepairTX, BuyTX;
    Ref<Animator> BgAni, repairRoleAni;
    Ref<Object> BtnRepairTF, BtnBuyTF;
    Ref<ShowCostBtn> btnBuyCost;
    Ref<Object> btnRepair, btnBuy, btnGet, btnBack;
    List<std::string> SupplyItemIMGs;  // pictures: six drivers, then the vehicles
    List<SupplyRole> supplyRoleList;
    // For who has lost more than half of it all, and for others.
    int costOfWreck = 0, costOfRepair = 0;

    bool beRepairFree = false;
    int repairCostNum = 0;  // otherwise

  private:
    void Open();
    bool CheckRepairRole() const;
    bool CheckBuyRole();
    void ShowDetials();
    int ShowRepair();
    int ShowOffer();
    void ShowPicture(int index);
    void ShowRewardTip();
    Sequence ShowButtonsSoon();
    void PointAtRepair(bool show);
    void BtnRepair();
    void BtnBuy();
    void RepairAll();
    void exitPanel();

    bool beSupplyRepair = false;
    bool initAni = false, beRepairRoleAni = false;  // until then no button works
    RoleType buyRoleType{};
    int buyRoleI = 0;
};
