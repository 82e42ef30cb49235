// A few gifts for one video.
#pragma once

#include "core/Prices.h"
#include "shop/VideoGift.h"
#include "ui/PanelBase.h"

class PanelShowVideo : public Panel<PanelShowVideo>, public VideoGift {
  public:
    static constexpr const char* panelName = "PanelSevenLoginVideo";
    static bool OpenPanel();  // false when none is due

    void BtnOK();
    void OnShow() override;

    List<GameItemData> rewardList;
    Ref<Object> gifts;  // holds their slots

  private:
    void Receive();
};
