/*
 * Registers BtnClick once, at creation, as what a click on thisBtn calls.
 */
#include "menus/BtnActivity.h"

#include "ui/EventTriggerListener.h"

BIND(BtnActivity, Component) {
    FIELD(thisBtn);
    CALL(BtnClick);
}

void BtnActivity::OnCreate() {
    EventTriggerListener::Get(thisBtn)->onClick = [this](Object&) { BtnClick(); };
}
