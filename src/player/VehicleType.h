// The kinds of vehicles, which choose the driver's pose.
#pragma once

enum class VehicleType {
    通用 = 0,
    霸王龙 = 1,
    特暴龙 = 2,
    龙王龙 = 3,
    似鸡龙 = 4,
    机甲霸王龙 = 5,
    恐爪龙 = 6,
    绯羽雀 = 7,
    战神机甲 = 8,
    吉普 = 9,
    战车 = 10,
    海岸巡逻车 = 11,
    锤臂豹 = 12,
    晶蹄羚 = 13,
};

// They carry their driver in a saddle, and rear up to attack.
constexpr bool IsBeast(VehicleType type) {
    return type == VehicleType::霸王龙 || type == VehicleType::似鸡龙 ||
           type == VehicleType::机甲霸王龙;
}
