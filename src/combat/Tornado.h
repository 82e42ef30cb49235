// The hero's whirlwind: land enemies that it touches are held at its centre and hurt every second.
// TornadoMove and TornadoRotate carry and turn it; any effect may use them.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/Tween.h"

class AudioClip;
class Biont;
class Enemy;

class Tornado : public Component {
  public:
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    int damageBase = 0, damageAddWithLevel = 0;  // with the vehicle's level
    float attackCD = 1;
    Ref<Object> MiddleCenterTF;
    LiveList<Enemy> attractEnemies;
    Ref<AudioClip> tornadoAC;
    int damage = 0;

  private:
    void Hit(Biont& biont) const;
    double attackTm = 0;
};

// A move that starts again whenever its object is shown.
class TornadoMotion : public Component {
  public:
    void OnHide() override;

    float time = 1;
    bool isUnscaled = false;  // also while the game is paused
    Ease ease = Ease::OutQuad;

  protected:
    void Play(Tween tween, bool loops, LoopType type) const;
};

// From one place to another, both seen from the hero.
class TornadoMove : public TornadoMotion {
  public:
    void OnShow() override;

    Vector3 disPositionV3, addLocalMoveV3;
    bool isLoop = false;
    LoopType _looptype = LoopType::Yoyo;
};

class TornadoRotate : public TornadoMotion {
  public:
    void OnCreate() override { InitV3 = object.LocalEulerAngles(); }
    void OnShow() override;
    void OnHide() override;

    Vector3 InitV3, RotateV3;
    bool IsLoop = false;
    LoopType _looptype = LoopType::Restart;
};
