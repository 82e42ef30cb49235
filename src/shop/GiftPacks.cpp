#include "shop/GiftPacks.h"

#include "menus/PanelGameSuccess.h"

void PanelGiftCarAll::OpenPanel(bool successpop, std::function<void()>) {
    if (successpop) PanelGameSuccess::OpenPanel();
}
