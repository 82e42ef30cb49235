// What the bosses of the plane stage share. They come with a warning, and can be hurt all the time
// without losing an attack. Markers of their path make them attack; it waits until they are
// through. Whoever else still flies falls with them.
#pragma once

#include "enemies/ObjectStates.h"

class SkyBoss : public ObjectBase {
  public:
    void SetBossFlyCome();  // its turn in the sky has come
    void CheckAllEnemyDead();
    void GoOn();                // along its path
    virtual void OnBeaten() {}  // by the hit that took the last HP

    void ComeWithWave() override { SetBossFlyCome(); }
    void SetPathState(const ChangeAnimaType& change) override;
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    Vector3 GetDamagePosition(Vector3 damagePos) override;
    Vector3 GetShootTarPos() override;
    void OnInit() override;
    void OnDispose() override;
    void UpdateLogic() override;

    Ref<Object> shootTargetPoint;
    std::string warning;         // the picture that announces it
    float HurtAniDelayTime = 0;  // at least so long between two hurt clips

    bool BeFlyInSky = false;
    bool BeCanControl = false;  // it has made its entrance
    float hurtDelayTime = 0;

    // A lesson about the craft's skill, in which bosses only laugh.
    static bool IsInSkillLesson();

  private:
    void CountAmongBosses();
    void MakeEntrance();
    void CheckHp() const;
    bool isCounted = false;  // among the bosses that live
};

// Comes into the picture.
class FlyMoveInSkyBoss : public StateOf<SkyBoss, ObjectState> {
  public:
    FlyMoveInSkyBoss() : StateOf(FlyMoveIn) {}

  protected:
    void OnBegin() override;
    void OnStep() override;
};

class HurtSkyBoss : public StateOf<SkyBoss, ObjectState> {
  public:
    HurtSkyBoss() : StateOf(Hurt) {}

  protected:
    void OnClipEnd() override;
};

class AttackSkyBoss : public StateOf<SkyBoss, ObjectAttack> {
  public:
    AttackSkyBoss() : StateOf(SkyMove) {}
    void OnLeave() override;
};
