// What everything costs, and what it brings: data/CFG/UDatapayConfig.json, read once at the start.
#pragma once

#include <map>

#include "shop/UPayItem.h"

class UPaymentConfigManager {
  public:
    // Once for the whole run: screens keep pointers to their prices.
    static void Initialize();
    // False when the text is no JSON object.
    static bool Parse(const std::string& content, UPayConfigs& configs);

    // Null when there is none.
    static const UPayConfigItem* GetPayConfig(int itemId);
    // The price of exactly this count or level; without forceMath also of the next higher one.
    static const UPayItem* GetPayConfigItem(int itemId, int count, UDealPayReason reason,
                                            bool forceMath);

    static std::map<int, UPayConfigItem> configs;  // by item
    static std::map<int, UChargeItem> charges;     // by their id
    static std::map<int, UPayItem> _payItems;      // by their id, for those that have one

  private:
    static std::string ReadTable();
};
