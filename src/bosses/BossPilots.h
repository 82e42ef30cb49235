// Two villains on foot: the robot's driver, and the one who punishes him for its end. Their figures
// stand in the robot's template; their clips call them from one step to the next.
#pragma once

#include "engine/Component.h"
#include "engine/animation/StateBehaviour.h"

class Animator;
class AudioClip;
class BossRobot_Stage2;

// Begins each life of the robot at a place of its own on it.
class Villain : public Component {
  public:
    void TakePlace();
    void SetPlay(const std::string& aniN);

    Ref<Animator> myAnimator;

  protected:
    void Say(int bubble);

    Ref<BossRobot_Stage2> boss;

  private:
    Ref<Object> thisParent;
};

class BossBrk : public Villain {
  public:
    void TakePlace();
    // Climbs down to the road. Thrown away he becomes a star in the sky, otherwise he runs.
    void SetBrokkanGetOutOf(bool _beAway);
    void SetBrokkanAlway();  // the blow
    void SetSlideDown();     // runs away

    Vector3 getOutDownOffestPos;           // from the robot
    float getOutDownOffestPosTime = 0.5f;  // seconds
    Vector3 changeStarOffestPos;
    float changeStarTime = 1;
    Vector3 slideUpOffestPos;
    float slideDownTime = 2;
    Ref<Object> startAniPos, starAniObj;  // where he is last seen, and his star
    Ref<AudioClip> slideDestroyAC, outAlwayAC, beStarAC;
    bool beDeadAniOver = false;  // he is gone

  private:
    void RunAway();
    void BecomeStar();
    void End();

    bool beAway = false;
    Running slide;
};

class BossSelv : public Villain {
  public:
    void TakePlace();
    void SetEnter();  // drops in
    void SetMove(bool back);
    void Strike();

    Vector3 downOffestPos;
    float disBrokkan = 0;        // along the road, from the driver
    float moveToBrkTime = 0.6f;  // seconds
    Ref<AudioClip> comeAC, moveBackAC, attackAudioClip;
};

class BrokkanGetOutOf : public StateBehaviour {
  public:
    void OnUpdate() override;
};

// He hops from the blow; the screen shows how he slides down it.
class BrokkanSlide : public StateBehaviour {
  public:
    void OnEnter() override { beSlide = beSlideAni = false; }
    void OnUpdate() override;

  private:
    bool beSlide = false, beSlideAni = false;
};
