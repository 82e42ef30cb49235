// Tells the statistics of players who watch many videos on their first day.
#pragma once

#include <string>

enum class AdType;

class VideoEvents {
  public:
    static bool isFirstDay();
    static void checkIsVideoLiker(const std::string& channel, AdType type);
    static void sendVideoFirstEvent(int times, int day);
    static void sendFBVideoFirstEvent(int times, int day);
};
