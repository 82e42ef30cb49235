#include "shop/FreeHunts.h"

#include "core/UPlayerUtils.h"
#include "engine/Clock.h"
#include "engine/Numbers.h"
#include "engine/Settings.h"

namespace {
struct Kind {
    const char *videosKey, *takenKey;  // videos watched, and when the last free hunt was made
    int needed;
    const char* earned;
};
constexpr Kind kinds[] = {
    {"NormalTreasure", "TreasureNormal", 1, "您获得了免费寻宝的机会！"},
    {"MysticalTreasure", "TreasureSpecial", 3, "您获得了免费夺宝的机会！"},
};
constexpr const char* begunKey = "TreasurePreciousOpen";  // when the videos last began anew
constexpr int isTaken = 100;                              // in place of the videos watched
constexpr int day = 24 * 60 * 60;

// Moments are stored as all of them are: in seconds.
int64_t Moment(const char* key) {
    int64_t seconds = 0;
    ParseNumber(UPlayerUtils::GetString(key, ""), seconds);
    return seconds;
}
void SaveNow(const char* key) {
    UPlayerUtils::Save(key, std::to_string(Clock::UtcSeconds()));
}

bool IsToday(int64_t moment) {
    const DateTime then = Clock::ToLocal(moment), now = Clock::ToLocal(Clock::UtcSeconds());
    return then.year == now.year && then.dayOfYear == now.dayOfYear;
}
}  // namespace

int FreeHunts::VideosNeeded(int kind) {
    return kinds[kind].needed;
}
int FreeHunts::VideosWatched(int kind) {
    return UPlayerUtils::GetInt(kinds[kind].videosKey, 0);
}

std::string FreeHunts::AddVideo(int kind) {
    const int watched = VideosWatched(kind) + 1;
    UPlayerUtils::Save(kinds[kind].videosKey, watched);
    const int missing = kinds[kind].needed - watched;
    if (missing <= 0) return kinds[kind].earned;
    return "再看" + std::to_string(missing) + "次，将获得免费夺宝机会！";
}

bool FreeHunts::GetTimeInterval(int kind) {
    const int64_t taken = Moment(kinds[kind].takenKey), now = Clock::UtcSeconds();
    const Settings::Group together;
    if (taken == 0) {
        SaveNow(begunKey);
    } else if (taken > now) {
        // The clock was set back. It keeps nobody waiting for longer than a day.
        SaveNow(kinds[kind].takenKey);
    } else if (now - taken >= day && !IsToday(Moment(begunKey))) {
        // But for a free hunt that was earned and not made yet.
        for (const Kind& each : kinds)
            if (UPlayerUtils::GetInt(each.videosKey, 0) != each.needed)
                UPlayerUtils::Save(each.videosKey, 0);
        SaveNow(begunKey);
    }
    return VideosWatched(kind) == kinds[kind].needed;
}

void FreeHunts::SaveTime(int kind) {
    UPlayerUtils::Save(kinds[kind].videosKey, isTaken);
    SaveNow(kinds[kind].takenKey);
}
