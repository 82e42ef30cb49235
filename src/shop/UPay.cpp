/*
 * Carries a money purchase from the request to the goods, so that it outlasts a restart of the
 * game. Ask stores an order before it calls the store; OnPaid or StopWaiting finds it again by its
 * id, and Settle grants it, tells the store and only then forgets it. One order at a time is
 * waited for: current and currentResult hold it, and End clears both and runs the callback. An
 * order whose caller is gone gets its goods from its price entry or from GrantContents.
 */
#include "shop/UPay.h"

#include <nlohmann/json.hpp>
#include <random>

#include "ads/AdHelper.h"
#include "ads/Handler.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "core/UPlayerUtils.h"
#include "core/USDKDataSupport.h"
#include "engine/JsonExtension.h"
#include "engine/Settings.h"
#include "platform/NativeSide.h"
#include "platform/PhoneScreen.h"
#include "platform/RewardEntry.h"
#include "platform/USDKUtils.h"
#include "shop/PaymentConfig.h"
#include "shop/UPaymentConfigManager.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"

BIND(UPay, Component) {
    CALL(BuyOne);
    CALL(OnPaid);
    CALL(IsAsking);
}

Ref<UPay> UPay::self;

// Old orders wait until the save has been read, since whether they are of use depends on what the
// player has.
static const bool settlesOrders = GameDataSave::OnRead([] {
    if (UPay::self) UPay::self->SettleOldOrders();
});

using Json = nlohmann::json;

namespace {
constexpr const char* ordersKey = "UPay_Orders";
// Sums of money, and the day of the first.
constexpr const char *paidTodayKey = "UPay_Today", *paidDayKey = "UPay_Day",
                     *paidInAllKey = "UPay_InAll";
constexpr int topLevel = static_cast<int>(ItemEnum::一键满级);

// Never the same twice, in no run and on no device.
std::string NewOrderId() {
    // Three numbers of 32 bits make 24 hex digits, which fit the buffer with their closing zero.
    std::random_device chance;
    char text[40];
    std::snprintf(text, sizeof text, "%08x%08x%08x", chance(), chance(), chance());
    return text;
}

// A charge that the table doesn't know is not counted.
void CountMoney(int chargeId) {
    const auto charge = UPaymentConfigManager::charges.find(chargeId);
    if (charge == UPaymentConfigManager::charges.end()) return;
    const float money = charge->second.money;
    // The sum has to be saved before the day, because PaidToday compares the stored day with
    // today. With 30 from yesterday and 6 now, it gives 0 and 6 is stored; with the day written
    // first it would be 36.
    UPlayerUtils::Save(paidTodayKey, UPay::PaidToday() + money);
    UPlayerUtils::Save(paidDayKey, AdHelper::GetDayKey());
    UPlayerUtils::Save(paidInAllKey, UPay::PaidInAll() + money);
}

NativeClass Store() {
    return NativeClass::Find("Store");
}

// The result points into the given list, so it holds only as long as nothing is added to or
// removed from that list.
auto Find(auto& orders, const std::string& id) {
    return std::find_if(orders.begin(), orders.end(),
                        [&id](const auto& each) { return each.id == id; });
}
}  // namespace

void UPay::OnCreate() {
    self = *this;
    // The flag is a static outside this component and could still be set from an earlier one.
    USDKUtils::isPurchasing = false;
}

const UPayItem* UPay::GetPayConfigItem(int itemId, int count, UDealPayReason reason,
                                       bool forceMath) {
    return UPaymentConfigManager::GetPayConfigItem(itemId, count, reason, forceMath);
}

// A field that is absent gets its default, so entries written without it can still be read.
List<UPay::Order> UPay::ReadOrders() {
    List<Order> orders;
    for (const Json& each : JsonExtension::ParseList(UPlayerUtils::GetString(ordersKey, "")))
        orders.Add(
            {JsonExtension::optString(each, "order"), JsonExtension::optInt(each, "item", 0),
             JsonExtension::optInt(each, "count", 0), JsonExtension::optInt(each, "charge", 0),
             static_cast<UDealPayReason>(
                 JsonExtension::optInt(each, "reason", static_cast<int>(UDealPayReason::购买))),
             JsonExtension::optInt(each, "role", 0), JsonExtension::optInt(each, "granted", 0) == 1,
             JsonExtension::optString(each, "owed"),
             JsonExtension::optInt(each, "declined", 0) == 1});
    return orders;
}

// Replaces the whole stored list, so callers pass all orders and not just the changed one. The
// keys have to match those in ReadOrders, which takes the two flags as 1 or 0.
void UPay::WriteOrders(const List<Order>& orders) {
    Json stored = Json::array();
    for (const Order& order : orders)
        stored.push_back({{"order", order.id},
                          {"item", order.itemId},
                          {"count", order.count},
                          {"charge", order.chargeId},
                          {"reason", static_cast<int>(order.reason)},
                          {"role", order.forRole},
                          {"granted", order.isGranted ? 1 : 0},
                          {"owed", order.owed},
                          {"declined", order.isDeclined ? 1 : 0}});
    UPlayerUtils::Save(ordersKey, stored.dump());
}

void UPay::Forget(const std::string& id) {
    // A list of its own, so the order that Settle refers to stays valid afterwards.
    List<Order> orders = ReadOrders();
    std::erase_if(orders, [&id](const Order& order) { return order.id == id; });
    WriteOrders(orders);
}

// Some are never paid, and nobody waits for them for ever, least of all after a "no".
void UPay::ForgetSurplus(List<Order>& orders) {
    // Ask calls this after each order it adds, so dropping one is enough. Of 51 the earliest
    // declined one goes, or the very first if none is declined; the new order is at the end and
    // not declined, so it stays.
    constexpr int most = 50;
    if (orders.Count() <= most) return;
    const auto declined = std::find_if(orders.begin(), orders.end(),
                                       [](const Order& order) { return order.isDeclined; });
    orders.erase(declined == orders.end() ? orders.begin() : declined);
}

// Without a callback Grant finds no caller, so the goods come from the entry's rewards or from
// GrantContents.
void UPay::BuyOne(ItemEnum item) {
    Buy(ItemID::GetItemID(item), 1, nullptr);
}

void UPay::Buy(int itemId, int count, Result result) {
    const UPayItem* const entry = GetPayConfigItem(itemId, count, UDealPayReason::购买, false);
    Buy(itemId, entry ? *entry : UPayItem(), std::move(result));
}

// The item is the same for each role, so the order also carries the role; IsOfUse and
// GrantContents read it there. Without an entry the charge is 0, which Ask refuses.
void UPay::BuyTopLevel(int roleItem, Result result) {
    const UPayItem* const entry = GetPayConfigItem(topLevel, 1, UDealPayReason::购买, true);
    Ask({"", topLevel, 1, entry ? entry->chargeId : 0, UDealPayReason::购买, roleItem},
        std::move(result));
}

CostDatas UPay::TopLevelPrice() {
    CostDatas price = RoleDataConfig::self->_maxLevelCost;
    const UPayItem* const entry = GetPayConfigItem(topLevel, 1, UDealPayReason::购买, true);
    // Only a price in money is taken from the table. Any other kind, or a missing entry, leaves
    // the configured cost as it is.
    if (price.costItemEnum == ItemEnum::元 && entry)
        price.costNum = static_cast<int>(entry->priceInRMB);
    return price;
}

// Decides whether the goods would still give the player something. An owed list comes first, then
// the item itself; the top level needs a role that the player has and that is below its highest
// level, so at 10 of 10 it is of no use.
bool UPay::IsOfUse(const Order& order) {
    const std::vector<RewardEntry> owed = RewardEntry::ReadList(order.owed);
    if (!owed.empty())  // one that is missing is enough
        return std::any_of(owed.begin(), owed.end(), [](const RewardEntry& each) {
            return !PaymentConfig::IsHeld(each.itemId);
        });
    if (order.itemId != topLevel) return !PaymentConfig::IsHeld(order.itemId);
    const Role role = ItemID::GetRole(order.forRole);
    // The index is tested first, so that nothing is asked about an item that is no role.
    return role.roleI >= 0 && GameDataSave::BeHas(order.forRole) &&
           GameDataSave::GetLevel(role.roleType, role.roleI) <
               RoleDataConfig::self->GetRoleMaxLevel(role.roleType, role.roleI);
}

void UPay::Ask(Order order, Result result) {
    // OnPaid has lifted the purchasing flag but left the order waiting. Its caller gets a "no"
    // here, before the new callback takes its place.
    if (!USDKUtils::isPurchasing && IsAsking()) End(false);  // its answer could not be read
    const auto charge = UPaymentConfigManager::charges.find(order.chargeId);
    const bool isForSale =
        order.chargeId > 0 && charge != UPaymentConfigManager::charges.end() && IsOfUse(order);
    if (USDKUtils::isPurchasing || !isForSale || !Store()) {
        PanelShowTips::Refuse("现在不能购买，请稍后再试！");
        // In a later frame, as every answer.
        GHandler::WaitForMillSeconds(0, [result] {
            if (result) result(false);
        });
        return;
    }
    order.id = NewOrderId();
    List<Order> orders = ReadOrders();
    // The order is stored before the store hears of it, so an answer that comes after a restart
    // still finds it.
    orders.Add(order);
    ForgetSurplus(orders);
    WriteOrders(orders);
    // Set before the store is called, so that its answer meets the right order and callback.
    current = order.id;
    currentResult = std::move(result);
    SetPurchasing(true);
    Store().Call("ask", order.id, order.chargeId, charge->second.money, order.itemId,
                 UDataSupport::Instance->GetItemName(order.itemId),
                 USDKDataSupportExtra::GetItemDescription(order.itemId), object.name);
}

void UPay::SetPurchasing(bool isPurchasing) {
    USDKUtils::isPurchasing = isPurchasing;
    if (UiMgr::self) UiMgr::self->SetShowPay(isPurchasing);
}

void UPay::End(bool isBought) {
    current.clear();
    SetPurchasing(false);
    // The callback is taken out and the state cleared before it runs. It can therefore start
    // another purchase at once, and it is not run twice.
    if (const Result result = std::exchange(currentResult, nullptr)) result(isBought);
}

// Ends the wait when the game comes back to the front without an answer. The store is asked once
// more, so a purchase paid meanwhile is settled rather than reported as failed.
void UPay::StopWaiting() {
    if (!IsAsking() || PhoneScreen::IsOneOpen()) return;  // the store's own screen has an answer
    // Copied, because settling clears current, and the callback may already have put a new order
    // there.
    const std::string id = current;
    List<Order> orders = ReadOrders();
    const auto order = Find(orders, id);
    if (order != orders.end() && Store().CallForBool("isPaid", id)) Settle(*order, orders);
    // Still waiting means that it wasn't paid or had been granted before. An unpaid order stays in
    // the list, so a later payment can be settled. A newer purchase has another id and is left
    // alone.
    if (id == current) End(false);
}

void UPay::OnProgramPause(bool isPaused) {
    if (!isPaused) StopWaiting();
}

void UPay::OnPaid(std::string data) {
    const Json answer = JsonExtension::Parse(data);
    const std::string id = JsonExtension::optString(answer, "order");
    List<Order> orders = ReadOrders();
    const auto order = Find(orders, id);
    // The charge has to match as well as the id, so that an answer about another price grants
    // nothing.
    if (order == orders.end() || order->chargeId != JsonExtension::optInt(answer, "charge", 0)) {
        Log::Warning("the store speaks of a purchase that nobody has asked for");
        // Goes on only if the answer may concern the order waited for: its id is missing or is the
        // current one. Answers about other orders don't disturb the wait.
        if (!USDKUtils::isPurchasing || (!id.empty() && id != current)) return;
        // current is kept, so the repeated answer can still reach its caller. With the flag down,
        // a second unreadable answer returns above instead of asking again without end.
        SetPurchasing(false);
        Store().Call("tellAgain", object.name);
        return;
    }
    // Any word but "true" counts as a no.
    if (JsonExtension::optString(answer, "paid") == "true") return Settle(*order, orders);
    order->isDeclined = true;  // it stays: a slow wallet may still pay it
    WriteOrders(orders);
    if (id == current) End(false);
}

void UPay::Settle(Order& order, List<Order>& orders) {
    const std::string id = order.id;
    // An order already noted as granted skips both this and the grant, and only the store's
    // "finish" is made up for. That happens when the game was closed between the two.
    if (!order.isGranted && !IsOfUse(order)) {
        // Paid twice, or it came in another way meanwhile.
        Store().Call("giveBack", id);
        Forget(id);
        PanelShowTips::Refuse("您已经拥有" + UDataSupport::Instance->GetItemName(order.itemId) +
                              "，付款将退回！");
        if (id == current) End(false);
        return;
    }
    const auto grant = [&] { Grant(order, orders); };
    // When the grant fails, the order is neither finished nor forgotten, so it can be settled
    // another time. The caller is told "no" for now.
    if (!order.isGranted && !Guard(grant, [] { return std::string("a purchase"); })) {
        if (id == current) End(false);
        return;
    }
    // On disk by now. Only then may the store forget that it was paid.
    Store().Call("finish", id);
    Forget(id);
}

// All of it, with the note that it was done, is stored at once.
void UPay::Grant(Order& order, List<Order>& orders) {
    const Settings::Group together;
    // Read before End clears both. After a restart current is empty, so there is no caller even if
    // there was one when the order was made.
    const bool hasCaller = order.id == current && currentResult;
    const UPayItem* const entry = GetPayConfigItem(order.itemId, order.count, order.reason, false);
    if (entry) entry->GiveReward();
    // Noted before the list is written, or the stored order would look ungranted and be given
    // again.
    order.isGranted = true;
    WriteOrders(orders);
    CountMoney(order.chargeId);
    SoundEffectMgr::Play(&SoundEffectMgr::E_LotteryGet);
    if (!hasCaller) {
        // The entry's own rewards were given above. GrantContents steps in only if there were
        // none, or the player would get the goods twice.
        if (!entry || entry->giveReward.empty()) GrantContents(order);
        PanelShowTips::Say("购买成功，获得" + UDataSupport::Instance->GetItemName(order.itemId) +
                           "！");
    }
    // Last, but still within the group, so what the callback gives is stored together with the
    // note.
    if (order.id == current) End(true);
}

// On a new day the old sum counts as 0; it stays stored until CountMoney overwrites it.
float UPay::PaidToday() {
    const bool isOfToday = UPlayerUtils::GetString(paidDayKey, "") == AdHelper::GetDayKey();
    return isOfToday ? UPlayerUtils::GetFloat(paidTodayKey, 0) : 0;
}
float UPay::PaidInAll() {
    return UPlayerUtils::GetFloat(paidInAllKey, 0);
}

// What a caller would have done.
void UPay::GrantContents(const Order& order) {
    // The owed list takes precedence, as it names exactly what was missing when the order was
    // made.
    if (!order.owed.empty()) {
        RewardEntry::GrantAll(RewardEntry::ReadList(order.owed));
        return;
    }
    const bool isTopLevel = order.itemId == topLevel;
    // For the top level the role comes from the order, otherwise the item itself may be one. An
    // index below zero means that it is no role, and the item's gift is given.
    const Role role = ItemID::GetRole(isTopLevel ? order.forRole : order.itemId);
    if (role.roleI < 0)
        PaymentConfig::GetItemGift(order.itemId, order.count, false);
    else if (isTopLevel)
        Data::self->UPRoleLv(role.roleType, role.roleI, true);
    else if (!GameDataSave::BeHas(role.roleType, role.roleI))
        GameDataSave::BuyRole(role.roleType, role.roleI);
}

// Grants nothing itself: the store is asked to tell again, and OnPaid deals with what it says.
void UPay::SettleOldOrders() {
    // What the store does not know as paid yet may still be on its way.
    if (!ReadOrders().IsEmpty()) Store().Call("tellAgain", object.name);
}
