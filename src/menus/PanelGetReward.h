// Shows what the player has just received: things that pop up one after another, or somebody new.
// It grants nothing. Plain things go by themselves; a role, or what a video brought, waits for a
// button.
#pragma once

#include "core/Prices.h"
#include "ui/PanelBase.h"

class ItemSlot;
class RoleUIShow;
class SortCompent;
class Text;

class PanelGetReward : public Panel<PanelGetReward> {
  public:
    static constexpr const char* panelName = "PanelSevenLoginGet";

    static void OpenPanel(const List<GameItemData>& rewardItemData, bool beRewardRole,
                          const std::string& tipTX, bool beShowVideoReward);
    void Open();  // with what it holds
    void BtnOK();
    void BtnBack() override;

    List<GameItemData> rewardItemDatas;
    bool beRewardRole = false, beShowVideoReward = false;
    float showTime = 1;  // that plain things stay for, in seconds
    List<Ref<ItemSlot>> rewardItems;
    Ref<Object> secondRow;  // of slots
    Ref<Object> rewardItemObj, rewardRoleObj;
    Ref<Object> party;  // around things
    Ref<SortCompent> roleSort;
    Ref<RoleUIShow> roleUIShow;
    Ref<Object> speicalTitle, itemTitle;
    Ref<Text> tipTX;
    Ref<Object> tipTF;  // its line
    Ref<Object> btnOK, btnBack;

  private:
    void HideAll();
    void PrepareItems();
    void ShowRole();
    Sequence Reveal();
    Sequence PopIn();
};
