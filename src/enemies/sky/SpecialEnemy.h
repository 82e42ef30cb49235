// The ordinary enemies of the plane stage. They come in along a path that ends behind the craft,
// die when they touch it, and are gone once they have left the picture.
#pragma once

#include "enemies/ObjectStates.h"
#include "ui/float/FlyDialog.h"

class SpecialEnemy : public ObjectBase {
  public:
    static inline int ShowShoesAudioNum = 0;  // how many are heard on their way

    void PlayShoesAudio(bool isPlay);

    virtual void SubInit() {}
    virtual void SubUpdate() {}

    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    void OnInit() override;
    void OnDispose() override;
    void UpdateLogic() override;
    void SetDead() override;
    void SetPathState(const ChangeAnimaType& change) override;
    void SetDialogAni() override;
    void OnTriggerEnter(Object& other) override;

    Ref<AudioClip> ShoesMoveAudioClip;  // of its way, in a loop that all share

    Ref<Object> dialog;  // the bubble for what it shouts
    FlyDialog::FlyDialogType dialogType{};
    Ref<Object> DialogPosTF;  // where the bubble hangs; else at its middle

    bool BeHasInCamera = false;  // it has been seen

  protected:
    static bool IsCraft(const Object& other);
    void BeRammed();
};

class HurtSpecialEnemy : public ObjectState {
  public:
    HurtSpecialEnemy() : ObjectState(Hurt, Move) {}
};

class DialogSpecialEnemy : public ObjectState {
  public:
    DialogSpecialEnemy() : ObjectState(Dialog, Move) {}
};

// Hits do not interrupt it.
class SpecialIdleSpecialEnemy : public ObjectState {
  public:
    SpecialIdleSpecialEnemy() : ObjectState(SpecialIdle, Move) {}
};

class DeadSpecialEnemy : public ObjectDeath {
  protected:
    void OnStep() override;
};

// One big lens that glows, and then shoots, where its path says so.
class EyeEnemy : public SpecialEnemy {};

class AttackEyeEnemy : public ObjectAttack {
  public:
    AttackEyeEnemy() : ObjectAttack(Idle) {}
};
