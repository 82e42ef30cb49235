/*
 * Counts the videos watched within a day of LAdsAPI::FirstInitTime and reports certain counts to
 * both statistics services. Counters and sent flags are kept through DataHelper. A video from the
 * facebook channel raises its own counter and the general one.
 */
#include "ads/VideoEvents.h"

#include "ads/DataHelper.h"
#include "ads/IPlat.h"
#include "ads/LAdsAPI.h"
#include "core/Texts.h"

namespace {
int CountOneMore(const std::string& key) {
    const int count = DataHelper::GetInt(key) + 1;
    DataHelper::SetInt(key, count);
    return count;
}

// Once on each device.
void SendOnce(const std::string& name, const std::string& flag) {
    if (DataHelper::GetInt(flag) == 1) return;
    // Set before the sending, so the event goes out at most once.
    DataHelper::SetInt(flag, 1);
    PlatManager::CurrentPlat().SendFirebaseLog(name, "");
    PlatManager::CurrentPlat().SendFacebookLog(name, "");
}

void SendFrom(int times, int least, const std::string& name) {
    // Event and flag share one name: 8 videos with a least of 7 use "VideoFirstDayCount_7".
    // Comparing with >= still sends a step that was passed unsent.
    if (times >= least) SendOnce(name + std::to_string(least), name + std::to_string(least));
}
}  // namespace

bool VideoEvents::isFirstDay() {
    constexpr int day = 86400;
    // This is 24 hours from the first start, not a calendar day, and the last second still counts.
    return Clock::UtcSeconds() - LAdsAPI::FirstInitTime() <= day;
}

void VideoEvents::checkIsVideoLiker(const std::string& channel, AdType type) {
    if (type != AdType::Video || !isFirstDay()) return;
    if (LowerCase(channel) == "facebook") {
        const int times = CountOneMore("fb_video_success_times__");
        for (const int least : {3, 5, 7}) sendFBVideoFirstEvent(times, least);
    }
    const int times = CountOneMore("video_success_times__");
    if (times >= 3) SendOnce("VideoLike", "__VideoLike__Send__");
    for (const int least : {7, 10, 13}) sendVideoFirstEvent(times, least);
}

void VideoEvents::sendVideoFirstEvent(int times, int day) {
    SendFrom(times, day, "VideoFirstDayCount_");
}
void VideoEvents::sendFBVideoFirstEvent(int times, int day) {
    SendFrom(times, day, "VideoFirstDayFBCount_");
}
