// Decides by the server's rules whether a gift may be offered on a page, how often, and how likely.
#pragma once

#include <functional>
#include <string>

#include "engine/List.h"

struct UShowGiftItem {
    int giftType = 0, pageId = 0;
    int showRate = 0;   // percent
    int showTimes = 0;  // the most, in one run of the game
    int alreadyShowTimes = 0;
};

class UShowGiftsBoxManager {
  public:
    static UShowGiftsBoxManager& Instance();

    int HasGiftToShow(int pageId);  // its type, or -1
    // Calls with the type of the gift that is to be shown now, and with -1 for a page without rule.
    void TryShow(int pageId, const std::function<void(int giftType)>& callback);

    // The server's rules: "type_page_percent_times", with commas between them.
    static inline std::string serverData;

  private:
    void TryReadServerConfig();
    UShowGiftItem* Find(int pageId);

    List<UShowGiftItem> configs;
};
