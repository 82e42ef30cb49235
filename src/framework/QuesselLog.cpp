#include "framework/QuesselLog.h"

#include <chrono>
#include <cstdio>

void QuesselLog::PrintLog(::Log::Kind kind, const std::vector<std::string>& items) {
    if (!isOpen || items.empty()) return;
    std::string text;
    for (const std::string& item : items) text += item;
    using namespace std::chrono;
    double utc = duration<double>(system_clock::now().time_since_epoch()).count();
    // Scripts have a clock of their own.
    if (std::abs(utc - static_cast<double>(Clock::UtcSeconds())) > 2)
        utc = static_cast<double>(Clock::UtcSeconds()) + std::fmod(Clock::RealTime(), 1);
    const DateTime now = Clock::ToLocal(static_cast<int64_t>(utc));
    const double second = now.second + std::floor(std::fmod(utc, 1) * 1e4) / 1e4;
    char time[32];
    std::snprintf(time, sizeof time, "%02d:%07.4f", now.minute, second);
    ::Log::Write(text + "[时间: " + time + "]", "", kind);
}
