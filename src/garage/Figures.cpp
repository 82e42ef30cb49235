#include "garage/Figures.h"

#include "ui/UiMgr.h"

void Figures::Restart(const Ref<Object>& effect) {
    SetActive(effect, false);
    SetActive(effect, true);
}

bool Figures::IsAnyOpen(std::initializer_list<const char*> panels) {
    if (!UiMgr::self || !UiMgr::self->uiCanvas) return false;
    return std::any_of(panels.begin(), panels.end(), [](const char* name) {
        const Ref<Object> panel = UiMgr::self->uiCanvas->FindChild(name);
        return panel && panel->IsActive();
    });
}

bool Figures::IsOfferOpen() {
    return IsAnyOpen({"PanelVIP", "PanelVIP_Gold", "PanelVIP_ZhiZun", "PanelGiftRoleAll_25",
                      "PanelGiftRoleAll_25_2", "PanelGiftTankAll_30"});
}

bool Figures::HasSettled(float& timer, float time) {
    timer += Clock::unscaledDeltaTime;
    if (timer < time) return false;
    timer = 0;
    return true;
}
