// The kinds of vehicles, which choose the driver's pose.
#pragma once

enum class VehicleType {
    通用 = 0,         // any
    霸王龙 = 1,       // beast
    特暴龙 = 2,       // not used
    龙王龙 = 3,       // not used
    似鸡龙 = 4,       // runner
    机甲霸王龙 = 5,   // beast in armour
    恐爪龙 = 6,       // not used
    绯羽雀 = 7,       // a pet that is flown
    战神机甲 = 8,     // robot
    吉普 = 9,         // jeep
    战车 = 10,        // chariot
    海岸巡逻车 = 11,  // motorbike
    锤臂豹 = 12,      // pet 0, flown
    晶蹄羚 = 13,      // pet 1, flown
};

// Whether it is a beast, which carries its driver in a saddle and rears up to attack.
constexpr bool IsBeast(VehicleType type) {
    return type == VehicleType::霸王龙 || type == VehicleType::似鸡龙 ||
           type == VehicleType::机甲霸王龙;
}
