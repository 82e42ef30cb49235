// Flings a beaten enemy out of the fight, or a squad member at the end of its last attack: along a
// short curve, at whose end it is gone.
#pragma once

#include <functional>

#include "world/BezierPathBase.h"

class Enemy;
class RabbitBase;

class DeadLinePath : public BezierPathBase {
  public:
    void OnShow() override { MeasurePath(); }
};

class DeadLine : public Component {
  public:
    void SetDeadMove(Enemy& enemy);
    void SetDeadMove(RabbitBase& rb);

    void OnCreate() override;
    void OnFrame() override;

    Ref<DeadLinePath> deadLinePath;  // the one beside it when unset

  private:
    // Each of these is told where the body flies next, and that it has arrived.
    Tween Carry(Object& body, std::function<void(Quaternion)> look, std::function<void()> arrive);

    Ref<Object> passenger;
};
