// The endless run: it lays road ahead of the hero and takes it up behind him, brings one wave after
// another with ever stronger enemies, sets up signs with the distance, and knows which waves end at
// a supply station. All of it comes from a pool of its own. EndLessCourse says when.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "world/Cloud.h"
#include "world/SupplyStations.h"

// A sign at a distance of its own, beside those at every interval.
struct DistanceClass {
    int dis = 0;
    bool isShow = false;  // it stands there
};

// What the pool has handed out or holds.
struct EndlessPrefab {
    Ref<Object> obj;
    std::string name;  // of its template
};

class EndLessModeMgr : public Component {
  public:
    static Ref<EndLessModeMgr> Instance();
    static bool IsThere() { return bool(mInstance); }

    void Init();             // the first road, before the hero comes
    void SetPlayerComeIn();  // distances count from where he is now
    void OnLoadNextEnemy();  // the next wave, where he is
    void OnLoadNextRoad();   // the next piece, at the road's end
    float moveDistance() const;

    // The pool. An object has its template's name while it is out.
    EndlessPrefab ShowPoolItem(const std::string& name);
    void HidePoolItem(Object& item);
    void HidePoolItem(Object& item, float delay);
    void SetMissionOver(Object& wave);

    // Supply stations (EndLessStations.cpp).
    bool IsStationDue() const { return curStationData && stationWave == waveNum; }
    void BringStation();  // into view; the hero waits until it stands
    void FixStationPos(const SupplyStationClass& data);
    void SetIsStationAni(bool value);  // while it comes, the hero does not drive
    bool GetIsStationAni() const { return isStationPlayAni; }

    void OnCreate() override;
    void OnFrame() override;

    int waveNum = 0;  // begun so far
    int curEnemyLevel = 0;
    bool isMissionOver = false;  // no wave is being fought
    float curPlayerDis = 0;      // where the hero began to measure

    // The road: as many pieces as these and one more, which come again and again.
    int roadLimit = 0;
    int roadNum = 0;
    Ref<Object> door;  // stands at its beginning
    List<Ref<Object>> loadedRoadList;
    List<std::string> showRoadList;
    std::string randomRoad;  // behind those, one of these

    // The waves: the listed ones with their levels, and then random ones without end.
    List<std::string> showEnemyList;
    List<int> enemyLevelList;
    std::string randomEnemy;
    int levelOrigion = 0, levelStep = 0;

    // The signs.
    List<DistanceClass> roadSignsList;
    int roadSignsInterval = 100;
    Vector2 roadSignsPos;
    float lastSignPosZ = 0, playerOrigionPosZ = 0;
    bool playerComeInEnd = false;

    // The stations: each wave may have one. A random one comes only in a run without any other.
    List<SupplyStationClass> stationList;
    SupplyRandomStationClass randomStationData;
    Ref<Object> stationObj;
    bool canCreatEnemy = false;    // keeps stations from being chosen
    int lastShowStationWave = 0;   // random ones count from there
    float stationAniCanMove = 10;  // seconds after which the hero drives on in any case
    std::optional<SupplyStationClass> curStationData;  // the one chosen last

    List<CloudMoveClass> cloudData;  // high above the road

    List<Ref<Object>> prefabList;     // the templates
    List<Ref<Object>> prefabFolders;  // all that stand below these are some, too

  private:
    Ref<Object> LoadPrefab(const std::string& name);
    Ref<Object> FindPrefab(const std::string& name) const;
    std::string OneThatIsThere(const std::string& name, const List<std::string>& others) const;
    std::string NextRoad() const;
    std::string NextRandomWave();
    void MoveDoor();
    void CheckStation();
    void ClearSignsAt(float z);  // the station needs the place
    void ChooseRandomStation();
    void CheckSigns();
    void SetUpSign(int distance, float z);

    static inline Ref<EndLessModeMgr> mInstance;
    List<std::string> randomRoadList, randomEnemyList;
    List<std::string> mRandomEnemyList;  // not drawn yet
    List<EndlessPrefab> poolList, activeList;
    int maxWaveNumInList = 0;  // of the listed stations
    int stationWave = -1;      // of the chosen one
    bool isStationPlayAni = false;
};
