// What shots share that look for their target by its distance along the road, so that none flies
// past: whom they may hit, when they have arrived, and when they are out of play. Pooled.
#pragma once

#include "combat/Biont.h"

class AudioClip;

class AimedShot : public Component {
  public:
    // The hero's target stands beside him, too near for a flight.
    virtual bool IsFront();

    void OnFirstFrame() override;
    void OnShow() override;

    bool isAutoDestroy = false;
    float autoDestroyDelayTime = 0;
    int Damage = 0, DamageAddWithLevel = 0;
    Ref<Object> destroyEffectObj;
    Ref<AudioClip> bornAC, hitBiontAC;

    int curAttack = 0;
    bool isCirticl = false;
    int curLayMask = 0;
    Live<Biont> HitTargetBiont;

  protected:
    virtual bool IsOfPlayer() const = 0;
    virtual bool IsOfEnemy() const = 0;

    bool IsExpired() const;
    bool IsOutOfPlay() const;  // out of the picture, or the level is over
    // A hero's shot strikes its target in this frame, however high it stands.
    bool ReachesAlongRoad(Biont& target, float speed);
    // A helper's shot is inside its target, which can be hit.
    bool IsAt(Biont& target) const;
    // What stands in the way of this frame's flight. It is hit if it can be.
    bool HitAhead(float speed) const;
    void Hit(Biont& biont) const;
    static bool CanBeHit(const Ref<Biont>& biont);
    // Whoever entered the trigger and may be hit by this shot, or none.
    Ref<Biont> TouchedEnemy(const Object& other) const;

  private:
    double curAutoDestroyDelayTime = 0;
};
