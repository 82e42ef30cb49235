/*
 * Switches between the three pages of the shop, with ShowViewIndex as the one place that decides
 * which page and which tab are on. Leaving the shop also logs a return to the selection screen
 * that is open.
 */
#include "shop/PanelGameShop.h"

#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"
#include "menus/PanelSelectChapter.h"
#include "platform/TarvikManager.h"

BIND(PanelGameShop, PanelBase) {
    FIELDS(goldScrollView, diamondScrollView, giftScrollView, openTabs);
    CALL(OpenPanel);
    CALL(ShowViewIndex);
    CALL(BtnGold);
    CALL(BtnDiamond);
    CALL(BtnGift);
}

void PanelGameShop::OpenPanel() {
    Open();
    if (self) self->BtnGold();
}

void PanelGameShop::ShowViewIndex(int index) {
    const Ref<Object> pages[] = {goldScrollView, diamondScrollView, giftScrollView};
    const int last = static_cast<int>(std::size(pages)) - 1;
    // Both -1 and 7 become 2, the packs.
    const int shown = index < 0 || index > last ? last : index;
    for (int i = 0; i <= last; ++i) {
        pages[i]->SetActive(i == shown);
        // `openTabs` needs an entry for each page.
        openTabs[i]->SetActive(i == shown);
    }
}

void PanelGameShop::BtnBack() {
    // The first open screen in this order gives the name; with none open, nothing is logged.
    const char* const page = PanelSelectTank::bePanelActive()      ? "主角选择界面"
                             : PanelSelectPlane::bePanelActive()   ? "载具选择界面"
                             : PanelSelectChapter::bePanelActive() ? "关卡界面"
                                                                   : nullptr;
    if (page) TarvikManager::GetInstance().SendPageLog(false, "返回按钮", page);
    exitPanel();
}
