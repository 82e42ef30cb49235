// What a treasure hunt has brought: one thing, or several that pop out of the chest one after
// another. There is no way back before the last one is seen.
#pragma once

#include "ui/PanelBase.h"

class HuntPrize;
class Text;

class PanelLuckyGet : public Panel<PanelLuckyGet> {
  public:
    static constexpr const char* panelName = "PanelLuckyGet";
    static void OpenPanel(int index);    // after this kind of hunt (LuckyData::Kind)
    void getTreasureReward(int getNum);  // draws, grants and shows them

    void BtnAgain();
    void BtnBack() override;

    Ref<Object> btnBackTF, btnAgainTF;
    Ref<Text> againCostWord;  // what another hunt costs
    Ref<Object> limitNum, particle_reward;
    List<Ref<HuntPrize>> rewardItems;  // the first one in the middle
    List<Ref<Object>> chests;          // by kind

  private:
    Sequence ShowRewards();

    int luckGetIndex = 0, luckGetNums = 0;
};
