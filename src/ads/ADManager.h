// Where the game would show advertisements. A computer has none: the log tells of the place.
#pragma once

class ADManager {
  public:
    static void OpenScreenAdvertisement(int pos);  // between screens: 6 is the pause
    static inline int gameReliveTimeInLevel = 0;   // revivals by video
};
