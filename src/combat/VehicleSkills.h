// What particular vehicles add to the hero's skill: wind-ups and loops on their animators, and a
// skill object that holds the controls while it plays.
#pragma once

#include "engine/Component.h"
#include "engine/animation/StateBehaviour.h"
#include "player/PlayerStates.h"

// The mech's wind-up: its skill begins here already.
class SkillPreCar5 : public SkillPlayer {
  public:
    SkillPreCar5() : SkillPlayer(Player::StateEnum::SkillPre) {}
    void OnLeave() override;

  protected:
    void OnClipEnd(Player& hero) override;
};

// The mech in the air: the skill lasts a time of its own, for which the clip repeats.
class SkillLoopCar5 : public SkillPlayer {
  public:
    void OnEnter() override;
    void OnUpdate() override;

    float loopTime = 2;
    float loopTm = 0;
};

// The robot's wind-up fires the effects and moves of Player::skillPreData.
class Ani_Robot6_SkillPre : public StateBehaviour {
  public:
    void OnEnter() override;
    void OnUpdate() override;
    void OnLeave() override;

    int skillIndex = 0;
};

// The robot's attack needs nothing more than its clip.
class Ani_Robot6_Attack : public StateBehaviour {};

// On a skill object that takes the controls, and the HP bars out of the picture.
class TankSkill : public Component {
  public:
    void OnShow() override;
    void OnHide() override;

    float SkillContinueTm = 0;
    float CameraHideTm = 0;  // how long HP bars stay hidden

  private:
    Sequence HideHpBars();
};
