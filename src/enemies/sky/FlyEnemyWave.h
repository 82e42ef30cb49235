// The waves of the plane stage: one after another is switched on, and when the last one is beaten
// or has left, the level is won.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "world/MovePathControl.h"

class Biont;
class FlyEnemyWaveCreat;

struct EnemyInitial {
    Ref<Object> enemyObj;
    int inString = 1;          // so many of them, close behind one another
    float NextTime = 0;        // before the next one
    bool beDeadCreat = false;  // the next one waits until this one is gone
    // 0 to 1 from the left and from the bottom of the view; beyond, it comes in from outside.
    float CreatPositionOfViewX = 1, CreatPositionOfViewY = 1;
    List<AddMovePath> movePaths;
};

class FlyEnemyWave : public Component {
  public:
    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;

    std::vector<Ref<FlyEnemyWaveCreat>> enemyCreatWaves;  // all below it, in their order

    size_t curEnemyWaveIndex = 0;  // of the next one

  private:
    void StartNextWave();

    Ref<FlyEnemyWaveCreat> curEnemyCreatWave;
    float flyTime = 0;
};

class FlyEnemyWaveCreat : public Component {
  public:
    // Who takes part in the present wave, whoever brought it in.
    static void AddCreateFlyEnemy(Biont& enemy) { enemyList.Add(enemy); }
    bool BeCreatWaveOver() const { return beWaveCreatOver; }
    bool IsBeaten() const;  // the last of them may still be falling

    void OnShow() override;
    void OnFrame() override;

    float waitTime = 0;  // after the wave before it
    List<EnemyInitial> enemyCreats;

  private:
    void CreateEnemy();

    static inline LiveList<Biont> enemyList;
    int curEnemyCreatIndex = 0, curInString = 0;
    float NextWaitTime = 0;
    Live<Biont> DeadBiontObj;  // that the next one waits for
    bool beWaveCreatOver = false;
};
