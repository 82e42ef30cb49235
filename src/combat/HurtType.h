// The effect that a hit carries. How a fighter reacts is its own affair; see Enemy and Player.
#pragma once

enum class HurtType {
    NON = 0,
    Red = 1,
    Stun = 2,
    Forzen = 3,
    SpecialHurt = 4,
    Immobilize = 5,
    FlyAway = 6,
    HardHurt = 7,
    Down = 8,
    SlowDown = 9,
    Burn = 10,
};
