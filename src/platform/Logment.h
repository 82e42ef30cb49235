// The game's own short way to the logs of a level's end and of a spend.
#pragma once

class Logment {
  public:
    static Logment& GetInstance();

    void SetDeathLog(bool beWin, int getCoins, float distance = 0) const;
    void SetConsumeLog(int count, int forItemId, int itemId) const;
};
