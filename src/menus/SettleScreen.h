// What all results of a level have in common: they lie over the level that has ended, say what was
// reached and who could do better, and lead back to the menus. Their frame is
// data/UI/Parts/SettleFrame.xml.
#pragma once

#include "menus/PushScreen.h"

class SettleTarget;

class SettleScreen : public PushScreen {
  public:
    virtual void BtnNext() { BtnBack(); }
    virtual void BtnVip();

    void RefreshPush();  // after a change of the roster

    Ref<Object> page;  // all but the ground
    Ref<SettleTarget> settleTarget;

  protected:
    void BeginResults();          // the level stands still behind them, without its HUD
    void ShowPush(bool isShown);  // who is offered, and what can be done for him
    static void EndLessons();     // who has ended a level can move and attack
    static void ShowPushGift();
    // False when the way out has begun already.
    bool BeginToLeave();

    Running reveal;

  private:
    bool isLeaving = false;
};
