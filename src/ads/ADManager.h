// The game's advertisements.
#pragma once

class ADManager {
  public:
    static void OpenScreenAdvertisement(int pos);  // between screens: 6 is the pause
    static inline int gameReliveTimeInLevel = 0;   // revivals by video
};
