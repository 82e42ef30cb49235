// An enemy room. When the hero enters it, the camera is held between its doors and it releases its
// waves, one enemy at a time; once all are beaten the doors open, or the level is won.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Biont;

// Lock: enemies come in from both edges of the view. Freedom: ahead of the hero, who moves on.
enum class EnemyCreatType { Lock = 0, Freedom = 1 };

class EnemyCreat : public Component {
  public:
    struct EnemyClass {
        Ref<Object> Obj;
        bool isSpecialEnemy = false;    // the wave is over as soon as this one is dead
        bool isDeadCreat = false;       // the next one waits until this one is dead
        float NextTime = 0;             // before the next one
        float CreatPositionOfView = 1;  // how far away, in widths of the view
        bool IsLeft = false;
    };
    struct BossClass {
        Ref<Object> Obj;
        Ref<Object> enemyCreatPosition;
        float multipleOfCamera = 1;  // how far ahead of the hero, in widths of the view
    };
    struct Wave {
        List<EnemyClass> Enemys;
        List<BossClass> BossEnemys;
    };

    void AddBiontCreated(Biont& biont);
    void RemoveBiontCreated(const Biont& biont);

    void OnCreate() override;
    void OnShow() override;
    void OnPhysicsStep() override;
    void OnTriggerEnter(Object& other) override;

    List<Ref<Object>> DoorTFs;  // the start door, then the end door
    EnemyCreatType enemyCreateType = EnemyCreatType::Lock;
    float enemyCreatHigh = 0;  // of a boss above the hero
    float FirstEnemyCreatTm = 0;
    List<Wave> EnemyWaves;
    int wavesAgain = 0;  // so many last ones come again and again: here only time ends the fight
    bool isEndAttackRoom = false;
    Vector3 fixPos{0, 0, 10};  // the camera sees so far beyond the doors

    // How far the room's fight is: begun; all wolves sent and beaten; done.
    bool isModeStart = false, isSpawnOver = false, isModeOver = false;
    bool isHaveSceneEnemy = false;
    int CurWaveI = 0;
    LiveList<Biont> biontCreated;  // all that it brought in and that is still in play

  private:
    void StartSpawnEnemy();
    void StartFirstWave();
    void CheckToCloseDoor();
    void FinishRoom();
    void FinishEndlessWave();
    static void FreeView();
    void StartSetPlayerCanControl();

    void createEnemyWithWaves();
    void CreatEnemy();
    void BringIn(Biont& biont);  // as one of its own, and awake
    void Spawn(const EnemyClass& enemy);
    Vector3 SpawnPlace(const EnemyClass& enemy) const;
    bool IsWaveBeaten() const;
    void EndWave();
    void SetCreatBoss(const List<BossClass>& BossEnemys);
    void SpawnBoss(const BossClass& boss);
    void ShowEnemyWaves();
    void ShowDoors(bool shown);
    void RestoreDoors();
    bool IsLastWave() const { return wavesAgain == 0 && CurWaveI + 1 >= EnemyWaves.Count(); }

    static inline Live<EnemyCreat> enteredLast;
    Live<Biont> specialBiont, deadCreatBiont, LastBiontOfWave;
    bool ishaveSpecialBiont = false, isDeadCreat = false;
    bool isCreatingBoss = false, isCreatBoss = false;  // a boss is announced, and then there
    bool isCreated = false, isClosedDoor = false;      // the last wave has come, and is beaten
    float WaitTime = 0;
    int CurBiontCreatI = 0;       // in the wave
    int bossEnemyCreatLoopI = 0;  // the wave that comes again while its boss lives
    List<int> recordDoors;        // whether each was shown at first
};
