// The three rosters. The character roster holds drivers and squad members alike.
#pragma once

enum class RoleType { T_Sheep = 0, T_Car = 1, T_Pet = 2 };

// What this roster has of its own, out of what all three have.
template <class T>
constexpr T& OfRoster(RoleType roleType, T& sheep, T& car, T& pet) {
    return roleType == RoleType::T_Sheep ? sheep : roleType == RoleType::T_Car ? car : pet;
}

// The place among the vehicles of the car that turns into a robot, which levels offer to try.
constexpr int carThatTurnsIntoRobot = 5;
