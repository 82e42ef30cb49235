// The hero's summoned squad: it brings members of six kinds, keeps the dead ones for the next call,
// and gives each a slot that travels beside the hero. It survives scene loads; its members do not.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;
class RabbitBase;

// A place beside the hero. Nobody holds it when its member is gone.
class RabbitBornTra : public Component {
  public:
    void OnCreate() override { myTransform = object; }

    Ref<Object> myTransform;
    Live<RabbitBase> rabbit;
};

// What a member is worth as the first, second... of its kind.
struct RabbitNumRate {
    float attackRate = 1, hpRate = 1;
    float specialNum = 1;  // of the attacks that charge its special attack
};

class RabbitMgr : public Component {
  public:
    using Slots = List<Ref<RabbitBornTra>>;
    static constexpr int kinds = 6;
    static Ref<RabbitMgr> self;

    void Init();  // for a new level
    bool CanSummon(int id) const { return !IsFull() && HasKind(id); }
    bool IsFull() const;
    // Answers the member that comes, or none. One that is shown directly comes hidden: it belongs
    // to whoever called it, until he shows it.
    Ref<RabbitBase> SummonRabbit(int id);
    void PlayFirstRabbitComeIn(int id);
    void DeSpawnRabbit(RabbitBase& rb);  // a dead one
    void RabbitShow();                   // all come in again, after the hero has changed vehicles
    void ShowRabbitWin();
    void Clear();  // destroys the dead

    // Where this member is to stand. May send another one aside; who asks takes the slot himself.
    Ref<RabbitBornTra> GetBornPos(int id, const Ref<RabbitBase>& rb);
    // How much a kind wants a slot: its place among the kind's own ones, or 99.
    int GetTransOrder(int id, const Ref<Object>& tar) const;
    const Slots& GetBornTraList(int id) const;  // empty for an unknown kind
    int GetRabbitNum(int id) const;
    RabbitNumRate GetRateData(int id) const;  // of the newest living member of its kind
    float GetCd(int id) const;                // seconds from one call to the next

    void OnCreate() override;
    void OnLateFrame() override;

    int maxNum = 0;
    List<Ref<Object>> allRabbit;  // templates by kind, hidden so that a copy waits to be shown
    Ref<Object> bornTarParent;    // holds all slots
    Slots bornTarYoq, bornTarJux, bornTarRux, bornTarQom, bornTarVyk, bornTarGoldYoq;
    Slots allLandPos, allSkyPos;  // for those whose kind has run out of slots
    List<RabbitNumRate> rateList;
    List<Ref<AudioClip>> rabbitComeInAC;  // by kind

    LiveList<RabbitBase> rabbitList;
    List<Ref<RabbitBase>> spawnRabbits;  // dead, for the next call
    int curRabbitNum = 0;                // with those that have yet to be shown
    std::array<int, kinds> singleNum{};
    // The bonus that a member of the driver's own kind gives, once a level.
    bool attributeAdded = false;
    int playerId = -1;
    float playerHpAdd = 0, playerAttackAdd = 0;

  private:
    static bool IsKind(int id) { return id >= 0 && id < kinds; }
    bool HasKind(int id) const;
    Ref<RabbitBase> TakeDead(int id);
    static Ref<RabbitBornTra> FirstFree(const Slots& slots);

    bool isFirst = true;  // nobody has been called yet
    std::array<bool, kinds> isFirstRabbitPerType{};
};
