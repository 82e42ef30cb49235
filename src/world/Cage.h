// A cage that rises from the ground with an animal inside. Shots break it once it stands; it counts
// as an attacker of its room until then. With enough of them broken the level is won.
#pragma once

#include "combat/Biont.h"
#include "engine/List.h"
#include "ui/float/ShowHpBar.h"

class AudioClip;
class Squirrel;

class Cage : public Biont {
  public:
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    Vector3 GetShootTarPos() override;
    void DeadToDo();  // takes it out of play
    // The animal tells what happens to it.
    void SetPlayBom();  // it has landed
    void SetSaved();

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;

    int baseBlood = 0, bloodAdd = 0;  // HP, and its growth with the enemies' level
    ShowHpBar myShowHpBar;
    Ref<Object> shootTargetPoint;
    float bodyWidth = 0;
    float delayAnimator = 0;  // before it rises
    List<Ref<Object>> hides;  // gone some time after it has fallen apart
    float delayHide = 0;
    Ref<Object> struggleEffect, saveEffect;
    Ref<AudioClip> struggleAC, saveAC, bomAC;
    Ref<Squirrel> squirrel;
    bool isCount = false;  // as broken

  private:
    void Rise();
    void StandReady();
    bool IsSeen() const;
    void Count();
    static Sequence WinSoon();

    Vector3 capsuleColliderCenterV3;
};
