/*
 * Opens the screen and passes the whole request on to its MissingPieces, which makes the offer.
 */
#include "shop/PanelDadgeTips.h"

#include "shop/MissingPieces.h"

BIND(PanelDadgeTips, PanelBase) {
    CALL(bePanelActive);
}

void PanelDadgeTips::OpenPanel(int buyItemId, int buyNum, std::function<void()> retry) {
    Open();
    self->Get<MissingPieces>()->Offer(buyItemId, buyNum, std::move(retry));
}
