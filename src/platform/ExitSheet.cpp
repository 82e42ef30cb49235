#include "platform/ExitSheet.h"

BIND(ExitSheet, PhoneScreen) {
    CALL(BtnStay);
    CALL(BtnLeave);
}

void ExitSheet::Ask() {
    if (PhoneScreen::IsOneOpen()) return;
    if (!Open<ExitSheet>("Exit")) World::Quit();
}

void ExitSheet::BtnLeave() {
    World::Quit();
}
