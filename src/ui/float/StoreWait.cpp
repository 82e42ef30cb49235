/*
 * Shows the sign once more than patience seconds of real time have passed without a phone screen
 * open.
 */
#include "ui/float/StoreWait.h"

#include "platform/PhoneScreen.h"

BIND(StoreWait, Component) {
    FIELDS(sign, patience);
}

void StoreWait::OnShow() {
    waited = 0;
    sign->Hide();
}

void StoreWait::OnFrame() {
    waited = PhoneScreen::IsOneOpen() ? 0 : waited + Clock::unscaledDeltaTime;
    if (waited > patience) sign->Show();
}
