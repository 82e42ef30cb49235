// What comes by itself between two levels. Offers, stories and lessons of certain chapters have
// their place there; gifts, packs and advertisements that could come at any time wait until the
// player was left alone since his last level, and none of them comes twice running.
#pragma once

class Interlude {
  public:
    enum Guest { Advertisement, VideoGift, BeastPack, RedPacket, guests };

    static bool MayCome(Guest guest);
    static void Came(Guest guest);
    static void Came() { hasCompany = true; }  // what has its place
    static void End();                         // the next level begins

  private:
    static constexpr int never = -2;
    static inline bool hasCompany = false;
    static inline int number = 0;  // of interludes since the start of the game
    static inline int last[guests] = {never, never, never, never};
};
