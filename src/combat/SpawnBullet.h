// Releases shots in timed waves around the place where a skill puts it, and goes back to the pool.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class RabbitBase;

class SpawnBullet : public Component {
  public:
    struct Spawn {
        int WaveNum = 0;
        float WaveInterval = 0;
        int SpawnNum = 0;  // in each wave
        // Where and how each appears, from the spawner's own place and along its axes.
        Vector3 AddRotateV3, addPositionV3;
        float AddPointForward = 0;
        Vector3 LocalScaleV3;  // zero keeps the shot's own
        // For lobbed bombs: how fast and how far.
        bool isCtrlMove = false;
        float MoveSpeed = 0, MoveDistanceZ = 0;
        float stopDelayTM = 0;  // for missiles: how long they hover
    };

    void SetInit();
    void OnShow() override { SetInit(); }
    void OnFrame() override;

    List<Ref<Object>> SpawnObjs;  // one is picked for each shot
    List<Spawn> _Spawns;
    float SpawnRadiusX = 0, SpawnRadiusY = 0, SpawnRadiusZ = 0;
    bool isHideByOther = false;   // it stays until its owner hides it
    bool isFollowPlayer = false;  // it keeps beside the hero
    bool isFollowRabbit = false;  // its shots are this squad member's
    Ref<RabbitBase> rabbit;

  private:
    void SpawnWave();
    void SpawnOne(const Spawn& spawn);
    Vector3 PlaceFor(const Spawn& spawn) const;

    float CurWaveInterval = 0;
    int CurSpawnI = 0, CurSpawnWaveI = 0;
};
