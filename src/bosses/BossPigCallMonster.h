// Calls wolves and pigs to a boss's side: the waves that the chapter keeps for this, one after
// another, around the hero. It works for as long as it is shown and its boss lives, and hides
// itself after the last.
#pragma once

#include "enemies/rooms/EnemyCreat.h"

class BossPigCallMonster : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    int CurWaveI = 0, CurBiontCreatI = 0;  // in the wave

  private:
    void CreatEnemy();
    void EndWave();

    Ref<Biont> boss;
    List<EnemyCreat::Wave> EnemyWaves;
    Live<Biont> specialBiont, deadCreatBiont, LastBiontOfWave;
    bool ishaveSpecialBiont = false, isDeadCreat = false;
    float WaitTime = 0;
};
