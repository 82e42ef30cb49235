// Which item stands for which role: owning a role is a count above 0 of its item, the role's level
// is the item's level.
#pragma once

#include "core/ItemEnum.h"
#include "core/RoleType.h"

struct Role {
    RoleType roleType = RoleType::T_Sheep;
    int roleI = -1;  // -1: no role
};

class ItemID {
  public:
    static int GetItemID(ItemEnum item) { return static_cast<int>(item); }
    static int GetRoleItemID(RoleType roleType, int roleI);
    static ItemEnum GetRoleItemEnum(RoleType roleType, int roleI);
    static Role GetRole(int itemId);
    // A vehicle's fragment, a driver's badge; pets have none.
    static ItemEnum GetPiece(ItemEnum role);
    static Role GetRoleOfPiece(int itemId);
    static bool IsPiece(int itemId) { return GetRoleOfPiece(itemId).roleI >= 0; }
    static int GetRabbitItemID(int id) { return GetRoleItemID(RoleType::T_Pet, id); }
};
