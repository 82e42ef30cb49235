/*
 * Asks the player to confirm an offer and reports through two callbacks. Ask fills the sheet and
 * keeps both; buying runs bought and then closes with closed, while declining only closes.
 */
#include "shop/PurchaseSheet.h"

#include "engine/screens/Image.h"
#include "engine/screens/Text.h"

BIND(PurchaseSheet, PhoneScreen) {
    FIELDS(picture, itemName, description, price);
    CALL(BtnBuy);
    CALL(BtnLater);
}

bool PurchaseSheet::Ask(const Offer& offer, std::function<void()> bought,
                        std::function<void()> closed) {
    const Ref<PurchaseSheet> sheet = Open<PurchaseSheet>("PurchaseSheet");
    // The callbacks are neither kept nor run in this case, so the caller must act on false.
    if (!sheet) return false;
    sheet->bought = std::move(bought);
    sheet->closed = std::move(closed);
    sheet->picture->picture = "Item" + std::to_string(offer.itemId);
    sheet->itemName->text = offer.name;
    sheet->description->text = offer.description;
    sheet->price->text = "￥" + values::Write(&offer.money, values::TypeOf<float>());
    return true;
}

void PurchaseSheet::BtnBuy() {
    // A second press while the sheet is closing would otherwise run bought again.
    if (IsClosing()) return;
    bought();
    Close(closed);
}
