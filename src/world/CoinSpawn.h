// Strews coins along a path above the clouds, and then drifts towards the craft with them.
#pragma once

#include "world/PathBase.h"

class CoinSpawn : public PathBase {
  public:
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    Ref<Object> CoinObj;
    float CoinSpawnCd = 0;  // seconds between two coins
    float moveSpeed = 0;    // of the drift
    float lifeTm = 0;       // seconds until it takes what is left away

    bool isSpawnOver = false;  // the path has been run

  private:
    void StartPath();
    void Drift();

    Ref<Object> movePointTF;
    double curCoinSpawnTime = 0, destoryTm = 0;
};
