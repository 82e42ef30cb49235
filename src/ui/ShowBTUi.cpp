/*
 * Reads TarvikManager's switch once, at creation, then shows one list of parts and hides the
 * other.
 */
#include "ui/ShowBTUi.h"

#include "platform/TarvikManager.h"

BIND(ShowBTUi, Component) {
    FIELDS(YG_UITF, KS_UITF, isKuanSong);
}

void ShowBTUi::OnCreate() {
    isKuanSong = TarvikManager::GetInstance().ShowBtUI;
    for (const Ref<Object>& part : YG_UITF) SetActive(part, !isKuanSong);
    for (const Ref<Object>& part : KS_UITF) SetActive(part, isKuanSong);
}
