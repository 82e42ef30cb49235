/*
 * Opens the notice if TarvikManager wants it, and reports whether it is then up.
 */
#include "menus/PanelBanHao.h"

#include "platform/TarvikManager.h"

BIND(PanelBanHao, PanelBase) {}

bool PanelBanHao::OpenPanel() {
    if (!TarvikManager::GetInstance().GetIsShowBanHao()) return false;
    Open();
    return bePanelActive();
}
