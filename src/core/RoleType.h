// The three rosters. The character roster holds drivers and squad members alike.
#pragma once

enum class RoleType { T_Sheep = 0, T_Car = 1, T_Pet = 2 };
