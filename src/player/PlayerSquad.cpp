// How the hero calls members of its squad, and what they add to it.
#include "core/Data.h"
#include "core/Pool.h"
#include "player/Player.h"
#include "player/RabbitBase.h"
#include "player/RabbitMgr.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/MemberUseControl.h"

namespace {
// States in which the hero has no hand free for the summoning clip.
constexpr Player::StateEnum busyStates[] = {
    Player::StateEnum::SpecialHurt,   Player::StateEnum::HardHurt,  Player::StateEnum::Skill,
    Player::StateEnum::SpecialAttack, Player::StateEnum::Board,     Player::StateEnum::SkillPre,
    Player::StateEnum::SkillEnd,      Player::StateEnum::BoardLoop, Player::StateEnum::BoardEnd};
}  // namespace

bool Player::SummonRabbit(int rbId) {
    const Ref<RabbitMgr> squad = RabbitMgr::self;
    if (!squad) return false;
    if (squad->IsFull()) {
        if (GamePanel::self && GamePanel::self->memberUseControl)
            GamePanel::self->memberUseControl->SetShowTip(true);
        return false;
    }
    if (!squad->CanSummon(rbId)) return false;
    if (curStateType == StateEnum::Summon || curStateType == StateEnum::Transform) return false;
    Data::self->objectPool->SetSpawn(Data::self->summonEffect, object.Position());
    rabbitNeedSummonId = rbId;
    // Nor has who is on his way to another vehicle.
    const bool isBusy = isDead || !IsActive() ||
                        std::count(std::begin(busyStates), std::end(busyStates), curStateType) > 0;
    if (!isBusy) SetState(StateEnum::Summon);
    if (curStateType != StateEnum::Summon) Summon();  // a winner doesn't interrupt his cheers
    return true;
}

void Player::Summon(int mid) {
    const Ref<RabbitMgr> squad = RabbitMgr::self;
    const Ref<RabbitBase> member = squad ? squad->SummonRabbit(mid) : nullptr;
    if (!member || !member->isDirectShow) return;
    // Without a free slot it appears where the hero stands.
    const Ref<RabbitBornTra> slot = squad->GetBornPos(mid, member);
    const Vector3 place = slot ? slot->myTransform->Position() : object.Position();
    if (member->bornEffect) Data::self->objectPool->SetSpawn(member->bornEffect, place);
    // The squad has counted it: it comes whatever becomes of the hero meanwhile.
    squad->Run(ShowMember(member, mid));
}

Sequence Player::ShowMember(Ref<RabbitBase> member, int mid) {
    co_await Seconds(0.5);
    if (!member) co_return;  // the level was left
    member->object.Show();
    RabbitMgr::self->PlayFirstRabbitComeIn(mid);
}

void Player::AddAttribute(float hp, float attack) {
    const Ref<RabbitMgr> squad = RabbitMgr::self;
    if (!squad || squad->attributeAdded) return;
    squad->playerId = Data::self->curPlayerI;
    squad->playerHpAdd = hp;
    squad->playerAttackAdd = attack;
    curHp += static_cast<int>(static_cast<float>(curHp) * hp);
    curAttackVal += static_cast<int>(static_cast<float>(curAttackVal) * attack);
    squad->attributeAdded = true;
}

void Player::AddAttribute() {
    const Ref<RabbitMgr> squad = RabbitMgr::self;
    const int driverI = Data::self->curPlayerI;
    if (!squad || !squad->attributeAdded || squad->playerId != driverI ||
        squad->GetRabbitNum(driverI) <= 0)
        return;
    curHp += static_cast<int>(squad->playerHpAdd * static_cast<float>(curHp));
    curAttackVal += static_cast<int>(squad->playerAttackAdd * static_cast<float>(curAttackVal));
}
