// Hands out copies of templates and takes them back, instead of making and destroying them: shots,
// effects, enemies, coins, numbers. Data holds three: objectPool, uiPool and pathPool. A copy that
// is hidden, by whatever road, is free again.
#pragma once

#include <map>

#include "engine/Component.h"
#include "engine/List.h"

class MoveWithPlatform;

class Pool : public Component {
  public:
    struct Target {
        Ref<Object> Obj;      // the template; its name is the key
        int preSpawnNum = 0;  // copies made while the level loads

        Ref<Object> spawnParentTF;  // where free copies hang
        List<Ref<Object>> spawnObjs;
        int curI = 0;  // where the next search begins
    };

    // One of the scene's; throws when it has none of this name.
    static Ref<Pool> Find(const std::string& name);
    Ref<Object> SetSpawn(Ref<Object> obj, Vector3 position, Quaternion rotation = {},
                         Ref<Object> parentTF = nullptr, bool isAutoShow = true);
    // What is from no pool is destroyed.
    static void SetRecycleOrDestroy(Object& obj);
    static void SetReturn(Object& obj);  // without hiding it
    void SetHideAll();
    bool IsFilled() const { return isFilled; }  // every listed template has its copies

    void OnCreate() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    bool isDontDestroyOnLoad = false;
    int preSpawnNumWithFrame = 1;
    float preSpawnDelaytime = 0;
    List<Target> targets;

    bool isPreSpawn = false;
    Ref<MoveWithPlatform> move;

  private:
    Target& Add(const Ref<Object>& obj, int preSpawnNum);
    Ref<Object> MakeCopy(Target& target, bool isPreLoad);
    Ref<Object> FindFree(Target& target);
    void PreSpawnStep();
    Sequence StartPreSpawn();

    std::map<std::string, int> targetDic;
    Ref<Object> nursery;  // hidden, so that no step of a copy runs while it is made
    bool isRectTransform = false;
    bool isFilled = false;
    int curPreSpawnTargetsI = 0;
};

// On every copy that a pool made.
class PoolSign : public Component {
  public:
    void OnHide() override;

    Ref<Object> spawnParentTF;
    Vector3 localScale = Vector3::one;  // the template's, which it has again whenever it is free
};

// Gives its object back after some seconds of game time.
class DelayRecycleOrDestroy : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    float delayTime = 0;

  private:
    double curDelayTime = 0;
};
