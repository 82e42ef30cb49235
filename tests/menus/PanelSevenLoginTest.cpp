/*
 * Takes the seventh reward of the first login week under different states of one driver: not
 * owned, some levels below the top, or at the top. Each case builds its own world, sets the driver
 * and the login counters, opens the panel and then compares levels, coins and HP with the table.
 */
#include "menus/PanelSevenLogin.h"

#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "ui/ScreenWorld.h"

TEST(PanelSevenLogin, TheFirstWeekEndsWithADriverOrWhatHeIsWorth) {
    struct Case {
        bool isOwned;
        int missingLevels;  // to the top
        bool isDouble;
        int raised, coins;
    };
    constexpr int top = 20;
    // Doubling an unowned driver grants him and one level. One level below the top, a doubled
    // reward still raises only 1 and pays no coins for the rest.
    for (const Case& each :
         {Case{false, top, false, 0, 0}, Case{false, top, true, 1, 0}, Case{true, 5, false, 1, 0},
          Case{true, 5, true, 2, 0}, Case{true, 1, true, 1, 0}, Case{true, 0, false, 0, 20000},
          Case{true, 0, true, 0, 40000}}) {
        ScreenWorld world;
        GameDataSave::ReadGameData();
        constexpr int driver = 3;
        if (each.isOwned) GameDataSave::BuyRole(ItemEnum::钢豆);
        // Adds top minus missingLevels levels: 15 when 5 are missing, none when all 20 are.
        for (int level = each.missingLevels; level < top; ++level)
            GameDataSave::AddLevel(RoleType::T_Sheep, driver);
        Data::self->UpdateLvRoleHp(RoleType::T_Sheep, driver, false);
        const int before = GameDataSave::GetLevel(RoleType::T_Sheep, driver);
        PanelSevenLogin::saveGetLoginRewardNum = 6;
        PanelSevenLogin::saveGetLoginRewardDay = 0;
        PanelSevenLogin::beGetFirstSevenDay = false;
        PanelSevenLogin::OpenPanel();
        world.Seconds(1);
        // Pressed twice, yet the sums below allow for one reward only.
        for (int times = 0; times < 2; ++times)
            PanelSevenLogin::self->BtnReward(each.isDouble, false);
        const std::string name = std::to_string(each.isOwned) + std::to_string(each.missingLevels) +
                                 std::to_string(each.isDouble);
        const int level = GameDataSave::GetLevel(RoleType::T_Sheep, driver);
        EXPECT_EQ(world.Count(ItemEnum::钢豆), 1) << name;
        EXPECT_EQ(level - before, each.raised) << name;
        EXPECT_EQ(world.Count(ItemEnum::Coin), each.coins) << name;
        // The saved HP must follow the new level, not just the level itself.
        EXPECT_EQ(Data::self->_savePlayers[driver].MaxHp,
                  GameDataSave::GetRoleMaxHp(RoleType::T_Sheep, driver, level))
            << name;
        EXPECT_EQ(PanelSevenLogin::saveGetLoginRewardNum, 7) << name;
    }
}
