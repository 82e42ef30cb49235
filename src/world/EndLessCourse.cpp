/*
 * Each frame the run moves on to its next leg once a condition is met: a wave is over, the hero's
 * z has passed a mark, or a station has finished coming in. BeginRoad sets both marks from where
 * he is, and OnRoad picks the one that counts. EndLessModeMgr does the spawning and counts the
 * waves.
 */
#include "world/EndLessCourse.h"

#include "core/Data.h"
#include "menus/PanelSupply.h"
#include "player/Player.h"
#include "world/EndLessModeMgr.h"

BIND(EndLessCourse, Component) {
    FIELDS(wayToWave, wayToStation);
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
            if (run.isMissionOver) BeginRoad();
            return;
        case Leg::Road:
            return OnRoad();
        case Leg::Station:
            if (run.GetIsStationAni()) return;
            PanelSupply::OpenPanel();
            BeginRoad();
    }
}

float EndLessCourse::Hero() {
    return Data::self->CurPlayer->object.Position().z;
}

void EndLessCourse::BeginRoad() {
    leg = Leg::Road;
    nextStation = Hero() + wayToStation;
    // Measured afresh after a station, too: if he leaves one at z 500, the default range brings
    // the next wave between 560 and 600.
    nextWave = Hero() + Random::game.Between(wayToWave.x, wayToWave.y);
}

void EndLessCourse::OnRoad() {
    EndLessModeMgr& run = *EndLessModeMgr::Instance();
    // waveNum stays the same until the next wave begins, so without suppliedWave the same station
    // would come again on the road behind it.
    const bool isStationAhead = run.IsStationDue() && suppliedWave != run.waveNum;
    if (Hero() < (isStationAhead ? nextStation : nextWave)) return;
    if (!isStationAhead) return BeginWave();
    suppliedWave = run.waveNum;
    run.BringStation();
    leg = Leg::Station;
}

void EndLessCourse::BeginWave() {
    EndLessModeMgr::Instance()->OnLoadNextEnemy();
    leg = Leg::Wave;
}
