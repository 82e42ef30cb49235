// A few gifts for one video, offered three times at most until the player takes them, and once a
// day.
#pragma once

#include "core/Prices.h"
#include "ui/PanelBase.h"

class PanelShowVideo : public Panel<PanelShowVideo> {
  public:
    static constexpr const char* panelName = "PanelSevenLoginVideo";
    static bool OpenPanel();           // false when none is due
    static void CheckCanWatchVideo();  // at the start of the game

    static inline bool beCanShow = false;     // in this run
    static inline int setTitleWatchTime = 0;  // offers since it was last taken
    static inline int saveShowVideoDay = 0;   // of the year, when that was

    void BtnOK();
    void OnShow() override;

    List<GameItemData> rewardList;
    Ref<Object> gifts;  // holds their slots

  private:
    void Receive();
};
