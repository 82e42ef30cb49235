/*
 * Keeps numbered values in two stores, chosen by id, and tells listeners about changes. Reads go
 * through Find and add nothing, while At makes whatever is absent. Writing does not announce
 * itself: CheckEvent has to be called after a change.
 */
#include "framework/UGameDataManager.h"

namespace {
constexpr int firstOfOneGame = 1000;
}  // namespace

void UGameDataItem::Reset() {
    iVal = 0;
    fVal = 0;
    sVal.clear();
    // Entries are cleared in place and at every depth; the list keeps its length.
    for (UGameDataItem& each : list) each.Reset();
}

UGameDataItem* UGameDataManager::GetData(int dataId, bool autoAdd) {
    // Id 999 goes to Items_Full, 1000 to Items_Gaming.
    auto& items = dataId < firstOfOneGame ? Items_Full : Items_Gaming;
    if (autoAdd) return &items[dataId];
    const auto found = items.find(dataId);
    return found == items.end() ? nullptr : &found->second;
}

UGameDataItem& UGameDataManager::At(int type, int index) {
    List<UGameDataItem>& list = GetData(type, true)->list;
    // Index 4 in a list of two makes it five long. The index must not be negative here; only Find
    // gives that a meaning.
    if (index >= list.Count()) list.resize(static_cast<size_t>(index) + 1);
    return list[index];
}

int UGameDataManager::getVali(int type, int index) {
    UGameDataItem* const item = Find(type, index);
    return item ? item->iVal : 0;
}

float UGameDataManager::getValf(int type, int index) {
    UGameDataItem* const item = Find(type, index);
    return item ? item->fVal : 0;
}

// The whole value for a negative index.
UGameDataItem* UGameDataManager::Find(int type, int index) {
    UGameDataItem* const item = GetData(type, false);
    if (!item || index < 0) return item;
    return index < item->list.Count() ? &item->list[index] : nullptr;
}

void UGameDataManager::addListener(int dataId, const OnEvent& evt) {
    // All listeners share one tag, so each must check the event's id itself; the set only decides
    // which ids are sent.
    UGameEventDispatcher::addListener(UGameDataChanedEvent::EVENT_TAG, evt);
    listenerDataChanged.insert(dataId);
}

void UGameDataManager::removeListener(int dataId, const OnEvent& evt) {
    UGameEventDispatcher::removeListener(UGameDataChanedEvent::EVENT_TAG, evt);
    listenerDataChanged.erase(dataId);
}

void UGameDataManager::CheckEvent(int dataId) {
    if (listenerDataChanged.contains(dataId)) {
        // Lives only for this call, so listeners must not keep its address.
        const UGameDataChanedEvent event(dataId);
        UGameEventDispatcher::dispatcherEvent(nullptr, &event);
    }
    if (printWhenChanged.contains(dataId)) Log::Info(std::to_string(dataId) + " 数据发生了变化！");
}
