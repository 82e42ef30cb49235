/*
 * Checks what the player owns and what is kept of it: the encoded store, item counts, roles with
 * their levels, prices and HP, chapters, redeemed codes, stamina, free hunts and gift boxes.
 * GameWorld gives each test an empty store; its Restart loads the global state again from what was
 * saved, which tells stored values from those that were only in memory. Tests of time set the
 * clock by hand and pass offsets from one fixed moment. Several put extreme or malformed values
 * into the store and look at how they are read.
 */
#include <limits>

#include "core/GameDataSave.h"
#include "core/GameWorld.h"
#include "core/ItemID.h"
#include "core/MD5Code.h"
#include "core/RoleDataConfig.h"
#include "core/UPlayerUtils.h"
#include "engine/AddedFolders.h"
#include "engine/Resources.h"
#include "engine/Scenes.h"
#include "menus/PanelVip.h"
#include "platform/InitSet.h"
#include "shop/EnargyMgr.h"
#include "shop/FreeHunts.h"
#include "shop/ShowGiftBox.h"

using enum RoleType;

TEST(Progress, TextsComeBackFromTheScrambledStore) {
    for (const std::string text : {"", "a", "ab", "abc", "2147483647", "犀犀王", "a\\b\"c\n"}) {
        const std::string code = MD5Code::Encode(text);
        EXPECT_EQ(MD5Code::Decode(code), text);
        // Each character of the code carries six bits, rounded up and without padding. One byte
        // gives (8 + 5) / 6 = 2 characters, three bytes give 4, and the empty text gives none.
        EXPECT_EQ(code.size(), (text.size() * 8 + 5) / 6);
    }
    GameWorld world;
    EXPECT_EQ(UPlayerUtils::GetInt("x", 7), 7);
    UPlayerUtils::Save("x", -3);
    EXPECT_EQ(UPlayerUtils::GetInt("x", 7), -3);
    UPlayerUtils::Save("x", std::string("three"));
    // The key exists, so the default of 7 no longer applies; a text that is no number reads as 0.
    EXPECT_EQ(UPlayerUtils::GetInt("x", 7), 0);
    EXPECT_EQ(UPlayerUtils::GetString("x", ""), "three");
    UPlayerUtils::Save("x", 2.5f);
    EXPECT_EQ(UPlayerUtils::GetFloat("x", 0), 2.5f);
    // The plain key is not found in the settings, because the name is stored in changed form too.
    EXPECT_FALSE(Settings::Has("x"));
    world.Restart();
    EXPECT_TRUE(UPlayerUtils::HasKey("x"));
}

TEST(Progress, CountsNeverRunOverAndShortagesSpendNothing) {
    GameWorld world;
    int told = 0;
    Data::self->AddItemChangedHandler([&] { ++told; });
    struct Case {
        int before, use;
        bool isSpent;
        int after;
    };
    constexpr int most = std::numeric_limits<int>::max(), least = std::numeric_limits<int>::min();
    // Using a negative amount adds to the count, so 4 less -3 is 7. The sum stops at the largest
    // int instead of wrapping, even for the smallest int, whose negation does not fit into an int.
    // A shortage such as 4 against 5 leaves the count as it was.
    for (const Case& each : {Case{5, 5, true, 0}, Case{4, 5, false, 4}, Case{4, -3, true, 7},
                             Case{most, -1, true, most}, Case{1, least, true, most}}) {
        world.SetCount(ItemEnum::Coin, each.before);
        EXPECT_EQ(UDataSupport::Instance->UseItemCount(2, each.use), each.isSpent);
        EXPECT_EQ(world.Count(ItemEnum::Coin), each.after);
    }
    // The last case left the count at its maximum, so this brings it to exactly 0.
    UDataSupport::Instance->AddItemCount(2, -most);
    EXPECT_EQ(world.Count(ItemEnum::Coin), 0);
    told = 0;
    // Neither item 110 nor an amount of 0 may call the handler; a real change of the coins calls
    // it once.
    UDataSupport::Instance->AddItemCount(110, 1);
    UDataSupport::Instance->AddItemCount(2, 0);
    EXPECT_EQ(told, 0);
    UDataSupport::Instance->AddItemCount(2, 1);
    EXPECT_EQ(told, 1);
    EXPECT_EQ(UDataSupport::Instance->GetItemName(20), "吉普");
    // An item without a name gets one made from its number.
    EXPECT_EQ(UDataSupport::Instance->GetItemName(1001), "1001_名称");
}

TEST(Progress, RolesAndItemsFindEachOther) {
    // Role 2 among the pets is item 32, and the loop checks that the way from item to role and
    // back ends at the same number. An item that is no role, such as 29, gives the index -1.
    EXPECT_EQ(ItemID::GetRoleItemID(T_Pet, 2), 32);
    for (const int item : {10, 15, 20, 28, 30, 35}) {
        const Role role = ItemID::GetRole(item);
        EXPECT_EQ(ItemID::GetRoleItemID(role.roleType, role.roleI), item);
    }
    EXPECT_EQ(ItemID::GetRole(29).roleI, -1);
}

TEST(Progress, FreshGameOwnsTheFirstOfEachAndChaptersCount) {
    GameWorld world;
    GameDataSave::ReadGameData();
    // The result is the index of the last passed chapter, one less than the stored count, so -1
    // means that none is passed.
    EXPECT_EQ(GameDataSave::GetPassChapterI(), -1);
    for (const RoleType roleType : {T_Sheep, T_Car, T_Pet}) {
        EXPECT_TRUE(GameDataSave::BeHas(roleType, 0));
        EXPECT_FALSE(GameDataSave::BeHas(roleType, 1));
        EXPECT_EQ(Data::self->GetSave(roleType, 0)->Hp, GameDataSave::GetRoleMaxHp(roleType, 0, 0));
        EXPECT_EQ(Data::self->GetSave(roleType, 1)->Hp, GameDataSave::GetRoleMaxHp(roleType, 1, 1));
    }
    GameDataSave::AddPassChapterI(1, false);
    EXPECT_EQ(GameDataSave::GetPassChapterI(), 0);
    // With true the number is a level to reach, and a lower one such as 3 takes nothing back. With
    // false it is added to the present count. Both stop at the 25 chapters there are.
    GameDataSave::AddPassChapterI(10, true);
    GameDataSave::AddPassChapterI(3, true);
    EXPECT_EQ(world.Count(ItemEnum::GameLevel), 10);
    GameDataSave::AddPassChapterI(40, true);
    GameDataSave::AddPassChapterI(1, false);
    EXPECT_EQ(world.Count(ItemEnum::GameLevel), 25);
    const int last = GameDataSave::GetPassChapterI();
    // A count above the number of chapters is kept as it is, but the last passed chapter stays the
    // same, and passing one more does not change the count.
    world.SetCount(ItemEnum::GameLevel, 31);  // as a gift may
    EXPECT_EQ(GameDataSave::GetPassChapterI(), last);
    GameDataSave::AddPassChapterI(1, false);
    EXPECT_EQ(world.Count(ItemEnum::GameLevel), 31);
    // Taking 1 from the smallest int would overflow, so a negative count has to be caught before
    // the subtraction.
    UPlayerUtils::Save("SaveItemID_Count4", std::numeric_limits<int>::min());
    EXPECT_EQ(GameDataSave::GetPassChapterI(), -1) << "whatever the file says";
}

TEST(Progress, ARaisedLevelCountsWhateverTheFileSaid) {
    GameWorld world;
    const int jeep = ItemID::GetRoleItemID(T_Car, 0);
    UPlayerUtils::Save("SaveItemID_Level" + std::to_string(jeep), -5);
    // The negative level counts as 0 before the raise, so the result is 1 and not -4.
    UDataSupport::Instance->UpgradeItemLevel(jeep, 1);
    EXPECT_EQ(GameDataSave::GetLevel(T_Car, 0), 1);
}

TEST(Progress, OneMoreRowOfChaptersIsOneMoreChapter) {
    std::string rows = Resources::Text("Core/Chapters.xml");
    const size_t end = rows.rfind("</ChapterMgr>");
    ASSERT_NE(end, std::string::npos);
    rows.insert(end, R"(<chaptersCtrl chapterName="Chapter1" chapterLv="20"/>)");
    // The folder is added before the world is made, because the chapters are read while it starts.
    // The inner block ends that world before the folder is taken away again.
    AddedFolders::Add("Core", {{"Chapters.xml", rows}});
    {
        GameWorld world;
        GameDataSave::AddPassChapterI(99, true);
        // Index 25 is the 26th chapter and exists only through the added row. The choice, its
        // stars and the level limit must all accept it and survive the restart.
        Data::self->selectChapterI = 25;
        Data::self->chapterStars[25] = 3;
        Data::self->SetSaveData();
        GameDataSave::SaveChapterStars();
        world.Restart();
        GameDataSave::ReadChapterStars();
        EXPECT_EQ(world.Count(ItemEnum::GameLevel), 26);
        EXPECT_EQ(Data::self->selectChapterI, 25);
        EXPECT_EQ(Data::self->chapterStars[25], 3);
    }
    AddedFolders::Remove("Core");
}

TEST(Progress, StatsAndPricesByLevel) {
    GameWorld world;
    GameDataSave::ReadGameData();
    RoleDataConfig& roster = *RoleDataConfig::self;
    const PlayerProperty& jeep = Data::self->CarPropertys[0];
    // The first ten levels add HpAddWithLevel each, and those above ten add HpAddWithLevel2. Level
    // 12 is therefore the value at ten plus two of the larger steps' own amount.
    const int atTen = jeep.BaseHp + 10 * jeep.HpAddWithLevel;
    for (const auto& [level, hp] :
         {std::pair(0, jeep.BaseHp), {10, atTen}, {12, atTen + 2 * jeep.HpAddWithLevel2}})
        EXPECT_EQ(GameDataSave::GetRoleMaxHp(T_Car, 0, level), hp);

    // Moves the item from whatever level it has to the one asked for, by adding the difference,
    // and returns the price of the next raise.
    const auto priceAt = [&](RoleType roleType, int level) {
        const int item = ItemID::GetRoleItemID(roleType, 0);
        UDataSupport::Instance->UpgradeItemLevel(
            item, level - UDataSupport::Instance->GetItemLevel(item));
        return roster.GetUpLvCost(roleType, 0).costNum;
    };
    EXPECT_EQ(priceAt(T_Sheep, 9), roster.sheepUpLvCost[9].costNum);
    // The second table starts again at index 0 for level 10. A level beyond the end of the tables,
    // such as 99, costs as much as the last row.
    EXPECT_EQ(priceAt(T_Sheep, 10), roster.sheepUpLevelCost[0].costNum);
    EXPECT_EQ(priceAt(T_Pet, 99), roster.panterUpLvCost.Last().costNum);

    const int rows = roster.repairCost.Count();
    // Undamaged roles have no repair price. The first rows serve slight damage, 90 and then 80,
    // while the last two are for roles at 0: the last but one for a car and the last for a sheep.
    EXPECT_FALSE(roster.getRepairCost(100, T_Car));
    EXPECT_EQ(roster.getRepairCost(0, T_Car)->costNum, roster.repairCost[rows - 2].costNum);
    EXPECT_EQ(roster.getRepairCost(0, T_Sheep)->costNum, roster.repairCost[rows - 1].costNum);
    EXPECT_EQ(roster.getRepairCost(90, T_Car)->costNum, roster.repairCost[0].costNum);
    EXPECT_EQ(roster.getRepairCost(80, T_Car)->costNum, roster.repairCost[1].costNum);
}

TEST(Progress, RolesAreBoughtRaisedAndRememberTheirWounds) {
    GameWorld world;
    GameDataSave::ReadGameData();
    Data& data = *Data::self;
    const int price = RoleDataConfig::self->GetUnLockCost(T_Car, 1).buyRoleCost.costNum;
    int successes = 0;
    const auto succeed = [&] { ++successes; };
    // One coin short must neither sell the role nor call the success handler.
    world.SetCount(ItemEnum::Coin, price - 1);
    data.unLockGameRoleBuy(T_Car, 1, succeed, nullptr);
    EXPECT_EQ(successes, 0);
    world.SetCount(ItemEnum::Coin, price);
    data.unLockGameRoleBuy(T_Car, 1, succeed, nullptr);
    EXPECT_EQ(successes, 1);
    EXPECT_EQ(world.Count(ItemEnum::Coin), 0);
    EXPECT_TRUE(GameDataSave::BeHas(T_Car, 1));
    world.SetCount(ItemEnum::Coin, price);
    data.unLockGameRoleBuy(T_Car, 1, succeed, nullptr);  // it is the player's already
    EXPECT_EQ(world.Count(ItemEnum::Coin), price);

    data.upLVGameRoleBuy(T_Car, 1, true, succeed, nullptr);
    // The wound has to survive the raise: the maximum grows, and the HP grows with it, so that the
    // same 30 are still lacking.
    data._saveCar[1].Hp -= 30;
    data.upLVGameRoleBuy(T_Car, 1, true, succeed, nullptr);
    EXPECT_EQ(data._saveCar[1].Hp, data._saveCar[1].MaxHp - 30);
    EXPECT_EQ(data._saveCar[1].MaxHp, GameDataSave::GetRoleMaxHp(T_Car, 1, 2));

    world.SetCount(ItemEnum::Diamond, 5000);
    data.maxLVGameRoleBuy(T_Car, 1, succeed, nullptr);
    const int left = world.Count(ItemEnum::Diamond);
    data.maxLVGameRoleBuy(T_Car, 1, succeed, nullptr);  // there is nothing more to sell
    EXPECT_EQ(world.Count(ItemEnum::Diamond), left);
    // The four are one purchase, two raises and one jump to the highest level. Buying the owned
    // role again and raising it beyond its maximum count for nothing and cost nothing.
    EXPECT_EQ(successes, 4);

    world.Restart();
    GameDataSave::ReadGameData();
    EXPECT_EQ(GameDataSave::GetLevel(T_Car, 1), RoleDataConfig::self->GetRoleMaxLevel(T_Car, 1));
    EXPECT_EQ(Data::self->_saveCar[1].Hp, Data::self->_saveCar[1].MaxHp - 30);

    GameDataSave::BuyRole(ItemEnum::Partner6_HJYOQ);  // owned, though it has no HP record
    GameDataSave::BuyRole(ItemEnum::Diamond);         // no role at all
    EXPECT_EQ(world.Count(ItemEnum::Partner6_HJYOQ), 1);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), left);
}

TEST(Progress, HpRecordsFollowTheRolesTuning) {
    const GameWorld world;
    GameDataSave::ReadGameData();
    const int full = GameDataSave::GetRoleMaxHp(T_Car, 0, 0);
    struct Case {
        int hp, maxHp, hpNow;
    };
    // A record that was full stays full under the new maximum, whether that rose or fell. A
    // wounded one keeps its HP up to the new maximum, so 7 stays 7 and full + 50 is cut to full. A
    // role at 0 stays at 0.
    for (const Case& each :
         {Case{full + 100, full + 100, full}, Case{full - 9, full - 9, full},
          Case{full + 50, full + 100, full}, Case{7, full + 100, 7}, Case{0, full - 9, 0}}) {
        UPlayerUtils::Save("Car0Hp", each.hp);
        UPlayerUtils::Save("Car0MaxHp", each.maxHp);
        GameDataSave::ReadRoleProperty();
        EXPECT_EQ(Data::self->_saveCar[0].Hp, each.hpNow) << each.hp << " of " << each.maxHp;
        EXPECT_EQ(Data::self->_saveCar[0].MaxHp, full);
    }
}

TEST(Progress, RedeemedCodes) {
    GameWorld world;
    GameDataSave::ReadGameData();
    EXPECT_EQ(Data::self->ShowKeyAchieve({"3", "1", "4"}), "解锁到第4关");
    // Opening level 4 means that three are passed, and the last of them has index 2.
    EXPECT_EQ(GameDataSave::GetPassChapterI(), 2);
    // A level of -1 opens everything up to the last chapter.
    EXPECT_EQ(Data::self->ShowKeyAchieve({"3", "-1", "0"}), "解锁到第25关");
    EXPECT_EQ(Data::self->ShowKeyAchieve({"1", "2", "300"}), "金币X300");
    EXPECT_EQ(Data::self->ShowKeyAchieve({"1", "2", "3 00"}), "");
    EXPECT_EQ(Data::self->ShowKeyAchieve({"1"}), "");
    // Only the well-formed code added coins; the number with a space and the code that is too
    // short gave nothing.
    EXPECT_EQ(world.Count(ItemEnum::Coin), 300);
}

TEST(Progress, WhatOthersKeepOutlivesTheRunAndNoNewGame) {
    {
        GameWorld world;
        PanelVip::BuyVip(static_cast<int>(ItemEnum::VIP1), false);
        // Both flags are static and are set to the opposite of what is stored, so after the
        // restart they can only be right if they were read again.
        PanelVip::beBuyVip1 = false;
        PanelVip::beBuyVip2 = true;  // never stored
        world.Restart();
        EXPECT_TRUE(PanelVip::beBuyVip1);
        EXPECT_FALSE(PanelVip::beBuyVip2);
    }
    // The first world removed its store at the end of the block, so this one starts empty and must
    // also reset the static flag.
    GameWorld another;
    EXPECT_FALSE(PanelVip::beBuyVip1);
}

TEST(Progress, StaminaRefillsWithTheWallClock) {
    GameWorld world;
    EnargyMgr& stamina = *EnargyMgr::self;
    EXPECT_EQ(world.Count(ItemEnum::Physical), stamina.MAX_NUM);
    const int64_t now = Clock::UtcSeconds();
    Clock::SetByFrames(now);
    EXPECT_TRUE(stamina.updateEnargy(4));
    EXPECT_FALSE(stamina.updateEnargy(7));
    // The offset counts from the fixed start and not from the previous call.
    const auto after = [&](int64_t seconds) {
        Clock::SetByFrames(now + seconds);
        stamina.updateEnargyTime();
        return world.Count(ItemEnum::Physical);
    };
    // One point comes back every 300 s. After 299 s the count is still 6 and one second is
    // missing; after 650 s two points have come and 50 s of the next have passed, which leaves 250
    // s, shown as 04:10.
    EXPECT_EQ(after(299), 6);
    EXPECT_EQ(stamina.getSubTime(), "00:01");
    EXPECT_EQ(after(650), 8);
    EXPECT_EQ(stamina.getSubTime(), "04:10");
    // A clock that went back gives nothing and takes nothing. Counting starts again from the
    // earlier time, so the next point comes 300 s later.
    EXPECT_EQ(after(-9000), 8);  // the device's clock was set back
    EXPECT_EQ(after(-9000 + 300), 9);
    EXPECT_EQ(after(1'000'000), 10);
    // Added points may exceed the maximum of 10, and time adds none while the count is above it:
    // 15 stays 15, and after one is used 14 stays 14.
    stamina.AddEnargy(5);
    EXPECT_EQ(after(2'000'000), 15);
    EXPECT_TRUE(stamina.updateEnargy(1));
    EXPECT_EQ(after(3'000'000), 14);
    // Going from 14 to 8 starts the wait at this moment. The long time spent above the maximum is
    // not credited, so 299 s later nothing has been added.
    EXPECT_TRUE(stamina.updateEnargy(6));  // below the maximum only now
    EXPECT_EQ(after(3'000'299), 8);
}

TEST(Progress, NextFreeHuntIsNeverMoreThanADayAway) {
    GameWorld world;
    const int64_t now = Clock::UtcSeconds(), day = 86400;
    const auto isDueAfterVideo = [&](int64_t seconds) {
        Clock::SetByFrames(now + seconds);
        FreeHunts::GetTimeInterval(0);  // as the screen does when it opens
        FreeHunts::AddVideo(0);
        return FreeHunts::GetTimeInterval(0);
    };
    EXPECT_TRUE(isDueAfterVideo(0));
    // The time is saved while the clock is a year ahead. Once the clock is right again, the wait
    // must be cut to one day instead of lasting a year: not due now, but due after 86400 s.
    Clock::SetByFrames(now + 365 * day);  // the device's clock is wrong for a while
    FreeHunts::SaveTime(0);
    EXPECT_FALSE(isDueAfterVideo(0));
    EXPECT_TRUE(isDueAfterVideo(day));
}

TEST(Progress, PlacementOfGiftBoxes) {
    GameWorld world;
    // The cases run on the same object, so each call has to replace the groups of the one before.
    ShowGiftBox& boxes = *world.Add<ShowGiftBox>()->Get<ShowGiftBox>();
    struct Case {
        const char* text;
        int groups;
        bool hasEnvelope;
    };
    // Commas part the groups, and an underscore parts the numbers within one. Text without an
    // underscore or with a letter for a number gives no group, while a lone comma gives two empty
    // ones. The envelope belongs to a group that begins with 12.
    for (const Case& each : {Case{"12_5,7_6", 2, true}, Case{"7_6", 1, false},
                             Case{"125", 0, false}, Case{"12_x", 0, false}, Case{",", 2, false}}) {
        boxes.GetShowGiftBoxData(each.text);
        EXPECT_EQ(boxes.showGiftBoxData.Count(), each.groups) << each.text;
        EXPECT_EQ(boxes.hasShowGiftBox, each.groups > 0) << each.text;
        EXPECT_EQ(boxes.beShowGiftYSQBtn(), each.hasEnvelope) << each.text;
    }
}

TEST(Progress, GiftBoxesArePlacedAtLaunch) {
    GameWorld world;
    Data::self->object.DestroyNow();  // it comes later
    const SceneLoad launch = Scenes::Load("Start");
    while (!launch.IsDone()) world.Frames();
    // The setting arrives only after the scene has loaded, and one more frame must be enough for
    // the boxes to appear with it.
    InitSet::self->showGift = true;
    InitSet::self->showGiftStr = "12_5";
    world.Frames();
    ASSERT_TRUE(ShowGiftBox::self);
    EXPECT_TRUE(ShowGiftBox::self->beShowGiftYSQBtn());
}
