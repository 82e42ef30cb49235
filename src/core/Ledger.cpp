/*
 * Offers counts, levels and purchases by item name. Count and Level read the item store directly,
 * while every change goes through Data, so it follows the same paths as the rest of the game.
 * Unlock, Raise and RaiseToTop first turn the item into a role.
 */
#include "core/Ledger.h"

#include "core/Data.h"
#include "core/ItemID.h"
#include "core/UDataSupport.h"

BIND(Ledger, Component) {
    CALL(Count);
    CALL(Level);
    CALL(Give);
    CALL(OpenChapters);
    CALL(Unlock);
    CALL(Raise);
    CALL(RaiseToTop);
}

namespace {
Role RoleOf(ItemEnum item) {
    const Role role = ItemID::GetRole(ItemID::GetItemID(item));
    // Throwing here keeps a roleI of -1 from reaching the purchase methods of Data, which index by
    // it.
    if (role.roleI < 0) throw Error("this item is no driver, vehicle or pet");
    return role;
}
}  // namespace

int Ledger::Count(ItemEnum item) {
    return UDataSupport::Instance->GetItemCount(ItemID::GetItemID(item));
}
int Ledger::Level(ItemEnum role) {
    return UDataSupport::Instance->GetItemLevel(ItemID::GetItemID(role));
}

// The first entry is the item's name and has to be there; the second is the count, 1 when it is
// left out.
void Ledger::Give(const List<std::string>& itemAndCount) {
    const int item = ItemID::GetItemID(values::Parse<ItemEnum>(itemAndCount[0]));
    const int count = itemAndCount.Count() > 1 ? values::Parse<int>(itemAndCount[1]) : 1;
    Data::self->ShowKeyAchieve({"1", std::to_string(item), std::to_string(count)});
}
void Ledger::OpenChapters(int count) {
    Data::self->ShowKeyAchieve({"3", "1", std::to_string(count)});
}

void Ledger::Unlock(ItemEnum role) {
    const auto [roleType, roleI] = RoleOf(role);
    Data::self->unLockGameRoleBuy(roleType, roleI, nullptr, nullptr);
}
// The false means that the level isn't free.
void Ledger::Raise(ItemEnum role) {
    const auto [roleType, roleI] = RoleOf(role);
    Data::self->upLVGameRoleBuy(roleType, roleI, false, nullptr, nullptr);
}
void Ledger::RaiseToTop(ItemEnum role) {
    const auto [roleType, roleI] = RoleOf(role);
    Data::self->maxLVGameRoleBuy(roleType, roleI, nullptr, nullptr);
}
