// Videos make a treasure hunt of the day free: one the normal hunt, three the mystical one. Kinds
// are those of LuckyData.
#pragma once

#include <string>

class FreeHunts {
  public:
    static int VideosNeeded(int kind);
    static int VideosWatched(int kind);  // more than needed once the free hunt was made
    // One more; answers what to tell the player.
    static std::string AddVideo(int kind);

    // Whether a free one is due. A day after the last one all videos begin anew; what they have
    // earned stays.
    static bool GetTimeInterval(int kind);
    static void SaveTime(int kind);  // it was made
};
