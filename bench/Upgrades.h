// The levels that the journey expects of a player: what its chapters are tuned with, and what
// their pay has to reach.
#pragma once

#include "core/Data.h"
#include "core/GameDataSave.h"

struct Upgrades {
    int vehicle = 0, driver = 0, pet = 0;
    int Sum() const { return vehicle + driver + pet; }

    // Who has won so many chapters, and has neither paid nor played twice.
    static Upgrades Expected(int won) {
        constexpr Upgrades row[] = {
            {0, 0, 0},    {0, 1, 0},    {0, 2, 0},    {1, 2, 1},    {1, 3, 1},
            {2, 3, 2},    {2, 4, 3},    {3, 5, 3},    {4, 5, 4},    {4, 6, 5},
            {5, 7, 5},    {6, 8, 6},    {7, 8, 7},    {7, 9, 8},    {8, 9, 8},
            {8, 11, 9},   {9, 11, 10},  {10, 12, 10}, {10, 13, 11}, {11, 13, 12},
            {12, 13, 12}, {12, 14, 13}, {13, 14, 13}, {13, 15, 14}, {13, 16, 14},
        };
        return row[std::min<size_t>(static_cast<size_t>(won), std::size(row) - 1)];
    }
    static Upgrades Of(int car, int driver, int pet) {
        return {GameDataSave::GetLevel(RoleType::T_Car, car),
                GameDataSave::GetLevel(RoleType::T_Sheep, driver),
                GameDataSave::GetLevel(RoleType::T_Pet, pet)};
    }

    // To the first driver and pet, and to this vehicle, which is a present if it is not the jeep.
    void Give(int car) const {
        GameDataSave::ReadGameData();
        if (!GameDataSave::BeHas(RoleType::T_Car, car)) GameDataSave::BuyRole(RoleType::T_Car, car);
        Data::self->curCarI = car;
        for (const auto& [roleType, roleI, level] :
             {std::tuple{RoleType::T_Car, car, vehicle}, std::tuple{RoleType::T_Sheep, 0, driver},
              std::tuple{RoleType::T_Pet, 0, pet}}) {
            for (int i = 0; i < level; ++i) {
                GameDataSave::AddLevel(roleType, roleI);
                Data::self->UpdateLvRoleHp(roleType, roleI, false);
            }
        }
    }
};
