// Which waves of an endless run end at a supply station, and how it comes.
#include "core/Data.h"
#include "engine/picture/Camera.h"
#include "world/EndLessModeMgr.h"
#include "world/RoadPieces.h"
#include "world/Station.h"

BIND_ENUM(StationType, Type1, Type2, Type3, Type4)
BIND_RECORD(SupplyStationClass) {
    FIELDS(waveNum, creatPos, creatMile, animationMile, showPanelMile, destoryMile, fixMile, type);
}
BIND_RECORD(SupplyRandomStationClass) {
    FIELDS(waveNumMin, waveNumMax, creatPos, creatMileMin, creatMileMax, animationMileMin);
    FIELDS(animationMileMax, showPanelMileMin, showPanelMileMax, destoryMileMin, destoryMileMax);
    FIELDS(fixMile, type);
}

// Runs every frame but acts only between waves. waveNum is then the number of the wave just
// beaten, so a listed station with waveNum 3 comes after the third wave. stationWave remembers
// that wave, and IsStationDue compares it with waveNum.
void EndLessModeMgr::CheckStation() {
    if (!isMissionOver || canCreatEnemy || !playerComeInEnd) return;
    for (const SupplyStationClass& station : stationList) {
        if (station.waveNum != waveNum) continue;
        curStationData = station;
        stationWave = waveNum;
        break;
    }
    if (curStationData) return;
    const SupplyRandomStationClass& random = randomStationData;
    const int gap = Random::game.Below(random.waveNumMin, random.waveNumMax);
    if (waveNum - lastShowStationWave == gap && waveNum > maxWaveNumInList) ChooseRandomStation();
}

void EndLessModeMgr::ChooseRandomStation() {
    const SupplyRandomStationClass& random = randomStationData;
    const auto draw = [](int least, int most) { return Random::game.Below(least, most); };
    SupplyStationClass station;
    station.animationMile = draw(random.animationMileMin, random.animationMileMax);
    station.showPanelMile = draw(random.showPanelMileMin, random.showPanelMileMax);
    station.creatMile = draw(random.creatMileMin, random.creatMileMax);
    station.destoryMile = draw(random.destoryMileMin, random.destoryMileMax);
    station.creatPos = random.creatPos;
    // With no types listed the station keeps its default type, and nothing is drawn from an empty
    // range.
    if (!random.type.IsEmpty()) station.type = random.type[draw(0, random.type.Count())];
    curStationData = station;
    stationWave = waveNum;
}

void EndLessModeMgr::FixStationPos(const SupplyStationClass& data) {
    Log::Passing("FixStationPos");
    const Ref<Camera> camera = Camera::Main();
    // creatPos is a share of the screen: 0.5 on a picture 1920 pixels wide gives 960.
    const Vector2 pixels = Camera::screen * data.creatPos;
    stationObj->SetPosition(
        camera->ScreenToWorld({pixels.x, pixels.y, camera->object.Position().x}));
}

// EndLessCourse stays on its Station leg, and the controls stay taken, until this is called with
// false.
void EndLessModeMgr::SetIsStationAni(bool value) {
    isStationPlayAni = value;
    // The hero watches it as he does a level's entrance.
    if (value)
        Data::self->controls.Take(Hold::Entrance);
    else
        Data::self->controls.Release(Hold::Entrance);
}

void EndLessModeMgr::ClearSignsAt(float z) {
    constexpr float room = 38;
    // A copy, because HidePoolItem erases from activeList while this loop runs.
    const List<EndlessPrefab> shown = activeList;
    for (const EndlessPrefab& each : shown)
        if (each.obj->Get<RoadSigns>() && std::abs(each.obj->Position().z - z) < room)
            HidePoolItem(*each.obj);
}

// Call it only while IsStationDue() holds, since curStationData must have a value.
void EndLessModeMgr::BringStation() {
    // Hidden first, so that showing it takes effect even if it still stands there from an earlier
    // visit.
    stationObj->Hide();
    stationObj->Show();
    FixStationPos(*curStationData);
    stationObj->SetY(0);  // a narrow picture shows more below the road
    // Needs the final z, so it comes after FixStationPos.
    ClearSignsAt(stationObj->Position().z);
    SetIsStationAni(true);
    stationObj->Get<Station>()->SetComeIn();
}
