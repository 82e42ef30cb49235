/*
 * Works out the counted day by comparing today's local date with the last one seen, both kept in
 * the settings as days since 1970.
 */
#include "core/GameDay.h"

#include <chrono>

#include "engine/Settings.h"

namespace {
constexpr const char *dateKey = "GameDay_Date", *countedKey = "GameDay_Counted";  // since 1970

int LocalDate() {
    using namespace std::chrono;
    const DateTime now = Clock::ToLocal(Clock::UtcSeconds());
    const sys_days date = year(now.year) / now.month / now.day;
    return static_cast<int>(date.time_since_epoch().count());
}
}  // namespace

DateTime GameDay::Today() {
    const int date = LocalDate(), before = Settings::GetInt(dateKey);
    if (date != before) {
        // If the clock goes from day 100 back to 98, only the date seen changes and 100 still
        // counts. The next midnight brings 99, which is later than 98 and so counts.
        if (date > before) Settings::SetInt(countedKey, date);
        Settings::SetInt(dateKey, date);
        Settings::Save();
    }
    constexpr int64_t secondsOfDay = 24 * 60 * 60;
    return Clock::ToDate(Settings::GetInt(countedKey) * secondsOfDay);
}

int GameDay::OfYear() {
    return Today().dayOfYear;
}
