// The pet's skill in the plane stage: a formation of drones. Each flies in, hovers and fires, then
// picks an enemy ahead of the pet, and bursts on it.
#pragma once

#include "combat/Biont.h"
#include "engine/List.h"

class AudioClip;

class FollowCFlySkill : public Component {
  public:
    // Where one comes in: 0 to 1 from the left and from the bottom of the view.
    struct AddFlySkill {
        float CreatPositionOfViewX = 0, CreatPositionOfViewY = 0;
        float TrackDelayTime = 0;  // it waits so long after it has fired
    };
    void SetFlySkill();

    Ref<Object> flySkillObj;
    List<AddFlySkill> addFlySkills;
};

class FlySkillObj : public Component {
  public:
    void SetInit(float trackdelay) { curTrackDelayTime = trackdelay; }

    void OnShow() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    Ref<Object> bulletObj;
    float ShootBulletAllTime = 0, shootBulletDelayTime = 0;
    Ref<Object> topAni, backAni;  // the second until it goes for its target
    float moveSpeed = 0, moveTime = 0, moveTrackSpeed = 0;
    int attack = 0, addAttack = 0;  // with each level of the vehicle
    HurtType hurtt = HurtType::NON;
    Ref<Object> DeadEffect;
    Ref<AudioClip> DeadAudioClip;

    int attackDamage = 0;
    bool BeStartShootBullet = false, BeTracker = false;
    Live<Biont> TrackerBiont;
    float curTrackDelayTime = 0;

  private:
    void UpdateMove();
    void ShootBullet();
    void CheckEnemyPosition() const;
    void GoForTarget();
    void GetTargetBiont();
    Vector3 PlaceOfBurst(Biont& target) const;

    bool BeGetTrackerObj = false;
    float curMoveTime = 0, curShootTime = 0, curShootDelayTime = 0;
    float distanceCamera = 0;
};
