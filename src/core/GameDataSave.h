// Reads and writes the player's progress: owned roles and their levels (counts and levels of
// items), passed chapters, stars, and the HP records of Data.
//
// What else outlives a run is named by whoever has it, in its own .cpp file, a line for each key:
//
//     static const bool isKept = GameDataSave::Keep("beBuyVip1", PanelVip::beBuyVip1) &&
//                                GameDataSave::Keep("beBuyVip2", PanelVip::beBuyVip2);
//
// The variables have their stored values from the start of the game on. After a change,
// GameDataSave::SaveKept() puts them on disk; a Settings::Group stores it together with what was
// paid or granted.
#pragma once

#include <functional>

#include "core/ItemEnum.h"
#include "core/RoleType.h"
#include "engine/List.h"

class GameDataSave {
  public:
    static void ReadGameData();  // all of it, when the main menu opens

    // Each answers true, so that a static constant can hold it.
    static bool Keep(const char* key, int& value);  // 0 until it is stored
    static bool Keep(const char* key, bool& value);
    // For lists, and for what has to be reckoned when it is read.
    static bool Keep(std::function<void()> read, std::function<void()> save);
    static void ReadKept();
    static void SaveKept();
    // Runs whenever ReadGameData is done, for what needs the player's progress.
    static bool OnRead(void (*next)());

    static int GetLevel(RoleType roleType, int roleI);
    static bool BeHas(int itemId);
    static bool BeHas(ItemEnum item) { return BeHas(static_cast<int>(item)); }
    static bool BeHas(RoleType roleType, int roleI);
    // Pieces unlock their role, and advance a driver.
    static bool IsOfUse(ItemEnum piece);
    // Of kinds that may come, those; all when none is.
    static List<ItemEnum> OfUse(const List<ItemEnum>& kinds);
    static void BuyItem(int itemId);
    static void BuyRole(RoleType roleType, int roleI);   // see garage/RoleOperations.cpp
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
