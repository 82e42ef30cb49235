// Reads and writes the player's progress: owned roles and their levels (counts and levels of
// items), passed chapters, stars, and the HP records of Data.
#pragma once

#include "core/ItemEnum.h"
#include "core/RoleType.h"

class GameDataSave {
  public:
    static void ReadGameData();  // all of it, when the main menu opens

    static int GetLevel(RoleType roleType, int roleI);
    static bool BeHas(int itemId);
    static bool BeHas(ItemEnum item) { return BeHas(static_cast<int>(item)); }
    static bool BeHas(RoleType roleType, int roleI);
    static void BuyItem(int itemId);
    static void BuyRole(RoleType roleType, int roleI);
    static void BuyRole(ItemEnum item);                  // an item that is no role grants nothing
    static bool AddLevel(RoleType roleType, int roleI);  // true when it has reached its highest
    static void AddMaxLevel(RoleType roleType, int roleI);
    static int GetRabbitLevel(int /*id*/) { return 1; }  // squad members have no levels

    // -1 before the first win.
    static int GetPassChapterI();
    // One more, or up to num with addTo.
    static void AddPassChapterI(int num, bool addTo);

    static int GetRoleMaxHp(RoleType roleType, int roleI, int lv);
    static void InitRoleHp(RoleType roleType, int roleI);
    static void ReadRoleProperty();
    static void SaveRoleProperty();
    static void ClearRoleProperty();

    static void ReadChapterStars();
    static void SaveChapterStars();
    static void ClearChapterStars();
};
