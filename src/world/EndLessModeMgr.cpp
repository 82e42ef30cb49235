/*
 * Templates are looked up by name, and what they yield goes through one pool: ShowPoolItem hands
 * an object out, HidePoolItem takes it back. Road pieces are the exception once enough of them lie
 * there, as the first is then moved to the end. Waves are spawned by waveNum, which counts those
 * begun, and isMissionOver tells EndLessCourse and CheckStation that none is being fought.
 * OnCreate has to fill the name and template lists before Init lays the first road. Signs and
 * stations wait for SetPlayerComeIn.
 */
#include "world/EndLessModeMgr.h"

#include "core/Data.h"
#include "core/Texts.h"
#include "core/Tool.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/TaskShow.h"
#include "world/CameraMgr.h"
#include "world/RoadPieces.h"

BIND_RECORD(DistanceClass) {
    FIELD(dis);
}
BIND(EndLessModeMgr, Component) {
    FIELDS(roadLimit, door, showRoadList, randomRoad);
    FIELDS(showEnemyList, enemyLevelList, randomEnemy, levelOrigion, levelStep);
    FIELDS(roadSignsList, roadSignsInterval, roadSignsPos, cloudData, prefabList, prefabFolders);
    FIELDS(stationList, randomStationData, stationObj, canCreatEnemy, lastShowStationWave);
    FIELDS(stationAniCanMove, waveNum, curEnemyLevel, isMissionOver, playerComeInEnd,
           playerOrigionPosZ);
    CALL(moveDistance);
    CALL(OnLoadNextEnemy);
}

namespace {
constexpr float aheadOfHero = 100;  // where signs are set up

List<std::string> Names(const std::string& listed) {
    return listed.empty() ? List<std::string>{} : Split(listed, ',');
}

// The list must not be empty; the callers check that first.
const std::string& OneOf(const List<std::string>& names) {
    return names[Random::game.Below(0, names.Count())];
}
}  // namespace

// The reference is empty, after a warning, when there is no instance. IsThere() asks the same
// without the warning.
Ref<EndLessModeMgr> EndLessModeMgr::Instance() {
    if (!mInstance) Log::Warning("mInstance is not Exist");
    return mInstance;
}

void EndLessModeMgr::OnCreate() {
    mInstance = *this;
    object.SetPosition({});
    randomRoadList = Names(randomRoad);
    randomEnemyList = Names(randomEnemy);
    mRandomEnemyList = randomEnemyList;
    for (const Ref<Object>& folder : prefabFolders)
        for (const Ref<Object>& prefab : folder->Children()) prefabList.Add(prefab);
}

void EndLessModeMgr::Init() {
    // LoadPrefab gives out a template itself while it is inactive and copies it otherwise, so the
    // templates have to be hidden before the first piece is laid.
    for (const Ref<Object>& prefab : prefabList) prefab->Hide();
    for (int laid = 0; laid < roadLimit - 1; ++laid) OnLoadNextRoad();
    for (const SupplyStationClass& station : stationList)
        maxWaveNumInList = std::max(maxWaveNumInList, station.waveNum);
    isMissionOver = true;
    playerOrigionPosZ = curPlayerDis = 0;
}

// Besides setting the zero point for the signs, this lets CheckSigns and CheckStation begin their
// work.
void EndLessModeMgr::SetPlayerComeIn() {
    playerComeInEnd = true;
    playerOrigionPosZ = Data::self->CurPlayer->object.Position().z;
}

float EndLessModeMgr::moveDistance() const {
    return Data::self->CurPlayer->object.Position().z - playerOrigionPosZ;
}

void EndLessModeMgr::OnFrame() {
    CheckStation();
    if (!Data::self->CurPlayer) return;
    if (playerComeInEnd) CheckSigns();
    for (CloudMoveClass& cloud : cloudData) cloud.Drift();
}

void EndLessModeMgr::OnLoadNextEnemy() {
    const bool isListed = waveNum < showEnemyList.Count();
    const std::string name = isListed ? showEnemyList[waveNum] : NextRandomWave();
    // waveNum is still the index of the wave to come, counted from 0, and enemyLevelList needs an
    // entry for each listed wave. With three listed waves, levelOrigion 10 and levelStep 2, the
    // fourth wave has waveNum 3 and gets level 16.
    curEnemyLevel = isListed ? enemyLevelList[waveNum] : levelOrigion + waveNum * levelStep;
    const Ref<Object> wave = ShowPoolItem(OneThatIsThere(name, randomEnemyList)).obj;
    ++waveNum;
    // With no object to fight, nothing would ever report the end of this wave, so it counts as
    // over at once and the run goes on.
    isMissionOver = !wave;
    Data::self->beEndLessBoss = false;
    GamePanel::self->taskShow->SetEndLessWaveStart(waveNum);
    if (wave) wave->SetPosition({0, 0, Data::self->CurPlayer->object.Position().z});
}

// Each of them comes once before any comes again.
std::string EndLessModeMgr::NextRandomWave() {
    if (mRandomEnemyList.IsEmpty()) mRandomEnemyList = randomEnemyList;
    if (mRandomEnemyList.IsEmpty()) return "";
    // A copy, because OneOf returns a reference into the list from which the name is removed next.
    const std::string drawn = OneOf(mRandomEnemyList);
    mRandomEnemyList.Remove(drawn);
    return drawn;
}

void EndLessModeMgr::OnLoadNextRoad() {
    Ref<Object> piece;
    // With roadLimit 5, new pieces are added until six lie there, since a count of 5 is not yet
    // above the limit. From then on the first piece is moved to the end, and roadNum no longer
    // grows.
    if (loadedRoadList.Count() > roadLimit) {
        MoveDoor();
        piece = loadedRoadList.First();
        loadedRoadList.RemoveAt(0);
    } else {
        piece = ShowPoolItem(OneThatIsThere(NextRoad(), showRoadList)).obj;
        ++roadNum;
    }
    if (!piece) return;
    // The new piece begins where the lastRoad of the piece before it stands. The very first one
    // stays where its template is.
    if (!loadedRoadList.IsEmpty())
        piece->SetPosition(loadedRoadList.Last()->Get<SingleRoad>()->lastRoad->Position());
    piece->Get<SingleRoad>()->trigger->isTrigger = false;
    loadedRoadList.Add(piece);
}

std::string EndLessModeMgr::NextRoad() const {
    if (roadNum < showRoadList.Count()) return showRoadList[roadNum];
    return randomRoadList.IsEmpty() ? "" : OneOf(randomRoadList);
}

void EndLessModeMgr::MoveDoor() {
    if (!door) return;
    // The first piece is about to be taken away, so the road will begin at the second. This is why
    // the door moves before the list changes.
    door->SetZ(loadedRoadList[1]->Position().z);
    // A room that fights has doors of its own, and hands these back when it is over.
    if (CameraMgr::self && !Data::self->isAttackMode) CameraMgr::self->SetDoor(true, {}, {});
}

void EndLessModeMgr::CheckSigns() {
    const float hero = Data::self->CurPlayer->object.Position().z;
    // Measured at the place where a sign would go up, not at the hero himself.
    const float distance = hero - playerOrigionPosZ + aheadOfHero;
    for (DistanceClass& sign : roadSignsList) {
        if (sign.isShow || distance <= static_cast<float>(sign.dis)) continue;
        sign.isShow = true;
        lastSignPosZ = playerOrigionPosZ + static_cast<float>(sign.dis);
        // At most one sign goes up in a frame; others that are due follow in the next ones.
        return SetUpSign(sign.dis, lastSignPosZ);
    }
    // Counted from one round number to the next, so that a fast frame leaves none out.
    const int round = static_cast<int>(distance) / roadSignsInterval * roadSignsInterval;
    const float due = playerOrigionPosZ + static_cast<float>(round);
    // With the start at 20 and an interval of 100, a distance of 410 gives round 400 and due 420.
    // If the last sign stands at 320, the difference is 100 and a new one goes up; if a special
    // sign stands at 370, it is 50 and this round number is left out. Rounding keeps float errors
    // from turning 100 into 99.
    if (std::lround(due - lastSignPosZ) < roadSignsInterval) return;
    SetUpSign(round, hero + aheadOfHero);
    // The exact place is kept rather than the one where the sign was put, so that later intervals
    // do not drift.
    lastSignPosZ = due;
}

void EndLessModeMgr::SetUpSign(int distance, float z) {
    const Ref<Object> sign = ShowPoolItem("RoadSigns").obj;
    if (!sign) return;
    sign->Get<RoadSigns>()->SetData(distance);
    sign->SetPosition({roadSignsPos.x, roadSignsPos.y, z});
}

Ref<Object> EndLessModeMgr::FindPrefab(const std::string& name) const {
    for (const Ref<Object>& prefab : prefabList)
        if (prefab->name == name) return prefab;
    return nullptr;
}

// Better another piece or wave than a hole in the road.
std::string EndLessModeMgr::OneThatIsThere(const std::string& name,
                                           const List<std::string>& others) const {
    if (FindPrefab(name)) return name;
    for (const std::string& other : others) {
        if (!FindPrefab(other)) continue;
        Log::Error("name is not add to list: \"" + name + "\"; " + other + " comes instead");
        return other;
    }
    // If none of the others has a template either, the wanted name goes back, and LoadPrefab logs
    // it and returns nothing.
    return name;
}

// The template itself, unless it is out.
Ref<Object> EndLessModeMgr::LoadPrefab(const std::string& name) {
    const Ref<Object> prefab = FindPrefab(name);
    if (!prefab) Log::Error("name is not add to list: \"" + name + "\"");
    return prefab && prefab->IsActive() ? Object::Copy(prefab) : prefab;
}

EndlessPrefab EndLessModeMgr::ShowPoolItem(const std::string& name) {
    EndlessPrefab shown{nullptr, name};
    for (int i = poolList.Count() - 1; i >= 0 && !shown.obj; --i) {
        if (poolList[i].name != name) continue;
        shown.obj = poolList[i].obj;
        poolList.RemoveAt(i);
    }
    // A new object is made only when the pool holds none of that name. If there is no template,
    // obj stays empty and callers have to check it.
    if (!shown.obj) shown.obj = LoadPrefab(name);
    if (!shown.obj) return shown;
    // HidePoolItem files an object under its own name, so a copy has to bear the template's name
    // to be found again.
    shown.obj->name = name;
    shown.obj->SetParent(object);
    shown.obj->Show();
    activeList.Add(shown);
    return shown;
}

void EndLessModeMgr::HidePoolItem(Object& item) {
    const auto isItem = [&](const EndlessPrefab& each) { return each.obj == item; };
    // Hiding an object twice must not enter it twice, or the pool would hand the same one to two
    // users.
    if (std::any_of(poolList.begin(), poolList.end(), isItem)) return;
    std::erase_if(activeList, isItem);
    poolList.Add({item, item.name});
    item.SetParent(object);
    item.Hide();
}

void EndLessModeMgr::HidePoolItem(Object& item, float delay) {
    Tool::SetCoroutine(
        *this,
        [this, shown = Live<Object>(item)] {
            if (shown) HidePoolItem(*shown.Get());
        },
        delay);
}

// EndLessCourse waits for this flag on its Wave leg, and CheckStation looks for a station only
// while it is set.
void EndLessModeMgr::SetMissionOver(Object& wave) {
    HidePoolItem(wave);
    isMissionOver = true;
}
