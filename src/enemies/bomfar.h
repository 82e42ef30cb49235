// A bomb that an enemy throws: it flies a bow onto the road where its target stands, or straight at
// a squad member in the air, and bursts at the first fighter or piece of scenery. One that is meant
// for the hero flies past his pet. Pooled.
#pragma once

#include "combat/HurtType.h"
#include "engine/Component.h"

class AudioClip;
class Biont;
class Monster5;

class bomfar : public Component {
  public:
    // For bombs that do not go for the hero by themselves.
    void SetShootTarget(const Ref<Biont>& parentObj, const Ref<Biont>& targetTF);

    void OnShow() override;
    void OnHide() override { monsterFox = nullptr; }
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    bool beTargetPlayer = true;
    Ref<Object> bomeffect;
    float MoveSpeed = 0;
    int attackhurtval = 0, attacksadd = 0;
    HurtType attacktype = HurtType::NON;
    float debuffTm = 1;
    Ref<AudioClip> bomAC, flyAC;

    Live<Monster5> monsterFox;  // who laughs when it hits
    bool beLine = false;        // flies straight
    bool isMove = true;         // flies its bow
    Vector3 tarPos;

  private:
    void StartLob(const Ref<Biont>& target);
    Sequence Lob();

    float DistanceToTarget = 0;  // as it set out
};
