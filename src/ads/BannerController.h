// Remembers the banner that a screen has asked for, and shows it as soon as one is there.
#pragma once

#include <functional>
#include <string>

class BannerController {
  public:
    static void request(int pos, const std::string& bgColor, bool bottom,
                        std::function<void(bool)> callback);
    static void onBannerLoaded();
    static void cancelReplaceLogic() { isBannerShowRequest = false; }

    static inline bool isBannerShowRequest = false;
    static inline bool autoShowWhenLoaded = true;

  private:
    static int mCurrentPosition;
    static std::string bgColor;
    static bool bottom;
    static std::function<void(bool)> mCallback;
};
