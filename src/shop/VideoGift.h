// Whether the gift for a video (PanelShowVideo) is due: it is offered three times at most until the
// player takes it, and once a day.
#pragma once

class VideoGift {
  public:
    static void CheckCanWatchVideo();  // at the start of the game
    static void UseUp();               // the day's

    static inline bool beCanShow = false;     // in this run
    static inline int setTitleWatchTime = 0;  // offers since it was last taken
    static inline int saveShowVideoDay = 0;   // of the year, when that was
};
