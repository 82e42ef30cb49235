// Purchases for money. Each has an order that is kept on disk from the request to the grant: what
// was paid comes exactly once, also when the program ends in between.
#pragma once

#include "core/Prices.h"
#include "engine/Component.h"
#include "shop/UPayItem.h"

class UPay : public Component {
  public:
    using Result = std::function<void(bool isBought)>;

    static Ref<UPay> self;

    // See UPaymentConfigManager.
    static const UPayItem* GetPayConfigItem(int itemId, int count, UDealPayReason reason,
                                            bool forceMath);

    // Asks the player to pay; not for what he has already. What the price table promises has been
    // granted when the result comes; the caller grants what else is in the item. Without a caller
    // PaymentConfig does.
    void Buy(int itemId, int count, Result result);
    // `owed`: what the caller will grant instead of the item's own contents, as a RewardEntry's
    // list, should the game be closed before.
    void Buy(int itemId, const UPayItem& entry, Result result, const std::string& owed = "") {
        Ask({"", itemId, entry.count, entry.chargeId, static_cast<UDealPayReason>(entry.isBuy), 0,
             false, owed},
            std::move(result));
    }
    // The highest level of a driver, vehicle or pet, which its item names.
    void BuyTopLevel(int roleItem, Result result);
    static CostDatas TopLevelPrice();  // which need not be money
    void BuyOne(ItemEnum item);        // for buttons and scripts
    bool IsAsking() const { return !current.empty(); }
    // For who has waited long enough for the store. Without a payment the answer is "not bought";
    // one that comes later is still granted.
    void StopWaiting();
    static float PaidToday();
    static float PaidInAll();
    // Grants what was paid for when the program had to end. Needs the player's progress.
    void SettleOldOrders();

    // From the store: {"order": "...", "charge": 3, "paid": true}. One that can't be read lets the
    // player buy again, and what was paid still comes.
    void OnPaid(std::string data);

    void OnCreate() override;
    void OnProgramPause(bool isPaused) override;

  private:
    struct Order {
        std::string id;
        int itemId = 0, count = 0, chargeId = 0;
        UDealPayReason reason = UDealPayReason::购买;
        int forRole = 0;         // the item of the role that is to be raised
        bool isGranted = false;  // but the store may still speak of it
        std::string owed = {};
        bool isDeclined = false;
    };
    static List<Order> ReadOrders();
    static void WriteOrders(const List<Order>& orders);
    static void Forget(const std::string& id);
    static void ForgetSurplus(List<Order>& orders);
    static bool IsOfUse(const Order& order);
    void Ask(Order order, Result result);
    void Settle(Order& order, List<Order>& orders);
    void Grant(Order& order, List<Order>& orders);
    static void GrantContents(const Order& order);
    static void SetPurchasing(bool isPurchasing);
    void End(bool isBought);

    std::string current;  // the order that the player is asked about
    Result currentResult;
};
