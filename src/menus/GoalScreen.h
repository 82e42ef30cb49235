// What the goal screens before a chapter and before an endless run have in common: their parts come
// one after another, somebody is offered beside the goal, and the start button asks whether vehicle
// and driver are fit. Their frame is data/UI/Parts/GoalFrame.xml.
#pragma once

#include "menus/PushScreen.h"

class Animator;
class Group;
enum class RoleType;

class GoalScreen : public PushScreen {
  public:
    // The repair prompt calls it again, without what it has asked.
    virtual void BtnStart(bool /*showRepairTank*/, bool /*showRepairPlane*/) {}

    void OnButtonClick(Object& go) override;

    Ref<Animator> initAni;  // one state, by whose time the parts come
    // Who is offered, what can be done with him, and the ways on and back.
    Ref<Object> rolesTF, roleShadowTF, roleBuyBtnTF, btnStartTF, btnExitTF;
    float rolesAniAppearTM = 0, roleBuyBtnAniAppearTM = 0, btnStartAniAppearTM = 0;
    Ref<Group> touch;
    bool isClick = false;  // all is there

  protected:
    void StartReveal();
    static bool IsWornOut(RoleType roleType, int roleI);
    // Gives the finger of the lesson back.
    static void DropFinger();
    virtual bool IsStartTaught() const { return false; }  // the finger points at it

  private:
    Sequence Reveal();
    Wait Grow(const Ref<Object>& part, float seconds);

    Running reveal;
};
