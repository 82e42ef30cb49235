/*
 * Turns an item number into what a screen shows of it, from the item table and the quality
 * configuration, and writes amounts as text; no state is kept here.
 */
#include "ui/Items.h"

#include <cmath>

#include "core/UDataSupport.h"
#include "ui/Constant.h"

std::string Items::Name(int item) {
    // The item table ends before what is only ever paid.
    if (item == ItemID::GetItemID(ItemEnum::元)) return "元";
    if (item == ItemID::GetItemID(ItemEnum::视频)) return "视频";
    return UDataSupport::Instance->GetItemName(item);
}

std::string Items::Picture(int item) {
    return Constant::getItemImg(item);
}

std::string Items::Frame(int item) {
    const Constant& looks = *Constant::self;
    const Constant::QualityConfig* const row = looks.GetQualityConfig(looks.GetItemQuality(item));
    return row ? row->_bgImg : "";
}

std::string Items::Number(double number) {
    // Rounded once to whole hundredths, so the rest is exact: 12800.5 becomes 1280050, then
    // "12,800" and ".5".
    const long long hundredths = std::llround(std::abs(number) * 100);
    std::string text = std::to_string(hundredths / 100);
    for (int comma = static_cast<int>(text.size()) - 3; comma > 0; comma -= 3)
        text.insert(static_cast<size_t>(comma), ",");
    if (const long long rest = hundredths % 100) {
        text += "." + std::to_string(rest / 10);
        if (rest % 10) text += std::to_string(rest % 10);
    }
    // What rounds to zero gets no minus sign: -0.001 gives "0".
    return (number < 0 && hundredths ? "-" : "") + text;
}
