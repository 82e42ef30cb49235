/*
 * Opens the panel first, since the offer goes to the MissingPieces found on self.
 */
#include "shop/PanelTicketTips.h"

#include "shop/MissingPieces.h"

BIND(PanelTicketTips, PanelBase) {
    CALL(OpenFor);
}

void PanelTicketTips::OpenPanel(int buyItemId, int buyNum, std::function<void()> successAction) {
    Open();
    self->Get<MissingPieces>()->Offer(buyItemId, buyNum, std::move(successAction));
}
