/*
 * Draws the price on a button as a view from costShowUIList, a video sign or plain words.
 * SetShowCost and SetShowCostBtnTX first clear everything through Hide and then switch on what
 * they need, so nothing of the former price stays. Texts beside the price have to be set after it,
 * since Hide clears them too.
 */
#include "shop/ShowCostBtn.h"

#include "engine/screens/Image.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Text.h"
#include "ui/Items.h"

BIND_RECORD(ShowCostBtn::CostShowUI) {
    FIELDS(costItem, costShow, costNumTX, costText, costImg);
}
BIND(ShowCostBtn, Component) {
    FIELDS(costShowUIList, costBtnTX, costDetialsTX, costForItemTX);
    FIELDS(_nomalCostShow, _watchVideoShow, _watchVideoTime, item, amount);
    CALL(SetShowCostForItem);
    CALL(SetShowCostDetials);
    CALL(SetShowCostBtnTX);
    CALL(SetDisable);
    CALL(Hide);
}

namespace {
void ShowText(const Ref<Text>& place, const std::string& text) {
    if (!place) return;
    place->object.Show();
    place->text = text;
}
}  // namespace

bool ShowCostBtn::CheckCostDegrisOrDadge(int itemID) {
    return ItemID::IsPiece(itemID);
}

void ShowCostBtn::OnFirstFrame() {
    if (item != ItemEnum::NONE) SetShowCost(item, amount);
}

void ShowCostBtn::Hide() {
    // Without an item OnFirstFrame draws nothing, so words set earlier by SetShowCostBtnTX are not
    // replaced by an old price.
    item = ItemEnum::NONE;
    for (const CostShowUI& view : costShowUIList) SetActive(view.costShow, false);
    for (const Ref<Text>& text : {costBtnTX, costDetialsTX, costForItemTX})
        if (text) text->object.Hide();
    SetActive(_nomalCostShow, false);
    SetActive(_watchVideoShow, false);
}

// The first match wins. The view of 犀犀王's badge takes any fragment or badge, so a view for one
// particular piece has to stand before it in the list to be found.
const ShowCostBtn::CostShowUI* ShowCostBtn::FindView(int itemId) const {
    for (const CostShowUI& view : costShowUIList) {
        const bool isForPieces = view.costItem == ItemEnum::Dadge1_犀犀王;
        if (ItemID::GetItemID(view.costItem) == itemId) return &view;
        if (isForPieces && CheckCostDegrisOrDadge(itemId)) return &view;
    }
    return nullptr;
}

void ShowCostBtn::SetShowCost(int itemId, float costnum, const std::string& costText) {
    Hide();
    // Set after Hide, which has just cleared the item.
    item = static_cast<ItemEnum>(itemId);
    amount = costnum;
    if (itemId == ItemID::GetItemID(ItemEnum::视频)) return ShowVideo(costText);
    SetActive(_nomalCostShow, true);
    const CostShowUI* const view = FindView(itemId);
    if (!view) return;
    const bool isMoney = itemId == ItemID::GetItemID(ItemEnum::元);
    SetActive(view->costShow, true);
    if (view->costNumTX) view->costNumTX->text = Items::Number(costnum) + (isMoney ? "元" : "");
    if (view->costText && !costText.empty()) view->costText->text = costText;
    if (!view->costImg) return;
    view->costImg->picture = Items::Picture(itemId);
    // Last, because it measures the number as written. A view with a picture therefore needs a
    // number as well.
    PutTogether(*view->costImg, *view->costNumTX);
}

// The picture right before the number, and both in the middle of the button.
void ShowCostBtn::PutTogether(const Image& picture, const Text& number) {
    // A number that isn't centred keeps the layout it has.
    if (number.align != Align::Centre) return;
    constexpr float gap = 2;
    const Ref<Rect> icon = picture.Get<Rect>(), words = number.Get<Rect>();
    // With an icon 40 wide and a number 58 wide the whole is 100. The icon's middle goes to -30
    // and the number's to 21, so they cover -50 to -10 and -8 to 50.
    const float width = number.WrittenSize().x, whole = icon->Size().x + gap + width;
    icon->anchor.x = 0.5f;
    icon->SetAnchoredPosition({(icon->Size().x - whole) / 2, icon->AnchoredPosition().y});
    words->SetAnchoredPosition({(whole - width) / 2, words->AnchoredPosition().y});
}

void ShowCostBtn::ShowVideo(const std::string& words) {
    SetActive(_watchVideoShow, true);
    if (_watchVideoTime && !words.empty()) _watchVideoTime->text = words;
}

// Unlike SetShowCostBtnTX, this and SetShowCostDetials leave the price standing.
void ShowCostBtn::SetShowCostForItem(const std::string& text) {
    ShowText(costForItemTX, text);
}
void ShowCostBtn::SetShowCostDetials(const std::string& text) {
    ShowText(costDetialsTX, text);
}
void ShowCostBtn::SetShowCostBtnTX(const std::string& text) {
    Hide();
    ShowText(costBtnTX, text);
}

// Disabling also forgets the price, so a button enabled again stays empty until a new one is set.
void ShowCostBtn::SetDisable(bool disable) {
    if (disable) Hide();
    object.SetActive(!disable);
}
