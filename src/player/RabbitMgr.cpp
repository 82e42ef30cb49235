/*
 * Counts, brings and places the squad. SummonRabbit raises the counts first, then revives a dead
 * member of that kind or copies its template. GetBornPos and GetRateData both read the raised
 * count, one for a slot and one for the rates. DeSpawnRabbit lowers the counts and keeps the body
 * in spawnRabbits for the next call, so counts and lists have to change together.
 */
#include "player/RabbitMgr.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "player/Player.h"
#include "player/RabbitBase.h"

BIND(RabbitBornTra, Component) {
    FIELD(rabbit);
}
BIND_RECORD(RabbitNumRate) {
    FIELDS(attackRate, hpRate, specialNum);
}
BIND(RabbitMgr, Component) {
    FIELDS(maxNum, allRabbit, bornTarParent);
    FIELDS(bornTarYoq, bornTarJux, bornTarRux, bornTarQom, bornTarVyk, bornTarGoldYoq);
    FIELDS(allLandPos, allSkyPos, rateList, rabbitComeInAC);
    FIELD(curRabbitNum);
    CALL(GetRabbitNum);
    CALL(GetCd);
    CALL(RabbitShow);
}

namespace {
// Must stay above every real place in a slot list, so that a kind without this slot among its own
// loses the comparison in GetBornPos.
constexpr int noClaim = 99;
constexpr int firstSkyKind = 4;
}  // namespace

Ref<RabbitMgr> RabbitMgr::self;

void RabbitMgr::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
    Init();
}

// Only drops the references. Clear can destroy dead members only while spawnRabbits still lists
// them.
void RabbitMgr::Init() {
    singleNum.fill(0);
    rabbitList.Clear();
    spawnRabbits.Clear();
    isFirst = true;
    curRabbitNum = 0;
    isFirstRabbitPerType.fill(true);
    attributeAdded = false;
    playerHpAdd = playerAttackAdd = 0;
    playerId = -1;
}

void RabbitMgr::OnLateFrame() {
    if (const Ref<Player> hero = Data::self->CurPlayer)
        bornTarParent->SetPosition(hero->object.Position());
}

bool RabbitMgr::IsFull() const {
    // curRabbitNum rises before a member is shown, so the larger count decides: with maxNum 5,
    // four listed and five counted, the squad is full.
    return std::max(rabbitList.Count(), curRabbitNum) >= maxNum;
}

bool RabbitMgr::HasKind(int id) const {
    return IsKind(id) && id < allRabbit.Count() && allRabbit[id];
}

Ref<RabbitBase> RabbitMgr::SummonRabbit(int id) {
    if (!CanSummon(id)) return nullptr;
    // Before the member is shown: it asks which one of its kind it is.
    ++curRabbitNum;
    ++singleNum[id];
    if (const Ref<RabbitBase> back = TakeDead(id)) {
        if (!back->isDirectShow) back->object.Show();
        return back;
    }
    const Ref<RabbitBase> member = Object::Copy(allRabbit[id])->Get<RabbitBase>();
    if (std::exchange(isFirst, false))
        SoundEffectMgr::Play(&SoundEffectMgr::E_UI_RabbitFirstComeInAC);
    if (!member->isDirectShow) {
        member->object.Show();
        PlayFirstRabbitComeIn(id);
    }
    return member;
}

Ref<RabbitBase> RabbitMgr::TakeDead(int id) {
    for (const Ref<RabbitBase>& dead : spawnRabbits) {
        if (!dead || dead->id != id) continue;
        // Holds its own reference, since dead points into the list that Remove changes. The loop
        // ends right after for the same reason.
        const Ref<RabbitBase> found = dead;
        spawnRabbits.Remove(found);
        return found;
    }
    return nullptr;
}

void RabbitMgr::PlayFirstRabbitComeIn(int id) {
    if (!IsKind(id) || !std::exchange(isFirstRabbitPerType[id], false)) return;
    if (id < rabbitComeInAC.Count()) SoundEffectMgr::self->SetPlayEffectAC(rabbitComeInAC[id]);
}

void RabbitMgr::DeSpawnRabbit(RabbitBase& rb) {
    // Read before Hide and Remove can shorten the list. With nobody listed, both counts stay as
    // they are.
    const bool isAnyAlive = !rabbitList.IsEmpty();
    rb.object.Hide();
    if (isAnyAlive) {
        --curRabbitNum;
        --singleNum[rb.id];
    } else {
        Log::Passing("rabbit num is 0");
    }
    rabbitList.Remove(&rb);
    spawnRabbits.Add(rb);
}

void RabbitMgr::RabbitShow() {
    for (const Ref<RabbitBase>& member : rabbitList) member->DirectShow();
}

void RabbitMgr::ShowRabbitWin() {
    for (const Ref<RabbitBase>& member : rabbitList)
        member->SetState(RabbitBase::StateEnum::WinPre);
}

void RabbitMgr::Clear() {
    for (const Ref<RabbitBase>& dead : spawnRabbits)
        if (dead) dead->object.Destroy();
    spawnRabbits.Clear();
}

Ref<RabbitBornTra> RabbitMgr::FirstFree(const Slots& slots) {
    const auto free = std::find_if(slots.begin(), slots.end(),
                                   [](const Ref<RabbitBornTra>& slot) { return !slot->rabbit; });
    return free == slots.end() ? nullptr : *free;
}

Ref<RabbitBornTra> RabbitMgr::GetBornPos(int id, const Ref<RabbitBase>& rb) {
    const int place = GetRabbitNum(id) - 1;
    const Slots& own = GetBornTraList(id);
    if (place >= own.Count()) return FirstFree(id < firstSkyKind ? allLandPos : allSkyPos);
    const Ref<RabbitBornTra> slot = place < 0 ? nullptr : own[place];
    const Ref<RabbitBase> holder = slot ? Ref<RabbitBase>(slot->rabbit) : nullptr;
    if (!holder || holder == rb) return slot;
    // Say the slot is place 1 for the asking kind and place 3 for the holder's: 1 < 3, so the
    // holder moves to a free slot of its own kind and the asker gets this one. With an equal or
    // weaker claim, or a holder of the same kind, the asker takes that free slot instead. If none
    // is free, it gets null.
    const Ref<RabbitBornTra> aside = FirstFree(GetBornTraList(holder->id));
    const bool isClaimStronger =
        holder->id != id &&
        GetTransOrder(id, slot->myTransform) < GetTransOrder(holder->id, slot->myTransform);
    if (!isClaimStronger || !aside) return aside;
    holder->TakeSlot(aside);
    return slot;
}

int RabbitMgr::GetTransOrder(int id, const Ref<Object>& tar) const {
    const Slots& own = GetBornTraList(id);
    for (int place = 0; place < own.Count(); ++place)
        if (own[place]->myTransform == tar) return place;
    return noClaim;
}

const RabbitMgr::Slots& RabbitMgr::GetBornTraList(int id) const {
    static const Slots none;
    // Indexed by kind id, so the order must follow the ids and not that of the fields: bornTarVyk
    // is 2, bornTarRux is 4.
    const Slots* const lists[]{&bornTarYoq, &bornTarJux, &bornTarVyk,
                               &bornTarQom, &bornTarRux, &bornTarGoldYoq};
    return IsKind(id) ? *lists[id] : none;
}

int RabbitMgr::GetRabbitNum(int id) const {
    return IsKind(id) ? singleNum[id] : 0;
}

RabbitNumRate RabbitMgr::GetRateData(int id) const {
    // Counts beyond the table use its last row: five living members and three rows give place 2.
    // No members or no rows give the default rates of 1.
    const int place = std::min(GetRabbitNum(id), rateList.Count()) - 1;
    return place < 0 ? RabbitNumRate{} : rateList[place];
}

float RabbitMgr::GetCd(int id) const {
    return RoleDataConfig::self->GetRabbitCDTime(GameDataSave::GetLevel(RoleType::T_Sheep, id), id);
}
