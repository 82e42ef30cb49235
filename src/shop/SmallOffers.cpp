/*
 * Runs three offer panels, of which only the one for all vehicles, PanelGiftRole2WD, starts a
 * payment. Its purchase goes through UPay, and BuyBack then gives each vehicle still missing and
 * notes the pack as bought. Both the kept flag and the vehicles themselves count, so a player who
 * got them all one by one is treated as having the pack.
 */
#include "shop/SmallOffers.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "engine/Settings.h"
#include "engine/screens/Text.h"
#include "platform/InitSet.h"
#include "platform/RewardEntry.h"
#include "shop/UPay.h"
#include "ui/Items.h"

BIND(PanelGiftNoNormal, PanelBase) {
    FIELDS(buyText, giftShows);
    CALL(OpenFor);
    CALL(BtnBuy);
}
BIND(PanelGiftLHQ, PanelBase) {
    FIELDS(img01_YG, beBuyGiftLHQ);
    CALL(OpenAlone);
    fields.AddCall<&PanelGiftLHQ::BtnBuy>("BtnBuy_YG");
    fields.AddCall<&PanelGiftLHQ::BtnBuy>("BtnBuy_KS");
}
BIND(PanelGiftRole2WD, PanelBase) {
    FIELDS(costNum_YG, uiPriceTX_KS, beBuyGiftWD);
    CALL(OpenFor);
    CALL(CheckBuy);
    fields.AddCall<&PanelGiftRole2WD::BtnBuy>("BtnBuy_YG");
    fields.AddCall<&PanelGiftRole2WD::BtnBuy>("BtnBuy_KS");
}

// A static initialiser, so the flags are registered without anybody calling for it. The second is
// registered only if the first call returns true.
static const bool isKept = GameDataSave::Keep("beBuyGiftLHQ", PanelGiftLHQ::beBuyGiftLHQ) &&
                           GameDataSave::Keep("beBuyGiftWD", PanelGiftRole2WD::beBuyGiftWD);

namespace {
constexpr ItemEnum allVehicles = ItemEnum::超级机甲合体;

struct Good {
    ItemEnum item;
    const char* text;
};
constexpr Good goods[] = {{ItemEnum::一键满级, "花费十二元购买当前角色一键满级"},
                          {ItemEnum::Coin_60000, "花费六元购买金币60000"},
                          {ItemEnum::Coin_200000, "花费十八元购买金币200000"},
                          {ItemEnum::Diamond_180, "花费二元购买钻石180"},
                          {ItemEnum::Diamond_360, "花费十二元购买钻石360"}};

// Callers hold a Settings::Group, so that these notes are stored together with the vehicles they
// speak of.
void Remember() {
    GameDataSave::BuyItem(ItemID::GetItemID(allVehicles));
    PanelGiftRole2WD::beBuyGiftWD = true;
    GameDataSave::SaveKept();
}

List<int> MissingVehicles() {
    List<int> missing;
    for (int i = 0; i < Data::self->_saveCar.Count(); ++i)
        if (!GameDataSave::BeHas(RoleType::T_Car, i)) missing.Add(i);
    return missing;
}
}  // namespace

void PanelGiftNoNormal::OpenPanel(int itemId, RoleType roleType, int roleI,
                                  std::function<void()> successAction) {
    Open();
    self->itemId = itemId;
    self->roleType = roleType;
    self->roleI = roleI;
    self->successAction = std::move(successAction);
    // Last, because it reads the itemId set above.
    self->ShowDetials();
}

void PanelGiftNoNormal::ShowDetials() {
    // Pictures and goods are paired by position, so giftShows needs one for each good, in the same
    // order. For Coin_200000, the third, only giftShows[2] is on; an item that isn't listed hides
    // them all and leaves the text alone.
    for (size_t i = 0; i < std::size(goods); ++i) {
        const bool isOffered = ItemID::GetItemID(goods[i].item) == itemId;
        giftShows[static_cast<long long>(i)]->SetActive(isOffered);
        if (isOffered) buyText->text = goods[i].text;
    }
}

void PanelGiftLHQ::OpenPanel(std::function<void()> successAction) {
    Open();
    self->successAction = std::move(successAction);
    self->img01_YG->SetActive(InitSet::self->buildChannel != BuildChannnel::UUC);
}

void PanelGiftRole2WD::OpenPanel(bool successpop, std::function<void()> successAction) {
    Open();
    self->afterWin.Begin(successpop);
    self->successAction = std::move(successAction);
}

void PanelGiftRole2WD::OnCreate() {
    Panel::OnCreate();
    const UPayItem* const entry =
        UPay::GetPayConfigItem(ItemID::GetItemID(allVehicles), 1, UDealPayReason::购买, true);
    // A copy, so that BtnBuy hands UPay the same entry whose price stands on the buttons.
    if (entry) payItem = *entry;
    const std::string price = Items::Number(payItem.priceInRMB);
    costNum_YG->text = price + "元";
    uiPriceTX_KS->text = "无敌苔墩变身,仅需" + price + "元全部拥有";
}

void PanelGiftRole2WD::BtnBuy() {
    const Ref<PanelGiftRole2WD> offer = *this;
    // The same item is also the pack of fewer vehicles: should the game be closed meanwhile, these
    // come all the same.
    List<GameItemData> vehicles;
    // Only what is missing now is listed: if vehicles 1 and 3 are lacking, the order owes just
    // these two. UPay also counts the order as useful as long as one of them isn't held.
    for (const int i : MissingVehicles())
        vehicles.Add({ItemID::GetRoleItemEnum(RoleType::T_Car, i), 1});
    // The vehicles are given before the panel is looked at, since they are paid for even if it is
    // gone by now.
    const auto receive = [offer](bool isBought) {
        if (!isBought) return;
        BuyBack(true);
        Data::self->beChangeRole2 = true;
        if (!offer) return;
        // Copied out before the panel closes, so the call no longer depends on what becomes of the
        // panel.
        const std::function<void()> action = offer->successAction;
        offer->exitPanel();
        if (action) action();
    };
    UPay::self->Buy(ItemID::GetItemID(allVehicles), payItem, receive,
                    RewardEntry::WriteList(vehicles));
}

// Ends what OpenPanel began with afterWin. Going back and a finished purchase both leave through
// here.
void PanelGiftRole2WD::exitPanel() {
    object.Hide();
    afterWin.End();
}

void PanelGiftRole2WD::BuyBack(bool) {
    // The flag alone isn't enough: if it is set but a vehicle is missing, that vehicle is still
    // given.
    if (beBuyGiftWD && MissingVehicles().IsEmpty()) return;
    const Settings::Group together;
    for (const int i : MissingVehicles()) GameDataSave::BuyRole(RoleType::T_Car, i);
    Remember();
}

// More than a question: when the vehicles all came in other ways, it notes the pack as bought, so
// later calls answer from the flag.
bool PanelGiftRole2WD::CheckBuy() {
    if (beBuyGiftWD) return true;
    if (!MissingVehicles().IsEmpty()) return false;
    const Settings::Group together;
    Remember();
    return true;
}
