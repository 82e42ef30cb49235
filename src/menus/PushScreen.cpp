/*
 * Passes four button calls on to the pushBtnContrl of goalPush, which must be set before a click;
 * BtnMaxLV goes to BtnMaxLevel there.
 */
#include "menus/PushScreen.h"

#include "garage/PushBtnContrl.h"
#include "menus/GoalPush.h"

BIND(PushScreen, PanelBase) {
    FIELD(goalPush);
    CALL(BtnUnLock);
    CALL(BtnUpLv);
    CALL(BtnRepair);
    CALL(BtnMaxLV);
}

void PushScreen::BtnUnLock() {
    goalPush->pushBtnContrl->BtnUnLock();
}
void PushScreen::BtnUpLv() {
    goalPush->pushBtnContrl->BtnUpLv();
}
void PushScreen::BtnRepair() {
    goalPush->pushBtnContrl->BtnRepair();
}
void PushScreen::BtnMaxLV() {
    goalPush->pushBtnContrl->BtnMaxLevel();
}
