#include "garage/Figures.h"

#include "ui/UiMgr.h"

void Figures::Restart(const Ref<Object>& effect) {
    SetActive(effect, false);
    SetActive(effect, true);
}

bool Figures::IsOfferOpen() {
    if (!UiMgr::self || !UiMgr::self->uiCanvas) return false;
    for (const char* name : {"PanelVIP", "PanelVIP_Gold", "PanelVIP_ZhiZun", "PanelGiftRoleAll_25",
                             "PanelGiftRoleAll_25_2", "PanelGiftTankAll_30"})
        if (const Ref<Object> panel = UiMgr::self->uiCanvas->FindChild(name))
            if (panel->IsActive()) return true;
    return false;
}

bool Figures::HasSettled(float& timer, float time) {
    timer += Clock::unscaledDeltaTime;
    if (timer < time) return false;
    timer = 0;
    return true;
}
