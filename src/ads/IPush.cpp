/*
 * Offers ads to the game in two forms: Push_CN forwards requests to a Java class, and Push_Editor
 * answers on the spot with success. KivraControl::getPushImpl chooses between them. On the phone a
 * request with a callback gets a reply object, whose unique name is sent along so that the result
 * can find it. The parsers at the end read promoted games and video positions from JSON and skip
 * entries that cannot be read.
 */
#include "ads/IPush.h"

#include <nlohmann/json.hpp>

#include "ads/AdReplies.h"
#include "ads/Push.h"
#include "engine/JsonExtension.h"
#include "platform/KivraControl.h"
#include "platform/NativeSide.h"

namespace {
class Push_CN : public IPush {
  public:
    void GetGamePromotionData(bool, int, const GotGames&) override {
        // Only logs: the callback is not called, so whoever waits for games hears nothing.
        printNotImpl("GetGamePromotionData");
    }
    void SendGamePromotionLog(int, int) override { printNotImpl("SendGamePromotionLog"); }
    void CallPushEvent(const GameShowData&, int) override { printNotImpl("CallPushEvent"); }
    void SetIsVIP(bool) override { printNotImpl("SetIsVIP"); }
    void startMoreGame() override { printNotImpl("startMoreGame"); }

    void ShowAdAndVideo(int position, const AdResultCallback& callback) override {
        const Ref<U3DAdResultCallback> reply = NewReply("AdCallback_");
        // The handler holds its own reply object in order to remove it after the first result. The
        // cool-down loses its fraction on the way: 2.9 arrives as 2.
        reply->OnResultEvt = [reply, callback](bool isSuccess, PushType type, AdPlayResultCode code,
                                               float coolDown) {
            if (callback) callback(isSuccess, type, code, static_cast<int>(coolDown));
            reply->Remove();
        };
        Java().Call("ShowWithCallbackName", position, reply->object.name);
    }
    void ShowBanner(int position, const std::string& bgColor_argb, bool bottom,
                    const Flag& callback) override {
        Java().Call("ShowBanner", position, bgColor_argb, bottom,
                    NewReply("BannerCallback_", callback));
    }
    void ShowNative(int position, int x, int y, int height, const Flag& callback,
                    int bgColor) override {
        // Java takes the position after the colour, unlike this method. All of these are plain
        // ints, so a mix-up would compile.
        Java().Call("ShowNative", x, y, height, bgColor, position,
                    NewReply("NativeCallback_", callback));
    }
    void ShowNative2(int position, int x, int y, int width, int height, const Flag& callback,
                     int bgColor) override {
        // Calls the same Java name as the method above; the additional width, seven arguments
        // instead of six, tells the two apart.
        Java().Call("ShowNative", x, y, width, height, bgColor, position,
                    NewReply("Native2Callback_", callback));
    }
    // This spelling is part of the call; change it only together with the Java method.
    int GetBannerHeight() override { return Java().CallForInt("getBannerHight"); }
    bool hasAdType(PushType type) override {
        return Java().CallForBool("hasAdType", static_cast<int>(type));
    }
    void HideNative() override { Java().Call("HideNative", false); }
    void HideBanner() override { Java().Call("HideBanner"); }
    std::string getVideoPosInfo() override { return Java().Call("getVideoPosInfo"); }
    bool checkCanVideoShow(int position) override {
        // The list is fetched and parsed anew for each question, so the answer follows the phone's
        // current settings.
        return ReadPositions(getVideoPosInfo()).Contains(position);
    }

    // This and the four methods below give fixed answers and log that they do. Ads count as
    // playable and ready, while a shown banner and more games are denied. The two callbacks run
    // before their method returns and must not be empty.
    bool canPlayToday(int, PushType) override { return NotThere("canPlayToday", true); }
    void isVideoReady(const Flag& callback) override { callback(NotThere("isVideoReady", true)); }
    void isAdReady(int, const Flag& callback) override { callback(NotThere("isAdReady", true)); }
    bool HasBannerShow() override { return NotThere("HasBannerShow", false); }
    bool canShowMoreGame() override { return NotThere("canShowMoreGame", false); }

  private:
    static NativeClass Java() { return NativeClass::Find("doz.azode.do.revu.ad.AdSDKApi"); }

    static bool NotThere(const std::string& method, bool answer) {
        printNotImpl(method);
        return answer;
    }

    static Ref<U3DAdResultCallback> NewReply(const std::string& name) {
        return Object::Make(NameForReply(name))->Add<U3DAdResultCallback>();
    }
    // Returns just the name, for calls that need nothing else from the object. Unlike the reply
    // for a video, this one is not removed after a result, so the callback can run more than once.
    static std::string NewReply(const std::string& name, const Flag& callback) {
        const Ref<U3DAdResultCallback> reply = NewReply(name);
        reply->OnResultEvt = [callback](bool isSuccess, PushType, AdPlayResultCode, float) {
            if (callback) callback(isSuccess);
        };
        return reply->object.name;
    }
};

// In the editor every ad has been watched.
class Push_Editor : public IPush {
  public:
    void ShowAdAndVideo(int position, const AdResultCallback& callback) override {
        // A negative position stands for a video: -1 reports Video, 0 and above report AD. The
        // callback runs before this method returns and must not be empty.
        callback(true, position < 0 ? PushType::Video : PushType::AD, AdPlayResultCode::成功, 0);
    }
    bool hasAdType(PushType) override { return true; }
    bool canPlayToday(int, PushType) override { return true; }
    bool canShowMoreGame() override { return true; }
    bool checkCanVideoShow(int) override { return true; }
    void isVideoReady(const Flag& callback) override { callback(true); }
    void isAdReady(int, const Flag& callback) override { callback(true); }
    int GetBannerHeight() override { return 0; }
    bool HasBannerShow() override { return false; }
    std::string getVideoPosInfo() override { return ""; }

    void GetGamePromotionData(bool, int, const GotGames&) override {}
    void SendGamePromotionLog(int, int) override {}
    void CallPushEvent(const GameShowData&, int) override {}
    void SetIsVIP(bool) override {}
    // No banner or native ad appears in the editor, and their callbacks are not called.
    void ShowBanner(int, const std::string&, bool, const Flag&) override {}
    void ShowNative(int, int, int, int, const Flag&, int) override {}
    void HideNative() override {}
    void HideBanner() override {}
    void startMoreGame() override {}
};
}  // namespace

IPush& KivraControl::getPushImpl() {
    static Push_CN device;
    static Push_Editor editor;
    // Read at each call, so a changed flag takes effect at once. Both objects last until the
    // program ends, and references to them stay valid.
    if (NativeSide::isEditor) return editor;
    return device;
}

void IPush::printNotImpl(const std::string& method) {
    Log::Info(method + "方法在平台(CN)没有实现");
}

std::vector<GameShowData> IPush::Parse(const std::string& data) {
    std::vector<GameShowData> games;
    const nlohmann::json list = JsonExtension::ParseList(data);
    for (const nlohmann::json& each : list) {
        try {
            // A failed parse throws before anything is added, so no half-read game is left in the
            // list.
            games.push_back(GameShowData::Parse(each));
        } catch (const Error&) {
            continue;  // one without a number
        }
        // The handler needs a copy: a reference into the vector would dangle as soon as it grows.
        // Copying before clickEvt is set keeps the handler from containing itself.
        const GameShowData game = games.back();
        games.back().clickEvt = [game](int position) { Push::CallPushEvent(game, position); };
    }
    return games;
}

List<int> IPush::ReadPositions(const std::string& json) {
    List<int> positions;
    const nlohmann::json list = JsonExtension::ParseList(json);
    int position = 0;
    // An entry that is not a number is passed over, and the positions after it are still read.
    for (const nlohmann::json& each : list)
        if (JsonExtension::ReadInt(JsonExtension::TextOf(each), position)) positions.Add(position);
    return positions;
}
