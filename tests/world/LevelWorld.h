// A level without scenery or entrance: the ground, the game's camera, the HUD, and a jeep that has
// just begun to play at z = 0.
#pragma once

#include "combat/Enemy.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "player/Driver.h"
#include "player/Vehicle.h"
#include "ui/ScreenWorld.h"
#include "ui/hud/GamePanel.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"

class LevelWorld : public ScreenWorld {
  public:
    // The chapter's target and the hero are set before SetInitData and SetStartGame, so the level
    // starts with both in place.
    explicit LevelWorld(ChapterTargetType target = ChapterTargetType::Resuce_Animal) {
        GameDataSave::ReadGameData();
        // Must name the same chapter as the member below, which refers to entry 1. Otherwise tests
        // would adjust a chapter that is not the selected one.
        data.selectChapterI = 1;
        chapter.chapterType = target;
        data.objectPool = Add<Pool>("ObjectPool")->Get<Pool>();
        data.uiPool = Add<Rect, Pool>("UiPool")->Get<Pool>();
        Place("World/Ground", 0);
        Object::Copy(Resources::Template("World/LevelCamera"));
        CameraMgr::self->doorS = At(-1000);
        CameraMgr::self->doorE = At(1000);
        const Ref<Object> car = data.CreatModel(0, {}, RoleType::T_Car, false);
        hero = car->Get<Vehicle>();
        data.CurPlayer = hero;
        hero->SetDriverObj(data.CreatModel(0, {}, RoleType::T_Sheep, false));
        hero->driver->SetVehicle(hero);
        hero->driverObj()->SetParent(hero->playerPos, false);
        hero->isComeEnd = true;
        GamePanel::OpenPanel();
        level.SetInitData();
        GamePanel::self->SetStartGame();
        // Lets the start run its course. Holds and errors left over from it are then dropped, so a
        // test sees only its own.
        Seconds(2);
        data.controls.ReleaseAll();
        errors.clear();
    }

    static Ref<Object> Place(const std::string& path, float z) {
        return Object::Copy(Resources::Template(path), {0, 0, z}, {});
    }
    static Ref<Object> At(float z) {
        const Ref<Object> mark = Object::Make("Mark");
        mark->SetZ(z);
        return mark;
    }
    // Sets the hero down at z without driving there. The three frames let the level respond before
    // the test looks.
    void MoveHero(float z) {
        hero->object.SetZ(z);
        Frames(3);
    }

    // These references bind before the constructor body runs, so Data, ChapterMgr and chapter
    // entry 1 must exist once the ScreenWorld base is built.
    Data& data = *Data::self;
    ChapterMgr& level = *ChapterMgr::self;
    ChapterMgr::ChapterContrl& chapter = level.chaptersCtrl[1];
    Ref<Vehicle> hero;
};
