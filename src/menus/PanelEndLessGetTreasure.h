// The treasure box at the end of each wave of an endless run. It drops into the level, which goes
// on behind it, opens by itself, and pays a role or up to three rewards.
#pragma once

#include <optional>

#include "core/ItemID.h"
#include "core/Prices.h"
#include "ui/PanelBase.h"

class Animator;
class ItemSlot;
class RoleUIShow;
class Text;

class PanelEndLessGetTreasure : public Panel<PanelEndLessGetTreasure> {
  public:
    static constexpr const char* panelName = "PanelEndLessGetTreasure";

    // Pieces that come every fourth wave, and each time one more.
    struct EndLessRewardSuiPian {
        ItemEnum rewardSuiPianId{};
        int endLessWaveBase = 0;  // the first such wave
        int MaxLV = 0;            // steps
        int GetSuiPianBase = 0;   // pieces at first
    };
    struct EndLessRewardDiamond {
        int waveTime = -1;  // which boss's box of the run; -1: any
        int rewardNum = 0, percent = 0;
    };

    // What the box will hold. It is the player's before he sees it: who closes the game here has
    // come far for it.
    static void PayWave();
    static void OpenPanel() { Open(); }
    void BtnOpenTreasure();                // who can't wait
    void GetRewardRole() { ExitPanel(); }  // it is the player's already

    void OnShow() override;

    GameItemData GetSuiPianReward(int wave) const;
    int getRewardDiamond() const;

    Ref<Object> GetTreasureTF, GetRewardTF, GetRoleTF, treasureOpen;
    Ref<Animator> showTreasureAni;  // "ShowBox" and "OpenBox"
    List<Ref<ItemSlot>> rewardItems;
    List<Ref<Object>> particles;  // one for each
    Ref<RoleUIShow> roleUIShow;
    Ref<Text> roleName;
    // Seconds: until it opens, from there to its light, between two rewards, and that they stay.
    float showTreasureTM = 0, delayTreasureOpen = 0, getRewardDelay = 0, showRewardTM = 0;
    List<EndLessRewardSuiPian> rewardSuiPians;
    List<EndLessRewardDiamond> rewardDiamonds;

  private:
    void Pay();
    Sequence DelayOpenTreasure();
    Sequence OpenTreasure();
    bool OpenRewardRole();
    void OpenGetReward();
    Sequence Appear(int slot, float delay);
    GameItemData RewardOf(int slot) const;
    void ExitPanel();

    bool isOpening = false;
    // What is in the box.
    std::optional<Role> guest;
    List<GameItemData> gifts;
};
