/*
 * Counts lit pictures per role among the player's saved values. The key joins a prefix and the
 * item number: item 12 gives LightRole12 for a driver, otherwise LightRide12.
 */
#include "shop/LitPictures.h"

#include "core/ItemID.h"
#include "core/UPlayerUtils.h"

namespace {
std::string Key(ItemEnum role) {
    const int item = ItemID::GetItemID(role);
    const bool isDriver = ItemID::GetRole(item).roleType == RoleType::T_Sheep;
    return (isDriver ? "LightRole" : "LightRide") + std::to_string(item);
}
}  // namespace

int LitPictures::Count(ItemEnum role) {
    return UPlayerUtils::GetInt(Key(role), 0);
}
void LitPictures::Add(ItemEnum role) {
    UPlayerUtils::Save(Key(role), Count(role) + 1);
}
