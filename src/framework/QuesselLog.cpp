/*
 * Joins the items into one line and writes it with the local minute and second behind it.
 */
#include "framework/QuesselLog.h"

#include <cstdio>

void QuesselLog::PrintLog(::Log::Kind kind, const std::vector<std::string>& items) {
    if (!isOpen || items.empty()) return;
    std::string text;
    for (const std::string& item : items) text += item;
    const DateTime now = Clock::ToLocal(Clock::UtcSeconds());
    // The decimals only tell the lines of one second apart.
    const double second = now.second + std::floor(std::fmod(Clock::RealTime(), 1) * 1e4) / 1e4;
    char time[32];
    // The decimals were cut, not rounded, so 59.99997 shows as 59.9999 and never as 60.0000.
    std::snprintf(time, sizeof time, "%02d:%07.4f", now.minute, second);
    ::Log::Write(text + "[时间: " + time + "]", "", kind);
}
