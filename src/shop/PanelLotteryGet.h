// What the lucky wheel has brought. It comes over the wheel, and leaves by itself before the next
// turn can end.
#pragma once

#include "ui/PanelBase.h"

class Image;
class Text;

class PanelLotteryGet : public Panel<PanelLotteryGet> {
  public:
    static constexpr const char* panelName = "PanelLotteryGet";
    static void OpenPanel() { Open(); }
    void SetRewardItem(int itemId, int count);

    void OnShow() override;
    void OnHide() override;

    Ref<Image> rewardItemIMG;
    Ref<Text> rewardNumTX;
    Ref<Object> rewardGetAni;  // all of it; the screen first grows dark
    float rewardGetAniDelay = 0;

  private:
    Sequence ComeAndGo();
};
