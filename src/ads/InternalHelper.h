// Decides whether an ad is shown now, and which one, and remembers who waits for its end.
#pragma once

#include <map>
#include <set>

#include "ads/AdUnit.h"
#include "ads/Handler.h"

struct EventData;

enum class AdStatus {
    VIP = 0,
    NO_ADVANCE = 1,  // the place has no rule
    RATE_SKIP = 2,   // by chance
    NO_CONFIG = 3,
    NO_READY = 4,
    ERROR = 5,
    PLAYING = 6,  // this one has begun, or another one a moment ago
    PALY_TIMES_LIMIT = 7,
    READY = 8  // in the editor, where nothing is shown
};

class InternalHelper {
  public:
    using Callback = std::function<void(bool)>;

    static void init();
    // The callback hears once how it ends, at once when nothing is shown; never after ERROR.
    static AdStatus showAd(int position, AdType poolType, bool bottom, const std::string& bgColor,
                           const Callback& callback);
    static AdUnit getNextPlayAd(int position, AdType poolType);
    // Whether a screen may offer the pool's ads at this place at all.
    static bool checkCanShowAdEnter(AdType type, int pos);
    static std::string getDisplayPosInfo(AdType type);
    static bool VIP();  // sees no ads between screens
    static void SetVIP(bool isVip);

    static std::string getAdDetailKey(const AdDetail& detail);
    static int getPos(const std::string& plat, const std::string& unit);  // of its last show
    static bool IsAwaited(const EventData& event);

  private:
    struct Show {
        int number = 0;
        Callback callback;
        GHandler::Timer patience;
    };
    struct Choice {
        AdStatus status;
        const char* word;  // for the statistics
        AdUnit unit;       // only when it is to be shown
    };
    static Choice Choose(int position, AdType poolType);
    static Choice ChooseByRule(int position, AdType poolType);
    static void Start(int position, AdType poolType, const AdUnit& unit, const Callback& callback);
    static void GiveUpAfter(int milliseconds, AdType poolType, const std::string& key);
    static void End(const std::string& key, bool isWatched);

    static std::map<std::string, Show> callMap;  // by unit
    static std::set<AdType> playStatusMap;       // shown a moment ago
    static std::map<std::string, int> PosMap;
    static int shows;
};
