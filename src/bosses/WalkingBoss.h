// What the bosses on their own feet share beside LandBoss: heavy steps, an end where they stand,
// and a road that is closed to the hero before them.
#pragma once

#include "bosses/LandBoss.h"
#include "world/RoadBlock.h"

class WalkingBoss : public LandBoss {
  public:
    void playMoveAudio();  // while it walks; one step after another
    void CloseRoadBeforeIt();

    void SubOnEnable() override;
    void SubUpdate() override;
    void setDead() override;

    Ref<AudioClip> WalkAudioClip;

  private:
    void checkMoveAudio();

    bool isPlaying = false;
    float moveAudioLength = 0;
};

// Walks up to the hero with heavy steps, and closes the road there.
class WalkingBossComes : public StateOf<WalkingBoss, BossWalkToFight> {
  public:
    void OnStep() override;

  protected:
    virtual void OnArrived() {}
};

// A scene's "zudang": as long as the boss fights that has placed it, the hero does not get past it.
// Bosses do.
class BossBarrier : public RoadBlock {
  public:
    void PlaceBefore(const WalkingBoss& newBoss);

  protected:
    bool IsClosed() const override;

  private:
    Live<Object> boss;
};
