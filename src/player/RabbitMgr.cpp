#include "player/RabbitMgr.h"

#include "player/RabbitBase.h"

BIND(RabbitMgr, Component) {
    FIELD(maxNum);
}

Ref<RabbitMgr> RabbitMgr::self;

Ref<RabbitBase> RabbitMgr::SummonRabbit(int) {
    return nullptr;
}
Ref<Object> RabbitMgr::GetBornPos(int, const Ref<RabbitBase>&) const {
    return nullptr;
}
int RabbitMgr::GetRabbitNum(int) const {
    return rabbitList.Count();
}
void RabbitMgr::PlayFirstRabbitComeIn(int) {}
void RabbitMgr::ShowRabbitWin() {}
