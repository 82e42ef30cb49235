// Flings a beaten enemy out of the fight, or a squad member at the end of its last attack: along a
// short curve, at whose end it is gone.
#pragma once

#include <functional>

#include "engine/List.h"
#include "engine/animation/Tween.h"

class Enemy;
class RabbitBase;

class DeadLine : public Component {
  public:
    void SetDeadMove(Enemy& enemy);
    void SetDeadMove(RabbitBase& rb);

    List<Vector3> points;  // from where the body stands
    float time = 1;

  private:
    // Each of these is told where the body flies next, and that it has arrived.
    Tween Carry(Object& body, std::function<void(Quaternion)> look, std::function<void()> arrive);
};
