// The three rosters. The character roster holds drivers and squad members alike.
#pragma once

enum class RoleType { T_Sheep = 0, T_Car = 1, T_Pet = 2 };

// Its place among the vehicles. It seats its driver, enters a level and fights in ways of its own.
constexpr int carThatTurnsIntoRobot = 5;
// For its skill it leaps to the top of the view.
constexpr int carThatLeaps = 4;
