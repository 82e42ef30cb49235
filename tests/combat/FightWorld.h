// A stretch of road in a fight: its camera, the level director, the pools, and the hero at z = 0.
#pragma once

#include "combat/Enemy.h"
#include "core/GameWorld.h"
#include "core/Pool.h"
#include "player/Vehicle.h"
#include "world/CameraMgr.h"

// Once the constructor returns, a fight is already running in chapter 1, so a test can call
// enemies and strike blows at once.
class FightWorld : public GameWorld {
  public:
    explicit FightWorld(const std::string& vehicle = "Car/Jeep") {
        Place("Core/Sounds");
        Place("Core/Chapters");
        Place("World/Ground");
        Data& data = *Data::self;
        // The pools have to exist before anything is spawned, because Call and the shots of the
        // tests take their objects from data.objectPool.
        for (Ref<Pool>* pool : {&data.objectPool, &data.uiPool}) *pool = Add<Pool>()->Get<Pool>();
        const Ref<CameraMgr> camera = Place("World/LevelCamera")->Get<CameraMgr>();
        camera->doorS = Add("DoorS");
        camera->doorE = Add("DoorE");
        camera->doorS->SetZ(-500);
        camera->doorE->SetZ(500);
        data.selectChapterI = 1;
        // The save record, chapter and flags are set before the vehicle is placed, so whatever it
        // reads on waking is already there.
        data._saveCar[0].Hp = 300;
        data.isAttackMode = data.beGameRunning = true;
        hero = Place(vehicle)->Get<Vehicle>();
        data.CurPlayer = hero;
        Frames(3);
    }
    static Ref<Object> Place(const std::string& path, float z = 0) {
        const Ref<Object> placed = Object::Copy(Resources::Template(path));
        placed->SetZ(z);
        return placed;
    }
    // Fresh from the pool, and awake.
    Ref<Enemy> Call(const std::string& path, float z) {
        // SpawnInit must follow each spawn, since a pooled enemy may still carry the state of its
        // last life.
        const Ref<Enemy> enemy =
            Data::self->objectPool->SetSpawn(Resources::Template(path), {0, 0, z})->Get<Enemy>();
        enemy->SpawnInit(false, IdleType::Idle0);
        return enemy;
    }
    // An attack of 0 takes no life but still brings the effect of hurtType for the given seconds.
    static void Hit(Biont& biont, int attack, HurtType hurtType = HurtType::Red,
                    float seconds = 0) {
        biont.SetReceiveAttack(attack, Vector3::zero, false, hurtType, seconds, false);
    }

    Ref<Vehicle> hero;
};
