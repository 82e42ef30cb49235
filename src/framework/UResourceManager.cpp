/*
 * UResourcePool adds its items on its first frame, StartLoad counts the copies still owed, and
 * Step makes them over the following frames. A new copy goes through Instantiate, which files it
 * in objPool by way of ReSpawn. Spawn takes a copy out of there, lists it in spawnedList and shows
 * it; ReSpawn hides it and takes it back. Items, copies and listeners are static, so scenes share
 * them until Forget runs. Items added before StartLoad are part of the total that its progress is
 * measured against.
 */
#include "framework/UResourceManager.h"

#include "engine/AtWorldsEnd.h"

// loadedCount is not among the fields: it is counted at run time and begins at 0.
BIND_RECORD(UResourceItem) {
    FIELDS(groupName, key, prefab, templatePath, count, dynamicInstantiate);
}
BIND(UResourcePool, Component) {
    FIELDS(maxCountPerFrame, isLog, poolItems);
}

// The variable is there for its initializer, which hands Forget to AtWorldsEnd during static
// initialization.
[[maybe_unused]] static const bool isForgotten = AtWorldsEnd(UResourceManager::Forget);

// The scenes of the next world bring their items again.
void UResourceManager::Forget() {
    poolItems.Clear();
    objPool.clear();
    spawnedList.Clear();
    OnResourceLoading.Clear();
    OnResourceLoadOver.Clear();
    // With isStepped false, the next StartLoad registers Step again.
    isStepped = startLoad = false;
}

void UResourceManager::Say(Log::Kind kind, const std::string& format,
                           const List<std::string>& parts) {
    // This silences errors as well as infos, and spares the formatting.
    if (!IsLog) return;
    // The builder is shared by all messages, so the last one has to go first.
    stringBuilder.Clear();
    stringBuilder.AppendFormat(format, parts);
    Log::Write(stringBuilder.ToString(), "", kind);
}

void UResourceManager::AddPoolItem(const UResourceItem& item) {
    poolItems.Add(item);
}

// The first match wins. The pointer leads into poolItems, so changes made through it last, but it
// should not be kept while the list changes.
UResourceItem* UResourceManager::FindItem(const std::string& groupName, const std::string& key) {
    for (UResourceItem& item : poolItems)
        if (item.groupName == groupName && item.key == key) return &item;
    return nullptr;
}

UResourceItem* UResourceManager::GetPoolItemByType(const std::string& groupName,
                                                   const std::string& key) {
    if (UResourceItem* const item = FindItem(groupName, key)) return item;
    Say(Log::Kind::Info, "池中未配置该对象！ :{0} key:{1}", {groupName, key});
    return nullptr;
}

// Raises only the target. With count 5 and loadedCount 5, adding 3 leaves three copies for a
// running load or the next StartLoad to make.
void UResourceManager::AddItemCount(const std::string& groupName, const std::string& key,
                                    int addCount) {
    if (UResourceItem* const item = FindItem(groupName, key))
        item->count += addCount;
    else
        Say(Log::Kind::Info, "添加数量失败，没有在库中找到键值：{0}", {key});
}

void UResourceManager::StartLoad(const OnResourceLoadingEventHandle& onLoadingCallback,
                                 const OnResourceLoadOverEventHandle& onLoadOverCallback,
                                 bool singleCallback) {
    if (!std::exchange(isStepped, true)) UTools::AddUpdate(Step);
    startLoad = true;
    if (singleCallback) {
        OnResourceLoading.Remove(onLoadingCallback);
        OnResourceLoadOver.Remove(onLoadOverCallback);
    }
    // Empty handlers stay out of the lists, because Step and MakeMissing call the entries without
    // a check.
    if (onLoadingCallback) OnResourceLoading.Add(onLoadingCallback);
    if (onLoadOverCallback) OnResourceLoadOver.Add(onLoadOverCallback);
    loadedCount = totalLoadCount = 0;
    // An item with count 10 and loadedCount 4 owes 6. One that has more than it asks for owes 0
    // and doesn't lessen the debt of others.
    for (const UResourceItem& item : poolItems)
        totalLoadCount += std::max(item.count - item.loadedCount, 0);
}

// With nothing to make the load counts as complete, which also avoids dividing by 0.
float UResourceManager::GetLoadingPercent() {
    return totalLoadCount == 0
               ? 1
               : static_cast<float>(loadedCount) / static_cast<float>(totalLoadCount);
}

// Progress is told before the frame's work, and the load ends in the first frame that makes
// nothing. For 250 copies at 100 a frame the listeners hear 0, 0.4, 0.8 and 1, and the fourth
// frame ends the load.
void UResourceManager::Step() {
    if (!startLoad) return;
    if (poolEventFrequency == UResourceCallbackType::每帧结束回调)
        for (const auto& tell : OnResourceLoading) (*tell)(GetLoadingPercent());
    if (MakeMissing(maxCountPerFrame) > 0) return;
    // Both resets come before the final callbacks: a StartLoad called in one of them sets
    // startLoad and adds listeners, which a later reset would wipe out.
    startLoad = false;
    OnResourceLoading.Clear();
    // One of them may begin the next load.
    for (const auto& tell : std::exchange(OnResourceLoadOver, {})) (*tell)();
}

// Fills the items in list order until the frame's allowance is used up. Each access goes by index,
// so a listener that adds an item leaves no stale reference here.
int UResourceManager::MakeMissing(int most) {
    int made = 0;
    for (int i = 0; i < poolItems.Count(); ++i)
        while (made < most && poolItems[i].loadedCount < poolItems[i].count) {
            Instantiate(poolItems[i]);
            // Counted even when Instantiate fails; otherwise an item without a template would be
            // tried again in every frame and the load would not end.
            ++poolItems[i].loadedCount;
            ++loadedCount;
            ++made;
            if (poolEventFrequency == UResourceCallbackType::每次加载回调)
                for (const auto& tell : OnResourceLoading) (*tell)(GetLoadingPercent());
        }
    return made;
}

bool UResourceManager::Instantiate(UResourceItem& item) {
    const std::string groupName = item.groupName, key = item.key;
    if (!item.prefab && item.templatePath.empty()) {
        Say(Log::Kind::Info, "UResourceItem中路径和预制体都为空！{0}_{1}", {groupName, key});
        return false;
    }
    // The template stays in the item, so later copies don't load it again.
    if (!item.prefab) item.prefab = Resources::Template(item.templatePath);
    if (!item.prefab) {
        Say(Log::Kind::Error, "Group:{0}-Key:{1}加载Resources下{2}失败！",
            {groupName, key, item.templatePath});
        item.prefab = Object::Make("ErrorSpawn:" + groupName + "_" + key, Trans());
        item.prefab->Hide();
        return false;
    }
    const Ref<Object> copy = Object::Copy(item.prefab, Trans());
    // ReSpawn reads group and key back from this tag: "TAG:fx_star_big" gives group "fx" and key
    // "star_big". A ":" in the key would be mistaken for the mark.
    copy->name += " TAG:" + groupName + "_" + key;
    ReSpawn(copy, groupName, key);
    return true;
}

void UResourceManager::ReSpawn(const Ref<Object>& object, std::string groupName, std::string key) {
    if (!object) return Say(Log::Kind::Error, "回收对象为空！！！", {});
    if (key.empty()) {
        const std::string& name = object->name;
        const size_t start = name.rfind(':'), end = name.find('_', start);
        if (start == std::string::npos || end == std::string::npos)
            return Say(Log::Kind::Error, "回收对象Name被修改后无法解析groupName与key，请手动传递！",
                       {});
        groupName = name.substr(start + 1, end - start - 1);
        key = name.substr(end + 1);
    }
    object->Hide();
    object->SetParent(Trans());
    List<Ref<Object>>& free = objPool[groupName][key];
    // An object returned twice is listed once; otherwise two calls of Spawn could hand out the
    // same one.
    if (!free.Contains(object)) free.Add(object);
    spawnedList.Remove(object);
}

// Also throws out references that have become empty, so that Spawn can take the first entry
// without looking.
bool UResourceManager::CanSpawn(const std::string& groupName, const std::string& key) {
    const auto group = objPool.find(groupName);
    if (group == objPool.end()) return false;
    List<Ref<Object>>& free = group->second[key];
    std::erase_if(free, [](const Ref<Object>& each) { return !each; });
    return !free.IsEmpty();
}

Ref<Object> UResourceManager::Spawn(const std::string& groupName, const std::string& key) {
    if (!CanSpawn(groupName, key)) {
        Say(Log::Kind::Info,
            objPool.contains(groupName) ? "池中预存对象不足：{0}_{1}"
                                        : "组 {0} 中没有键名为 {1} 的缓存对象！",
            {groupName, key});
        UResourceItem* const item = GetPoolItemByType(groupName, key);
        if (!item) return nullptr;
        if (!item->dynamicInstantiate) {
            Say(Log::Kind::Info, "池中预存对象不足且不准动态生成：{0}_{1}", {groupName, key});
            return nullptr;
        }
        // This copy doesn't raise the item's loadedCount, so it is not set against what a load
        // still owes.
        if (!Instantiate(*item)) return nullptr;
    }
    // Either CanSpawn found a copy or Instantiate has just filed one, so the list has a first
    // entry.
    List<Ref<Object>>& free = objPool[groupName][key];
    const Ref<Object> object = free[0];
    free.RemoveAt(0);
    spawnedList.Add(object);
    object->Show();
    return object;
}

// An item already known keeps its own settings, and those in itemData are ignored. Adding a new
// one makes no copy yet, so without dynamicInstantiate Spawn returns null.
Ref<Object> UResourceManager::DynamicSpawn(const UResourceItem& itemData) {
    if (!FindItem(itemData.groupName, itemData.key)) AddPoolItem(itemData);
    return Spawn(itemData.groupName, itemData.key);
}

// Copies in use are not touched. With 3 free, a count of 5 destroys 3. The item's loadedCount
// stays, so a later load doesn't replace them.
void UResourceManager::Release(const std::string& groupName, const std::string& key, int count) {
    const auto group = objPool.find(groupName);
    if (group == objPool.end()) return Say(Log::Kind::Info, "缓存池中没有组 {0}", {groupName});
    List<Ref<Object>>& free = group->second[key];
    const int released = count == 0 ? free.Count() : std::min(count, free.Count());
    for (int i = 0; i < released; ++i)
        if (free[i]) free[i]->Destroy();
    free.erase(free.begin(), free.begin() + released);
    if (free.IsEmpty()) group->second.erase(key);
}

void UResourceManager::ReleaseGroup(const std::string& groupName) {
    const auto group = objPool.find(groupName);
    if (group == objPool.end()) return Say(Log::Kind::Info, "缓存池中没有组 {0}", {groupName});
    // Release erases emptied keys from the group, so the loop runs over a copy. The group itself
    // stays in objPool, which lets ReleaseAll iterate over the map directly.
    const Group keys = group->second;
    for (const auto& [key, free] : keys) Release(groupName, key, 0);
}

void UResourceManager::ReleaseAll() {
    for (const auto& [name, group] : objPool) ReleaseGroup(name);
}

// The limit and the logging switch are global: the last pool to run this sets them for all. The
// load itself begins only with StartLoad.
void UResourcePool::OnFirstFrame() {
    UResourceManager::maxCountPerFrame = maxCountPerFrame;
    UResourceManager::IsLog = isLog;
    const Ref<IPoolItemHandler> handler = Get<IPoolItemHandler>();
    for (const UResourceItem& item : poolItems)
        if (!handler || handler->AllowItemHandler(item)) UResourceManager::AddPoolItem(item);
    poolItems = UResourceManager::poolItems;  // whoever looks here sees what there is
}
