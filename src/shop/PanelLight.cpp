/*
 * Leads the player through the cards of one kind of role, one card at a time. ResetData picks the
 * first card whose role is not yet owned and shows how far it has come; BtnGet starts a video, and
 * OnWatched stores the new picture. The last picture leads to GrantRole, which gives the role and
 * calls ResetData for the next card. LitPictures keeps the count, and `getNumber` follows it for
 * the open card.
 */
#include "shop/PanelLight.h"

#include "ads/ADManager.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Text.h"
#include "platform/RewardEntry.h"
#include "shop/LitPictures.h"
#include "ui/float/PanelShowTips.h"

BIND_RECORD(PanelLight::Card) {
    FIELDS(itemEnum, pictures, panel, dim, lit);
}
BIND(PanelLight, PanelBase) {
    FIELDS(getNumber, cards, textHint, multipleAmplification, multipleTime);
    CALL(OpenFor);
    CALL(BtnGet);
}

namespace {
// The values that OpenPanel takes as `panelFrom`.
enum Target { drivers = 1, vehicles = 2 };

int TargetOf(ItemEnum role) {
    const RoleType type = ItemID::GetRole(ItemID::GetItemID(role)).roleType;
    return type == RoleType::T_Sheep ? drivers : vehicles;
}

std::string NameOf(ItemEnum role) {
    return binding::EnumName(typeid(ItemEnum), static_cast<long long>(role));
}
}  // namespace

void PanelLight::OpenPanel(int panelFrom, std::function<void()> action) {
    if (!Fetch(panelName, 1)) return;
    self->currentLightTarget = panelFrom;
    self->actionUpdate = std::move(action);
    self->ResetData();
}

void PanelLight::OnCreate() {
    Panel::OnCreate();
    for (const Card& card : cards)
        for (const Ref<Object>& holder : {card.dim, card.lit})
            FillRows(*holder, card.pictures, [](Object&, int) {});
}

const PanelLight::Card* PanelLight::NextCard() const {
    // The order of the list decides which role is earned first.
    for (const Card& card : cards)
        if (TargetOf(card.itemEnum) == currentLightTarget && !GameDataSave::BeHas(card.itemEnum))
            return &card;
    return nullptr;
}

void PanelLight::ResetData() {
    current = NextCard();
    if (!current) {
        if (actionUpdate) actionUpdate();
        return object.Hide();
    }
    getNumber = LitPictures::Count(current->itemEnum);
    // Has to come before GrantRole, which goes on to the next card only while the panel is active.
    object.Show();
    // An older version of the game asked for more, or was closed with the last video.
    if (getNumber >= current->pictures) return GrantRole(*current);
    for (const Card& card : cards) card.panel->SetActive(&card == current);
    ShowLit(*current);
    ShowHint();
}

void PanelLight::ShowLit(const Card& card) {
    // Each child of `lit` is one place in the row, and its first child is the picture to switch
    // on.
    for (int i = 0; i < card.pictures; ++i) card.lit->Child(i)->Child(0)->SetActive(i < getNumber);
}

void PanelLight::ShowHint() {
    textHint->text = "还差" + std::to_string(current->pictures - getNumber) + "次";
}

void PanelLight::BtnGet() {
    if (!current) return;
    // The callback may come after the panel has gone, so it holds a Ref that it can test. The card
    // is a pointer into `cards`, which must therefore not change its size while a video runs.
    const Ref<PanelLight> panel = *this;
    const RewardEntry picture{RewardEntry::lightsPicture, ItemID::GetItemID(current->itemEnum), 1};
    ADManager::instance->SetControlWatchVideo(
        WatchVideoType::点亮角色, ADSite::点亮角色恐龙, false,
        [panel, card = current] {
            if (panel) panel->OnWatched(*card);
        },
        false, picture.Write());
}

void PanelLight::OnWatched(const Card& card) {
    LitPictures::Add(card.itemEnum);
    // Counted after the new picture is stored: with 5 pictures and 3 lit before, 1 is still
    // missing.
    const int missing = card.pictures - LitPictures::Count(card.itemEnum);
    if (missing <= 0) return GrantRole(card);
    const std::string message =
        "再观看" + std::to_string(missing) + "次，可获得" + NameOf(card.itemEnum) + "！";
    // Another card may be open by now.
    if (&card != current) return PanelShowTips::Say(message);
    // Raised first, because both the hint and LightNext work with the new count.
    ++getNumber;
    ShowHint();
    LightNext(message);
}

void PanelLight::LightNext(const std::string& message) {
    // The new picture is the last lit one, so a count of 4 means child 3.
    const Ref<Object> picture = current->lit->Child(getNumber - 1)->Child(0);
    picture->Show();
    SoundEffectMgr::Play(&SoundEffectMgr::E_LotteryGet);
    // A picture still growing from before would otherwise start from a size in between and come
    // back to that one.
    Tween::StopAll(*picture);
    picture->SetLocalScale(Vector3::one);
    const Vector3 large{multipleAmplification, multipleAmplification, 1};
    // Nothing covers the picture while it is large.
    Tween::ScaleTo(picture, large, multipleTime)
        .RealTime()
        .Loop(2, LoopType::Yoyo)
        .OnDone([message] { PanelShowTips::Say(message); });
}

void PanelLight::GrantRole(const Card& card) {
    // The role must be owned before ResetData runs, or NextCard would find the same card again.
    GameDataSave::BuyRole(card.itemEnum);
    PanelShowTips::Say("观看成功，免费获得" + NameOf(card.itemEnum) + "！");
    if (actionUpdate) actionUpdate();
    // ResetData shows the panel, so a panel that was closed during the video is left alone.
    if (object.IsActive()) ResetData();
}
