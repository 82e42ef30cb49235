/*
 * Passes requests for ads on to InternalHelper, and works with the banner controller, the platform
 * and the loaded data for the rest. InitSDK has to run first: it empties the static state and then
 * lets InternalHelper add its listeners. In the editor ShowAd reports success without showing
 * anything, and the questions about pools and places answer yes, so screens behave there as if ads
 * were at hand.
 */
#include "ads/LAdsAPI.h"

#include <chrono>

#include "ads/AdHelper.h"
#include "ads/AdReplies.h"
#include "ads/BannerController.h"
#include "ads/DataHelper.h"
#include "ads/Handler.h"
#include "ads/IPlat.h"
#include "ads/InternalHelper.h"
#include "ads/LoadEvents.h"
#include "ads/LoaderManager.h"
#include "ads/LogHelper.h"
#include "ads/PushDataManager.h"

namespace {
constexpr const char* firstDayKey = "firstEnterGameTime";

// What an earlier run in the same program has left behind.
void ForgetLastRun() {
    Handler::Clear();
    // InternalHelper::init adds its listeners anew, so the old ones must go or one event would be
    // handled twice.
    LoadEvents::Clear();
    LoaderManager::Clear();
    PushDataManager::Clear();
    PlatManager::Clear();
    BannerController::cancelReplaceLogic();
    AdHelper::Instance().mAdReloadTimes = 0;
}

int64_t SecondsOf(int year, int month, int day) {
    using namespace std::chrono;
    // Counts the date as midnight in UTC: 1970-01-02 gives 86400.
    const year_month_day date{std::chrono::year(year), std::chrono::month(unsigned(month)),
                              std::chrono::day(unsigned(day))};
    return duration_cast<seconds>(sys_days(date).time_since_epoch()).count();
}
}  // namespace

void LAdsAPI::InitSDK() {
    Log::Info("Init Ads Module");
    ForgetLastRun();
    Handler::Instance();
    DataHelper::SetString(firstDayKey, AdHelper::GetDayKey());
    InternalHelper::init();
    ADChargeCallback::newInstance();
}

int64_t LAdsAPI::FirstInitTime() {
    const int64_t now = Clock::UtcSeconds();
    int year = 0, month = 0, day = 0;
    // Without three numbers in the stored day the present moment is returned.
    if (std::sscanf(DataHelper::GetString(firstDayKey).c_str(), "%d-%d-%d", &year, &month, &day) !=
        3)
        return now;
    // Local time read as if it were UTC differs from now by the offset of the time zone. At UTC+8
    // that is 28800, so a stored 1970-01-02 gives 86400 - 28800 = 57600, which is its local
    // midnight.
    const DateTime local = Clock::ToLocal(now);
    const int64_t localNow = SecondsOf(local.year, local.month, local.day) + local.hour * 3600 +
                             local.minute * 60 + local.second;
    return SecondsOf(year, month, day) - (localNow - now);
}

AdStatus LAdsAPI::ShowAd(int position, const Callback& callback) {
    if (PlatManager::IsEditor()) {
        if (callback) callback(true);
        return AdStatus::READY;
    }
    return InternalHelper::showAd(position, position < 0 ? AdType::Video : AdType::AD, false, "",
                                  callback);
}

AdStatus LAdsAPI::ShowBanner(int position, const std::string& bgColor_argb, bool bottom,
                             const Callback& callback) {
    LogHelper::logI("ShowBanner: " + std::string(bottom ? "True" : "False") + ", " + bgColor_argb);
    // The controller hears of the request whatever showAd then decides; LoaderManager tells it
    // later when a banner has loaded.
    BannerController::request(position, bgColor_argb, bottom, callback);
    return InternalHelper::showAd(position, AdType::Banner, bottom, bgColor_argb, callback);
}

void LAdsAPI::ShowChargeVideo() {
    // The dialog hears false at once when no video is ready.
    InternalHelper::showAd(-1, AdType::Video, false, "", [](bool isWatched) {
        Log::Info(isWatched ? "ShowChargeVideo showSuccess" : "ShowChargeVideo showError");
        PlatManager::TellChargeDialog(isWatched);
    });
}

int LAdsAPI::GetBannerHeight() {
    return PlatManager::CurrentPlat().GetBannerHeight();
}
void LAdsAPI::HideBanner() {
    BannerController::cancelReplaceLogic();
    PlatManager::CurrentPlat().HideBanner();
}
bool LAdsAPI::HasBannerShow() {
    return PlatManager::CurrentPlat().IsBannerShown();
}

bool LAdsAPI::hasReadyAd(int position, AdType poolType) {
    return PlatManager::IsEditor() || InternalHelper::getNextPlayAd(position, poolType);
}
bool LAdsAPI::canPlayToday(int pos, AdType type) {
    return PlatManager::IsEditor() || PushDataManager::checkCanPlayToday(pos, type);
}
bool LAdsAPI::checkCanShowEnter(AdType type, int pos) {
    return PlatManager::IsEditor() ||
           (canPlayToday(pos, type) && InternalHelper::checkCanShowAdEnter(type, pos));
}
std::string LAdsAPI::getDisplayPosInfo(AdType type) {
    return InternalHelper::getDisplayPosInfo(type);
}
void LAdsAPI::SetVIP(bool isVip) {
    InternalHelper::SetVIP(isVip);
}
