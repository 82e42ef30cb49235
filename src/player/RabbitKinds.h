// The six kinds of squad members, as far as they differ from RabbitBase in more than their numbers
// and states.
#pragma once

#include "player/RabbitBase.h"

class RabbitZub : public RabbitBase {};      // 0, a gunner
class RabbitGoldZub : public RabbitBase {};  // 5, the golden one with the heavier gun

// 1: fires rockets, at the ground alone, and has no special attack.
class RabbitGix : public RabbitBase {
  public:
    void SpecialAttack() override {}

    float startNormalAnim = 0, endNormalAnim = 0;  // clip times in which its weapon fires

  protected:
    bool MayAttackFlying() const override { return false; }
};

// 2: marks a wolf, runs there with its bomb, and goes up with it. Nothing hurts it on the way.
class RabbitPum : public RabbitBase {
  public:
    void DoAttack() { SetState(StateEnum::Attack); }
    void CreatBomb();
    void DoAttackEnd();

    void FindAttackTarget() override;
    void SetAnimParam(StateEnum stateEnum) override { EnterState(stateEnum); }
    void SetReceiveAttack(int, Vector3, bool, HurtType, float, bool) override {}
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    Ref<Object> bombObj, bombObjNeedHide;  // what it drops, and what it carries
    Ref<Object> targetObj, target;         // the marker: its template, and the one that stands
    float attackAnimPoint = 0;             // clip time at which it drops the bomb
    bool isCreatBomb = false;
};

// 3: heals all, and sinks to the ground when it dies.
class RabbitVob : public RabbitBase {
  public:
    void SetAnimParam(StateEnum stateEnum) override;

    float landheight = 0, landSpeed = 0;
};

// 4: hangs on a balloon, keeps away from enemies and lobs bombs.
class RabbitQox : public RabbitBase {
  public:
    void SetAnimParam(StateEnum stateEnum) override;
    void OnShow() override;

    float startNormalAnim = 0, endNormalAnim = 0;  // clip times between which a bomb leaves it
    Ref<Object> selfBomb, qiqiuObj;                // the bomb in its hands, and the balloon
    float landheight = 0, landSpeed = 0;
    float bombDis = 0;     // that it keeps from an enemy ahead
    Ref<Object> targetTF;  // where it retreats to
};

// Marks for whoever lays out a scene where members come in. They need no path: each runs in from
// its enterPosZ.
class RabbitComePath : public Component {};
