/*
 * Turns serverData into rules at the first query that finds text there, and keeps the count of
 * showings in the same entries. HasGiftToShow only looks, while TryShow also rolls the chance and
 * uses up a showing.
 */
#include "framework/UShowGiftsBoxManager.h"

#include "core/Texts.h"
#include "engine/Numbers.h"

UShowGiftsBoxManager& UShowGiftsBoxManager::Instance() {
    static UShowGiftsBoxManager instance;
    return instance;
}

void UShowGiftsBoxManager::TryReadServerConfig() {
    // Once there are rules, the text is not read again, so the counts survive.
    if (!configs.IsEmpty() || serverData.empty()) return;
    // "2_5_30_3" means type 2, page 5, 30 percent, 3 times. Missing fields stay 0.
    for (const std::string& text : Split(serverData, ',')) {
        const List<std::string> fields = Split(text, '_');
        UShowGiftItem item;
        int* const numbers[] = {&item.giftType, &item.pageId, &item.showRate, &item.showTimes};
        for (int i = 0; i < std::min(fields.Count(), 4); ++i) ParseNumber(fields[i], *numbers[i]);
        // A later rule for the same gift and page takes the earlier one's place.
        const auto known = std::find_if(configs.begin(), configs.end(), [&](const auto& each) {
            return each.giftType == item.giftType && each.pageId == item.pageId;
        });
        if (known == configs.end())
            configs.Add(item);
        else
            *known = item;
    }
}

UShowGiftItem* UShowGiftsBoxManager::Find(int pageId) {
    TryReadServerConfig();
    for (UShowGiftItem& item : configs)
        if (item.pageId == pageId) return &item;
    return nullptr;
}

int UShowGiftsBoxManager::HasGiftToShow(int pageId) {
    const UShowGiftItem* const item = Find(pageId);
    return item && item->alreadyShowTimes < item->showTimes ? item->giftType : -1;
}

void UShowGiftsBoxManager::TryShow(int pageId, const std::function<void(int)>& callback) {
    UShowGiftItem* const item = Find(pageId);
    if (!item) return callback(-1);
    // A spent rule or a lost roll makes no call at all.
    if (item->alreadyShowTimes >= item->showTimes) return;
    // With a rate of 30, a roll of 29 passes and 30 doesn't.
    if (Random::game.Below(0, 100) >= item->showRate) return;
    ++item->alreadyShowTimes;
    callback(item->giftType);
}
