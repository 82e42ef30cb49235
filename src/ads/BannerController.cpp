/*
 * Keeps the latest banner request and repeats it through LAdsAPI when a banner has loaded; a newer
 * request replaces the older one.
 */
#include "ads/BannerController.h"

#include "ads/LAdsAPI.h"

int BannerController::mCurrentPosition = 0;
std::string BannerController::bgColor;
bool BannerController::bottom = false;
std::function<void(bool)> BannerController::mCallback;

void BannerController::request(int pos, const std::string& newBgColor, bool isAtBottom,
                               std::function<void(bool)> callback) {
    isBannerShowRequest = true;
    mCurrentPosition = pos;
    bgColor = newBgColor;
    bottom = isAtBottom;
    mCallback = std::move(callback);
}

void BannerController::onBannerLoaded() {
    // The flag is not cleared in this method, so later loads show the banner again until
    // cancelReplaceLogic is called.
    if (!isBannerShowRequest || !autoShowWhenLoaded) return;
    // Copies: the new request takes the place of this one.
    const std::string colour = bgColor;
    const auto callback = mCallback;
    LAdsAPI::ShowBanner(mCurrentPosition, colour, bottom, callback);
}
