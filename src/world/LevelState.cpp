// What Data knows and does in a level: the hero, who fights, the win, and a clean start for the
// next one. Its fields are bound here, too, since some of them are of the level's classes.
#include "core/Data.h"
#include "enemies/land/EnemyFlag.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "player/RabbitMgr.h"
#include "player/Vehicle.h"
#include "ui/hud/GamePanel.h"
#include "world/ChapterMgr.h"
#include "world/EndLessModeMgr.h"
#include "world/IAttract.h"
#include "world/StartPoint.h"

BIND_RECORD(Data::SavePlayer) {
    FIELDS(Hp, MaxHp, beTry);
}
BIND(Data, Component) {
    FIELDS(ChapterMaxNum, PlayerPropertys, CarPropertys);
    FIELDS(RabbitPropertys, BiontHpObj, PlayerDialogue, RepairAni, CoinEffectObj, summonEffect,
           uiHurtNumObj, uiCriticalHurtNumObj, UiRole_Tank, UiRole_Plane, deadLines, isDirectStart);
    FIELDS(ObjOutCameraRectV4, DriverPath, VehiclePath, PetPath);
    FIELDS(selectChapterI, curPlayerI, curCarI, curPetI, chapterStars);
    FIELDS(_savePlayers, _saveCar, _saveRabbit);
    FIELDS(CurPlayer, CurCar);
    FIELDS(isGameWin, isGameOver, isAttackMode);
    FIELDS(curAttakEnemyNum, curAttackBossNum, IsPlayerInSkill);
    FIELDS(curReviveNum, passGameUseTime, endlessMode, EnterEndLessModelNum, beEndLessBoss,
           EndLessBossWave, endLessRewardItemData, beUsePropCoinAdd, beUsePropTimeAdd,
           beUsePropDerisAdd);
    FIELDS(beChangeRole1, beChangeRole2);
    FIELDS(beGameRunning, beFlyModel);
    FIELDS(isNonShowHpTF, BeBossComeCamera, BeRabbitComeCamera, isOnBoard);
    fields.AddCall<&Data::BeBtnDisable>("beBtnDisable");
    CALL(GameWin);
    CALL(beCanClick);
    CALL(setAllEnemyDead);
    CALL(UpdateGamePlayRoleHp);
    CALL(SetSaveData);
}

// Registered below during static initialisation, so it has to cope with a scene change at which no
// Data exists.
static void ResetLevelOfGame() {
    if (Data::self) Data::self->ResetLevel();
}
// The old level's fighters are gone then, and the new one's are not there yet.
static const bool isReset = (Scenes::OnChange(ResetLevelOfGame), true);

// Endless mode comes first: its own level counts, whatever chapter is chosen. Otherwise the
// chapter's row answers, and without a ChapterMgr or a row the level is 0.
int Data::GetChapterLv() const {
    if (endlessMode && EndLessModeMgr::IsThere()) return EndLessModeMgr::Instance()->curEnemyLevel;
    const ChapterMgr::ChapterContrl* const row =
        ChapterMgr::self ? ChapterMgr::self->Chapter() : nullptr;
    return row ? row->chapterLv : 0;
}

// Marks the win at once but leaves the panel to ShowWinLater, which tests isGameWin after its
// wait, so the flag has to be set before the sequence gets there.
void Data::GameWin() {
    if (RabbitMgr::self) RabbitMgr::self->ShowRabbitWin();
    if (CurPlayer) CurPlayer->SetWinState();
    isGameWin = true;
    ChapterMgr::KeepWin();
    Run(ShowWinLater());
}

// The hero is FollowC while flying and CurPlayer otherwise; a hero that doesn't exist counts as
// not standing.
bool Data::IsHeroStanding() const {
    if (beFlyModel) return FollowC::self && !FollowC::self->isDead;
    return CurPlayer && !CurPlayer->isDead;
}

Sequence Data::ShowWinLater() {
    co_await Seconds(2);
    // A hero who fell with the last enemy may still be revived.
    const auto isStanding = [this] { return IsHeroStanding(); };
    // The condition is asked anew until it holds, so a revival during the wait lets the panel
    // through.
    co_await Until(isStanding);
    // The level may have been left, or lost, meanwhile.
    if (isGameWin && !isGameOver && GamePanel::self) GamePanel::self->showGameWin();
}

// The ground list isn't asked: while the game runs, only isAttackMode or somebody in the sky list
// makes this false.
bool Data::IsBetweenFights() const {
    return beGameRunning && !isAttackMode && curSkyEnemyBionts.IsEmpty();
}

void Data::AddToAttract(const Ref<IAttract>& pickup) {
    attracts.Add(pickup);
}
void Data::RemoveFromAttract(const IAttract& pickup) {
    attracts.Remove(&pickup);
}

// Kills by a hit of the largest int rather than by removal, so the enemies go through their own
// SetReceiveAttack. Bionts without an Enemy component are left alone.
void Data::setAllEnemyDead() {
    for (const LiveList<Biont>* list : {&curGroundEnemyBionts, &curSkyEnemyBionts})
        for (const Ref<Biont>& biont : *list)
            if (const Ref<Enemy> enemy = biont->Get<Enemy>())
                enemy->SetReceiveAttack(std::numeric_limits<int>::max(), Vector3::zero, false,
                                        HurtType::NON, 0, false);
}

void Data::SetEnemyTarget() {
    for (const LiveList<Biont>* list : {&curGroundEnemyBionts, &curSkyEnemyBionts})
        for (const Ref<Biont>& biont : *list) biont->SetAttackTarget();
}

// The sky list is searched only when the ground list gave nothing: two living matches on the
// ground and one in the sky give two results, not three. The dead are passed over, and the result
// may be empty.
std::vector<Ref<Enemy>> Data::GetEnemyByType(BiontType biontType) const {
    std::vector<Ref<Enemy>> found;
    for (const LiveList<Biont>* list : {&curGroundEnemyBionts, &curSkyEnemyBionts}) {
        for (const Ref<Biont>& biont : *list)
            if (biont->biontType == biontType && !biont->isDead)
                if (const Ref<Enemy> enemy = biont->Get<Enemy>()) found.push_back(enemy);
        if (!found.empty()) break;
    }
    return found;
}

// The first enemy under a number keeps it: emplace doesn't overwrite, so a second one for number 3
// is only logged, with the name of the one already there.
void Data::setFlagMonster(int flagNum, Ref<EnemyFlag> enemy) {
    const auto [place, isNew] = d_FlagMonster.emplace(flagNum, enemy);
    if (!isNew)
        Log::Passing("can not store into dic----" +
                     (place->second ? place->second->object.name : std::string("none")));
}

Ref<EnemyFlag> Data::getFlagMonster(int flagNum) const {
    const auto found = d_FlagMonster.find(flagNum);
    return found == d_FlagMonster.end() ? nullptr : found->second;
}

void Data::ClearFlagMonsterDir() {
    curFlagNum = 0;
    d_FlagMonster.clear();
}

void Data::ResetLevel() {
    // Assigns a fresh LevelState to that base part of Data alone, so its fields go back to their
    // initial values while what Data holds outside it stays.
    static_cast<LevelState&>(*this) = {};
    // Stops the level's clock, which would otherwise lose a lost level once more.
    if (ChapterMgr::self) ChapterMgr::self->GameStart = false;
}
