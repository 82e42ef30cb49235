#include "world/EndLessCourse.h"

#include "core/Data.h"
#include "engine/Random.h"
#include "player/Player.h"
#include "world/EndLessModeMgr.h"

BIND(EndLessCourse, Component) {
    FIELDS(wayToWave, bossBarrier);
}

void EndLessCourse::OnFrame() {
    const Data& data = *Data::self;
    const Ref<Player> hero = data.CurPlayer;
    const bool isPlaying = hero && hero->isComeEnd && !hero->isDead && !data.isGameOver &&
                           !data.isGameWin && !data.BeBtnDisable();
    if (!isPlaying) return;
    EndLessModeMgr& run = *EndLessModeMgr::Instance();
    switch (leg) {
        case Leg::Entrance:
            run.SetPlayerComeIn();
            return BeginWave();
        case Leg::Wave:
            if (!run.isMissionOver) return;
            leg = Leg::Road;
            nextWave = hero->object.Position().z + Random::game.Between(wayToWave.x, wayToWave.y);
            return;
        case Leg::Road:
            if (hero->object.Position().z >= nextWave) BeginWave();
    }
}

void EndLessCourse::BeginWave() {
    // Where the last boss has left it, it would draw the hero back.
    constexpr float outOfTheWay = 500;
    bossBarrier->SetZ(Data::self->CurPlayer->object.Position().z + outOfTheWay);
    EndLessModeMgr::Instance()->OnLoadNextEnemy();
    leg = Leg::Wave;
}
