// The crew of the shoe pig: three pigs that nobody can hit. They taunt, cheer and cower, and two of
// them are the boss's clock: its next attack begins when their clips end. When the boss is beaten
// they jump down and run away with it.
#pragma once

#include "bosses/BossShoePig.h"

class PigShow;

class ThreePigMgr : public Component {
  public:
    void SetComeProvocation();
    void SetCarProvocation();
    void SetHurt();
    // Their signs before the boss's special attacks, with each run, and after the last one.
    void SetSpecialAttack1Ready() { GetReady(1); }
    void SetSpecialAttack2Ready();
    void SetSpecialAttack(int index);
    void SetSpecialAttackEnd();
    void SetDead();  // they stay with the boss, whatever becomes of the car
    void SetDown();
    // A pig's clip is over, and the boss goes on.
    void BeginSpecialAttack();
    void GoOnAfterSpecialAttack();

    void OnShow() override;

    List<Ref<PigShow>> pigShows;
    Ref<AudioClip> special1Audio, special2Audio, comeAudio, provocationAuido, deadAudio,
        pigDeadAudio;

    Ref<BossShoePig> bossShoePig;
    int attackI = 0;  // the special attack that they announce

  private:
    void GetReady(int attack);
};

class PigShow : public Component {
  public:
    // The number is the animator's "StateI".
    enum class ShowEnum {
        None = 0,
        SpecialEnd = 1,
        SpecialStart = 2,
        Hurt = 3,
        Idle = 4,
        ComeProvocation = 5,
        CarProvocation = 6,
        Down = 7,
        LandEscape = 8,
        LandProvocation = 9,
        SpecialMiddle = 10,
    };
    struct SpecialAction {
        bool beHasSpecialStart = false, beHasSpecialMiddle = false, beHasSpecialEnd = false;
    };

    void SetState(ShowEnum showEnum);
    // One of several clips for the same moment; a pig that lacks it goes on with what it does.
    void SetSpecialStart(int index);
    void SetSpecialMiddle(int index);
    void SetSpecialEnd(int index);
    void SetDead(Object& parent);

    void OnCreate() override;
    void OnShow() override;

    int id = 0;  // 2 ends the signs before an attack, 0 those after it
    List<SpecialAction> specialAction;

    Ref<Animator> animator;
    Ref<ThreePigMgr> crew;
    ShowEnum curShowEnum = ShowEnum::None;
    bool beDead = false;

  private:
    Ref<Object> oriParent;
    Vector3 oriLocalPos;
};

// At the end of a clip of its own each pig goes back to its idle one.
class PigState : public OwnState<PigShow, PigShow::ShowEnum::None, &PigShow::curShowEnum> {
  public:
    using enum PigShow::ShowEnum;
    explicit PigState(PigShow::ShowEnum state, PigShow::ShowEnum next = Idle)
        : OwnState(state, next) {}
};

class ComeProvocation : public PigState {
  public:
    ComeProvocation() : PigState(PigShow::ShowEnum::ComeProvocation) {}
};

class CarProvocationPigShow : public PigState {
  public:
    CarProvocationPigShow() : PigState(CarProvocation) {}
};

class HurtPigShow : public PigState {
  public:
    HurtPigShow() : PigState(Hurt) {}
};

class SpecialStart : public PigState {
  public:
    SpecialStart() : PigState(PigShow::ShowEnum::SpecialStart) {}

  protected:
    void OnClipEnd() override;
};

class SpecialMiddlePigShow : public PigState {
  public:
    SpecialMiddlePigShow() : PigState(SpecialMiddle) {}
};

class SpecialEnd : public PigState {
  public:
    SpecialEnd() : PigState(PigShow::ShowEnum::SpecialEnd) {}

  protected:
    void OnClipEnd() override;
};

class DownPigShow : public PigState {
  public:
    DownPigShow() : PigState(Down, LandProvocation) {}
};

class LandProvocationPigShow : public PigState {
  public:
    LandProvocationPigShow() : PigState(LandProvocation, PigShow::ShowEnum::LandEscape) {}
};

// Runs away, and the first of them takes the boss along.
class LandEscape : public PigState {
  public:
    LandEscape() : PigState(PigShow::ShowEnum::LandEscape) {}
    void OnEnter() override;
    void OnStep() override;

    float escapeTm = 2;

  protected:
    void OnClipEnd() override {}

  private:
    double endTm = 0;
};
