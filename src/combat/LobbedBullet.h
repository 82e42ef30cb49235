// A bomb that flies in an arch to a place on the ground ahead of who threw it, and bursts on the
// scenery. The burst does the damage. Pooled; gone after three seconds wherever it is.
#pragma once

#include "engine/Component.h"

class AudioClip;

class LobbedBullet : public Component {
  public:
    void SetCtrolMove(float speed, float moveZ);
    void SetMove();  // launches it

    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;
    void OnTriggerEnter(Object& other) override;

    float MoveDistanceZ = 0;      // how far it goes
    float MoveTm = 0;             // seconds, for an arch
    float MoveDistanceY = 0;      // the arch's height
    bool isUseReal = false;       // steers to a marker on the ground instead
    float MoveSpeed = 0;          // then: its top speed
    bool isHaveSpeedAdd = false;  // it starts slowly
    Ref<Object> bulletTarget;     // the marker's template
    Ref<Object> DeadEffect;
    Ref<AudioClip> DeadAudioClip;

    Vector3 tarPos;

  protected:
    virtual bool IsThrownRight() const = 0;

  private:
    void PathMove();
    void Shoot();

    float DistanceToTarget = 0, tempSpeed = 0;
    bool isMove = false;
    Ref<Object> targetPosTF;
};
