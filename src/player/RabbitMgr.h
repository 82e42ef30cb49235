// The hero's summoned squad. There is nobody yet whom it could send: a call brings no member.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class RabbitBase;

class RabbitMgr : public Component {
  public:
    static Ref<RabbitMgr> self;

    // Answers the member that comes, or none when the squad has no such member to send.
    Ref<RabbitBase> SummonRabbit(int mid);
    Ref<Object> GetBornPos(int mid, const Ref<RabbitBase>& member) const;
    int GetRabbitNum(int kind) const;
    void PlayFirstRabbitComeIn(int mid);
    void ShowRabbitWin();
    void Init() {}  // for a new level
    void OnCreate() override { self = *this; }

    LiveList<RabbitBase> rabbitList;
    int maxNum = 0;
    // The bonus that a member of the driver's own kind gives, once a level.
    bool attributeAdded = false;
    int playerId = 0;
    float playerHpAdd = 0, playerAttackAdd = 0;
};
