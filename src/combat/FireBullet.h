// A flame-thrower: below its fighter, shown while that attacks. It burns all enemies before the
// hero again and again, and goes out when the attack is over.
#pragma once

#include "combat/Biont.h"

class AudioClip;

class FireBullet : public Component {
  public:
    static bool IsFront(Vector3 point);  // on the side that the hero looks to
    void PlayAudio();

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    float AttackDistance = 0;  // around the hero
    HurtType CurHurtType = HurtType::NON;
    float debuffTm = 0;
    float FireCd = 0;            // between two times that it burns
    Ref<AudioClip> AttackAudio;  // for as long as it burns

  private:
    void Burn() const;

    Ref<Biont> MyBiont;
    bool isReceiveFireAttack = false;  // has just burnt
    float CurReceiveFireAttackTm = 0, tempAudioLength = 0;
};
