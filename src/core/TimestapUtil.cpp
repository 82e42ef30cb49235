/*
 * Turns stored seconds into a local date or a rough age; a text that is no number makes both
 * throw.
 */
#include "core/TimestapUtil.h"

#include "core/Texts.h"
#include "engine/Numbers.h"

namespace {
int64_t Parse(const std::string& text) {
    int64_t seconds = 0;
    if (!ParseNumber(text, seconds)) throw Error("\"" + text + "\" is no time");
    return seconds;
}

constexpr int64_t minute = 60, hour = 60 * minute, day = 24 * hour;

struct Age {
    int64_t moreThan;  // seconds
    int64_t unit;      // 0: the text stands alone
    const char* text;
};
// Must run from old to young, since the first limit exceeded wins. An age of 7200 is more than an
// hour and gives 7200 / 3600 = 2 hours; exactly 3600 is not, and gives 60 minutes.
constexpr Age ages[] = {
    {90 * day, 0, "3个月前"}, {60 * day, 0, "2个月前"},   {30 * day, 0, "1个月前"},
    {14 * day, 0, "2周前"},   {7 * day, 0, "1周前"},      {day, day, "天前"},
    {hour, hour, "小时前"},   {minute, minute, "分钟前"}, {0, 1, "秒前"}};
}  // namespace

std::string TimestapUtil::GetTime(const std::string& time) {
    const DateTime date = Clock::ToLocal(Parse(time));
    return TwoDigits(date.month) + "月" + TwoDigits(date.day) + "日 " + TwoDigits(date.hour) +
           "时" + TwoDigits(date.minute) + "分";
}

std::string TimestapUtil::DateStringFromNow(const std::string& dt) {
    const int64_t age = Clock::UtcSeconds() - Parse(dt);
    for (const Age& each : ages)
        if (age > each.moreThan)
            return (each.unit ? std::to_string(age / each.unit) : "") + each.text;
    // For an age of 0, or a time that lies ahead of the clock.
    return "1秒前";
}
