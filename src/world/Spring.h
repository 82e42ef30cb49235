// A jump pad: it flings the hero along its arc, once. A boarding point on the arc's object may send
// somebody else instead, and give the player another vehicle at the landing.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/animation/Tween.h"

class IBoard;
class SpringPath;

class Spring : public Component {
  public:
    using OnMoveEnd = std::function<void()>;

    void SetMoveTF(Ref<Object> flown) { moveTF = flown; }
    void SetPlayerMove();               // flies now
    void ToGround(OnMoveEnd callBack);  // the same, and tells when the hero has landed

    void OnCreate() override;
    void OnFrame() override;
    void OnHide() override;
    void OnTriggerEnter(Object& other) override;

    Ref<SpringPath> springPath;  // else that of its parent
    float mSpeed = 30;           // units a second
    float playerScale = 1;       // of whoever flies
    bool isCollider = false;     // it has fired

  private:
    void Pop();
    void Land();
    static void HoldHero();

    Ref<IBoard> board;
    Ref<Object> moveTF;
    Tween flight;
    bool isFlying = false;
    OnMoveEnd callBack;
    Vector3 initScale;
};
