// Keeps copies of templates ready by group and key, makes them a few in each frame, and refuses
// those that a scene did not ask for. Levels take theirs from the Pool, which always has one more.
#pragma once

#include <functional>
#include <map>

#include "core/UTools.h"
#include "engine/Component.h"
#include "engine/List.h"
#include "framework/UStringBuilder.h"

// What a scene wants to have ready. Group names hold no "_".
struct UResourceItem {
    std::string groupName, key;
    Ref<Object> prefab;  // or the path of one
    std::string templatePath;
    int count = 1;
    bool dynamicInstantiate = false;  // more may be made when none is left
    int loadedCount = 0;              // made so far
};

// How often the progress of a load is told.
enum class UResourceCallbackType { 每帧结束回调, 每次加载回调 };

class UResourceManager : public framework::Singleton<UResourceManager> {
  public:
    // Told apart by these pointers.
    using OnResourceLoadingEventHandle = std::shared_ptr<std::function<void(float share)>>;
    using OnResourceLoadOverEventHandle = std::shared_ptr<std::function<void()>>;

    static void AddPoolItem(const UResourceItem& item);
    static void AddItemCount(const std::string& groupName, const std::string& key, int addCount);
    // Makes what is missing, over the next frames. With singleCallback, those who listen already
    // are told once all the same.
    static void StartLoad(const OnResourceLoadingEventHandle& onLoadingCallback,
                          const OnResourceLoadOverEventHandle& onLoadOverCallback,
                          bool singleCallback);
    static float GetLoadingPercent();  // from 0 to 1

    // Shown; none when all are in use and the item allows no more.
    static Ref<Object> Spawn(const std::string& groupName, const std::string& key);
    static Ref<Object> DynamicSpawn(const UResourceItem& itemData);  // of an item that may be new
    static bool CanSpawn(const std::string& groupName, const std::string& key);
    // Without a key it goes back where its name says.
    static void ReSpawn(const Ref<Object>& object, std::string groupName = "",
                        std::string key = "");
    // Destroys free copies, the oldest first; 0: all of them.
    static void Release(const std::string& groupName, const std::string& key, int count);
    static void ReleaseGroup(const std::string& groupName);
    static void ReleaseAll();

    static UResourceItem* GetPoolItemByType(const std::string& groupName, const std::string& key);
    static List<Ref<Object>> GetSpawnedObjects() { return spawnedList; }
    static void Forget();  // all of it, with the world

    static inline int maxCountPerFrame = 100;
    static inline bool IsLog = true;
    static inline UResourceCallbackType poolEventFrequency = UResourceCallbackType::每帧结束回调;
    static inline List<UResourceItem> poolItems;

  private:
    using Group = std::map<std::string, List<Ref<Object>>>;
    static void Say(Log::Kind kind, const std::string& format, const List<std::string>& parts);
    static UResourceItem* FindItem(const std::string& groupName, const std::string& key);
    static bool Instantiate(UResourceItem& item);
    static void Step();
    static int MakeMissing(int most);

    static inline UStringBuilder stringBuilder{100};
    static inline std::map<std::string, Group> objPool;  // free copies, the oldest first
    static inline List<Ref<Object>> spawnedList;
    static inline List<OnResourceLoadingEventHandle> OnResourceLoading;
    static inline List<OnResourceLoadOverEventHandle> OnResourceLoadOver;
    static inline bool isStepped = false, startLoad = false;
    static inline int loadedCount = 0, totalLoadCount = 0;
};

// May refuse items of the UResourcePool on its object.
class IPoolItemHandler : public Component {
  public:
    virtual bool AllowItemHandler(const UResourceItem& item) = 0;
};

// Brings a scene's items to the manager.
class UResourcePool : public Component {
  public:
    void OnFirstFrame() override;

    int maxCountPerFrame = 100;
    bool isLog = false;
    List<UResourceItem> poolItems;
};
