// A wide mouth that carries a ball. Shot, it bursts the ball and falls out of the picture.
#pragma once

#include "enemies/sky/SpecialEnemy.h"

class DaZuiEnemy : public SpecialEnemy {
  public:
    void SubInit() override;

    Ref<Object> ball, ballBomEffect;
};

class DeadDaZui : public StateOf<DaZuiEnemy, ObjectState> {
  public:
    DeadDaZui() : StateOf(Dead, Down) {}

  protected:
    void OnBegin() override;
};

class DownDaZui : public ObjectState {
  public:
    DownDaZui() : ObjectState(Down) {}

    float downSpeed = 10;
    float delayDeadTm = 2;

  protected:
    void OnBegin() override;
    void OnStep() override;

  private:
    double deadTm = 0;
};
