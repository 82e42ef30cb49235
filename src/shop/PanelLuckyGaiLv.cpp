/*
 * Activates the page whose running number equals the index and hides the others: 1 leaves only
 * special.
 */
#include "shop/PanelLuckyGaiLv.h"

BIND(PanelLuckyGaiLv, PanelBase) {
    FIELDS(nomal, special, lottery);
    CALL(OpenPanel);
}

void PanelLuckyGaiLv::OpenPanel(int index) {
    Open();
    int page = 0;
    for (const Ref<Object>& each : {self->nomal, self->special, self->lottery})
        each->SetActive(page++ == index);
}
