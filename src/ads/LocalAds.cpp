/*
 * Answers the calls the game makes to three phone classes, from tables of small functions that are
 * registered with NativeSide while the program starts. Arguments arrive as text and a handler
 * returns text at once; what takes time comes back later as a message to a named object. In the
 * full table that object is the one given by setEventObjName, so that call has to come before
 * LoadAd and ShowAd; in the thin table each showing call names its own. Load and Show let Decide
 * choose the outcome, and VideoScreen plays what is shown.
 */
#include "ads/LocalAds.h"

#include <nlohmann/json.hpp>

#include "ads/AdUnit.h"
#include "ads/DataHelper.h"
#include "ads/PushResults.h"
#include "ads/VideoScreen.h"
#include "engine/Http.h"
#include "engine/JsonExtension.h"
#include "platform/Consent.h"
#include "platform/NativeSide.h"

BIND_ENUM(LocalAds::Answer, ByChance, Good, Bad, None)
BIND_RECORD(LocalAds) {
    FIELDS(loads, plays);
}

using Json = nlohmann::json;
using Arguments = NativeSide::Arguments;
using Answer = LocalAds::Answer;

namespace {
constexpr const char* addressKey = "ad_server";   // where the document comes from, if anywhere
constexpr const char* watchedKey = "ad_watched";  // a video that the game may not have heard of
constexpr float loadFailures = 0.1f, playFailures = 0.03f;

std::string listener;  // the object that hears of all

// A fixed answer returns at once; otherwise a fraction below the failure rate means Bad. A draw of
// 0.05 fails a load, whose rate is 0.1, but lets a play through, whose rate is 0.03. Chance never
// gives None, so silence has to be set on purpose.
Answer Decide(Answer asked, float failures) {
    // Not the game's chance: ads must not change what happens in it.
    static Random chance(static_cast<uint64_t>(Clock::UtcSeconds()));
    if (asked != Answer::ByChance) return asked;
    return chance.Fraction() < failures ? Answer::Bad : Answer::Good;
}

// The unit's "revert" goes back untouched, or as null when it has none, so that the receiver can
// tell which request is answered. The unit must be a JSON object, since value() throws on anything
// else.
void Tell(const std::string& method, const Json& unit, int code, const std::string& message,
          float afterSeconds = 0) {
    const Json event{{"revert", unit.value("revert", Json())}, {"code", code}, {"msg", message}};
    NativeSide::SendMessage(listener, method, event.dump(), afterSeconds);
}

void RememberWatched(bool isWatched) {
    DataHelper::SetInt(watchedKey, isWatched);
}

// Argument 1 is a JSON array of units, and they are answered as if loaded one after another: with
// 0.6 seconds for each, three units answer after 0.6, 1.2 and 1.8 seconds.
void Load(const Arguments& arguments) {
    constexpr float loadTime = 0.6f;
    float after = 0;
    for (const Json& unit : Json::parse(arguments.Text(1))) {
        after += loadTime;
        // With None neither message is sent, yet the unit has used up its 0.6 seconds. The asker
        // then hears nothing and depends on a time limit of its own.
        const Answer answer = Decide(LocalAds::loads, loadFailures);
        if (answer == Answer::Good) Tell("onLoadSuccess", unit, 0, "", after);
        if (answer == Answer::Bad) Tell("onLoadFail", unit, 3, "no fill", after);
    }
}

// Ends in one of three ways: silence for None, a lone onPlayFail when no screen opens, or
// onStartShow followed later by the result and onClose. Whether there is a reward is read from the
// pool number inside "revert".
void Show(const Arguments& arguments) {
    const Json unit = Json::parse(arguments.Text(1));
    const bool hasReward = unit["revert"].value("pool", 0) == static_cast<int>(AdType::Video);
    // Cleared before the outcome is decided, so that a mark left by an earlier video cannot be
    // taken for this one, even if this one fails or stays silent.
    RememberWatched(false);
    const Answer answer = Decide(LocalAds::plays, playFailures);
    if (answer == Answer::None) return;
    // Holds its own copy of the unit because it runs when the screen closes, after Show has
    // returned. The result is sent ahead of onClose, so a listener knows how the ad ended when it
    // hears of the closing.
    const auto end = [unit](bool isWatched) {
        Tell(isWatched ? "onPlaySuccess" : "onPlayFail", unit, isWatched ? 0 : 6,
             isWatched ? "" : "closed early");
        Tell("onClose", unit, 0, "");
    };
    // VideoScreen calls this when the countdown is over, before it closes and runs the end above.
    // If the game stops between the two, takeUnheardVideo can still find the mark. An ad without
    // reward writes 0 here.
    const auto remember = [hasReward] { RememberWatched(hasReward); };
    // Play stands behind the check for Good, so a Bad answer opens no screen. Both a Bad answer
    // and a screen that cannot open lead to code 5, and no onClose follows, as nothing was open.
    if (answer == Answer::Good && VideoScreen::Play(hasReward, remember, end))
        Tell("onStartShow", unit, 0, "");
    else
        Tell("onPlayFail", unit, 5, "no picture", 0.3f);
}

// The document of the ad server, or nothing.
void SendConfig(const std::string& object, const std::string& method) {
    // Empty text is the answer for having no document, whether the address, the network or the
    // consent is missing or the request fails. The object is told in all these cases and need not
    // tell them apart.
    const std::string address = DataHelper::GetString(addressKey);
    if (address.empty() || !NativeSide::hasNetwork || !Consent::IsGiven()) {
        NativeSide::SendMessage(object, method, "");
        return;
    }
    // The game keeps a copy among its settings, which each save writes.
    constexpr size_t mostBytes = 256 << 10;
    const auto send = [object, method](const HttpReply& reply) {
        NativeSide::SendMessage(object, method, reply.IsOk() ? reply.body : "");
    };
    // The limit of 256 << 10 is 262144 bytes. The reply handler keeps copies of both names,
    // because it may run after this function has returned.
    Http::Get(address, send, mostBytes);
}

std::string LogStatistics(const Arguments& arguments) {
    Log::Passing("ad statistics: " + arguments.Text(0) + " " + arguments.Text(1));
    return "";
}

// Yes and no are told as "1" and "0". LoadAd, ShowAd and getAdConfig return empty text, and their
// outcome follows as a message.
const NativeSide::Methods api = {
    {"hasAdType",
     [](const Arguments& arguments) {
         const auto type = static_cast<AdType>(arguments.Int(1));
         return type == AdType::AD || type == AdType::Video ? "1" : "0";
     }},
    {"getAdConfig",
     [](const Arguments& arguments) {
         SendConfig(arguments.Text(0), arguments.Text(1));
         return "";
     }},
    {"getDefaultAdConfig", [](const Arguments&) { return Resources::Text("CFG/Ads.json"); }},
    {"LoadAd",
     [](const Arguments& arguments) {
         Load(arguments);
         return "";
     }},
    {"ShowAd",
     [](const Arguments& arguments) {
         Show(arguments);
         return "";
     }},
    {"takeUnheardVideo",
     [](const Arguments&) {
         // Reading also clears the mark, so a watched video is handed out once: the first call
         // answers "1" and a second one "0".
         const bool isWatched = DataHelper::GetInt(watchedKey) == 1;
         RememberWatched(false);
         return isWatched ? "1" : "0";
     }},
    {"setEventObjName",
     [](const Arguments& arguments) {
         listener = arguments.Text(0);
         return "";
     }},
    {"getBannerHeight", [](const Arguments&) { return "0"; }},
    {"isBannerShown", [](const Arguments&) { return "0"; }},
    {"hideBanner", [](const Arguments&) { return ""; }},
    {"checkIsVIP", [](const Arguments&) { return "0"; }},
    {"sendRUZMLog",
     [](const Arguments& arguments) {
         Log::Passing("ad log: " + arguments.Text(0) + " " + arguments.Text(4) + " " +
                      arguments.Text(3));
         return "";
     }},
    {"sendFirebaseLog", LogStatistics},
    {"sendFacebookLog", [](const Arguments&) { return ""; }},
    {"log", [](const Arguments& arguments) {
         Log::Info(arguments.Text(0));
         return "";
     }}};

// The thinner way: the end is told to an object of its own.
std::string ShowFor(const Arguments& arguments) {
    // Argument 0 is the position, and below 0 it means a video with a reward, as in
    // Push::ShowAdAndVideo. The type travels as a number in text: position -2, watched to its end,
    // sends OnSuccess with "1". LocalAds::plays has no say on this way, since Decide is not asked.
    const std::string object = arguments.Text(1);
    const bool hasReward = arguments.Int(0) < 0;
    const std::string type =
        std::to_string(static_cast<int>(hasReward ? PushType::Video : PushType::AD));
    const auto end = [object, type](bool isWatched) {
        NativeSide::SendMessage(object, isWatched ? "OnSuccess" : "OnSkip", type);
    };
    // The empty function is needed because VideoScreen calls it unchecked when time is up. On this
    // way no mark is kept for takeUnheardVideo. If no screen opens, OnPlaying is the one message
    // sent.
    if (!VideoScreen::Play(
            hasReward, [] {}, end))
        NativeSide::SendMessage(object, "OnPlaying", type);
    return "";
}

const NativeSide::Methods thinApi = {
    {"ShowWithCallbackName", ShowFor},
    {"ShowBanner",
     [](const Arguments& arguments) {
         NativeSide::SendMessage(arguments.Text(3), "OnNoData", "0");
         return "";
     }},
    {"ShowNative",
     [](const Arguments& arguments) {
         // With or without a width.
         const std::string last = arguments.Text(6);
         // The object's name is the last argument: number 6 when it is filled, otherwise number 5.
         NativeSide::SendMessage(last.empty() ? arguments.Text(5) : last, "OnNoData", "0");
         return "";
     }},
    {"getBannerHight", [](const Arguments&) { return "0"; }},
    {"hasAdType", [](const Arguments&) { return "1"; }},
    {"HideNative", [](const Arguments&) { return ""; }},
    {"HideBanner", [](const Arguments&) { return ""; }},
    {"getVideoPosInfo", [](const Arguments&) { return "[]"; }}};

// The dialog that may ask for a video is the phone's own, and here there is none.
const NativeSide::Methods dialog = {{"showSuccess", [](const Arguments&) { return ""; }},
                                    {"showError", [](const Arguments&) { return ""; }}};

// The value itself is not used; initialising it does the registering. The tables have to stay
// above it, because objects of one source file are initialised in the order they are written. A
// Register that answers false keeps the ones behind it from running.
[[maybe_unused]] const bool isThere =
    NativeSide::Register("doz.azode.do.revu.AdAPIV2", api) &&
    NativeSide::Register("doz.azode.do.revu.ad.AdSDKApi", thinApi) &&
    NativeSide::Register("com.trvk.adcharage.ui.ShowInfoDialog", dialog);
}  // namespace
