// What special enemies of the plane stage share.
#pragma once

class SpecialEnemy {
  public:
    static inline int ShowShoesAudioNum = 0;  // how many walk in loud shoes
};
