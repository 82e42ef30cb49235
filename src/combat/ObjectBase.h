// Whatever flies against the pet in the plane stage, and can be hit or taken: its enemies and
// bosses, its pickups, its obstacles. Each moves along a chain of paths. It has one state, which
// its animator shows, and strength by the level of the chapter. Pooled.
#pragma once

#include "combat/Biont.h"
#include "engine/List.h"
#include "ui/float/ShowHpBar.h"

class AnimatorEvent;
class AudioClip;
class Body;
class MovePathControl;
class NormalSkill;
struct ChangeAnimaType;

enum class ObjectEnum { OBJ_Player = 0, OBJ_Enemy = 1, OBJ_Boss = 2, OBJ_Goods = 3 };

class ObjectBase : public Biont {
  public:
    // The number is the animator's "StateI".
    enum class StateEnum {
        None = 0,
        Idle = 1,
        SpecialIdle = 2,
        Move = 3,
        Hurt = 4,
        Dead = 5,
        Dialog = 6,
        Transform = 7,
        Provocation = 8,
        LandGas = 9,
        LandSky = 10,
        SkyIdle = 11,
        SkyGas = 12,
        Escape = 13,
        SkyMove = 14,
        Attack = 15,
        Happy = 16,
        FlyMoveIn = 17,
        DeadReady = 18,
        AttackStart = 19,
        AttackEnd = 20,
        Down = 21,
    };

    void SetState(StateEnum state) { SetAnimParam(state); }
    void SetAnimParam(StateEnum state);
    void UpdateHpNum(int num);  // damage is negative
    void HitOnContact(Object& other) const;

    // Hooks of the kinds.
    virtual void OnInit() {}        // the end of its set-up for a new life
    virtual void ComeWithWave() {}  // a boss makes an entrance
    virtual void OnDispose() {}     // it leaves play
    virtual void UpdateLogic() {}
    virtual void SetDead() {}  // also called by those who take it out of play without a hit
    // A marker of its path asks for a state: each kind has its own field there.
    virtual void SetPathState(const ChangeAnimaType& /*change*/) {}
    virtual void SetDialogAni() {}  // or that it shouts
    virtual void SubSetAnim() {}    // after each change of its state
    virtual bool GetIsCanDoubleSpeed() { return true; }

    int GetCurStateType() override { return static_cast<int>(curStateType); }
    void SetAttackTarget() override {}
    bool GetIsCanUpdate() override;
    // Leaves its path, and flies straight back against the craft.
    void SetDoubleSpeed(float speedAdd) override;
    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    // Of the template.
    ObjectEnum objEnum = ObjectEnum::OBJ_Player;
    int baseHp = 0, baseHpAdd = 0;          // and for each level of the chapter
    int baseAttack = 0, baseAttackAdd = 0;  // on contact
    ShowHpBar myShowHpBar;
    Ref<AudioClip> ComeInAudioClip, HurtAudioClip, DeadAudioClip;
    Ref<AnimatorEvent> deadEvent;
    float accelerateSpeed = 20;
    List<Ref<NormalSkill>> attacks;  // of those that shoot

    // Of this life.
    int attackDamage = 0;
    StateEnum curStateType = StateEnum::None;
    int curAttackI = 0, curHappyI = 0, curStartI = 0;
    bool isAccelerate = false;
    float distanceCamera = 0;  // how deep in the picture it flies
    Vector3 capsuleColliderCenterV3;
    Ref<Body> myRigidbody;
    Ref<MovePathControl> movePathControl;

  private:
    void SetStrength();
    bool isInPlay = false;
};
