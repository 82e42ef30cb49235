/*
 * Small helpers without state of their own; the caller keeps the timer.
 */
#include "garage/Figures.h"

#include "menus/PanelVip.h"
#include "shop/GiftPacks.h"

// Switching it off first makes an effect that is already on start again.
void Figures::Restart(const Ref<Object>& effect) {
    SetActive(effect, false);
    SetActive(effect, true);
}

bool Figures::IsOfferOpen() {
    return PanelVip::bePanelActive() || PanelGiftRoleAll::bePanelActive() ||
           PanelGiftCarAll::bePanelActive() || PanelGiftDinosaurAll::bePanelActive();
}

bool Figures::HasSettled(float& timer, float time) {
    // Unscaled, so it goes on while game time stands still.
    timer += Clock::unscaledDeltaTime;
    if (timer < time) return false;
    timer = 0;
    return true;
}
