/*
 * Carries the game's questions to the phone's native class and hands the answers back. A typical
 * request keeps the asker's callback in a member and calls the native class with the name of a
 * bound method, which later passes the text on through Tell. In the editor some requests go over
 * HTTP instead, by UServerTest or TestOnPC, and end in the same answering methods. initSDK has to
 * run first, because its initAPI finds the native class that the requests go through. Reports that
 * nobody asked for, such as dialogs and channel logins, are spread through static listeners.
 */
#include "platform/UTarvik.h"

#include <nlohmann/json.hpp>

#include "core/Texts.h"
#include "core/UInnerDataManager.h"
#include "core/UPlayerUtils.h"
#include "engine/AtWorldsEnd.h"
#include "engine/Http.h"
#include "engine/JsonExtension.h"
#include "engine/picture/Camera.h"
#include "framework/ULanguageInf.h"
#include "framework/UPanelManager.h"
#include "framework/URank.h"
#include "platform/KivraSDK.h"
#include "platform/NativeClasses.h"
#include "platform/ServerAddress.h"
#include "platform/USDKLinker.h"
#include "platform/USDKManager.h"
#include "platform/USDKUtils.h"
#include "platform/UServerTest.h"
#include "platform/UTools_StringCallback.h"
#include "shop/UPay.h"

// The native calls below carry the name of the answering method as text, so the name in this list,
// the text in the call and the method itself have to be renamed together.
BIND(UTarvik, Component) {
    CALL(onGotPackageListData);
    CALL(IsNameOK);
    CALL(OnGotCDKeyData);
    CALL(giveUserReward);
    CALL(addUserItem);
    CALL(AddItem);
    CALL(ParseReward);
    CALL(reduceUserItems);
    CALL(OnGetMailResult);
    CALL(OnDelMailResultCallback);
    CALL(OnGotRankInfo);
    CALL(OnCheckHeartResult);
    CALL(onGotInitLog);
    CALL(OnGameArchiveResult);
    CALL(OnSendLogResult);
    CALL(SDKDialogShow);
    CALL(LoginQHSuccess);
    CALL(LoginAZSuccess);
    CALL(LeShiLoginStatus);
    CALL(UID);
    CALL(NickName);
    CALL(getChannelID);
}

namespace {
// IsNameOK stores 1 under this key once the server has taken a new name. With another key, players
// who have changed theirs would count as if they had not.
constexpr const char* hasNicknameKey = "is_user_nickname_has_modify___-1111";

// Made at first use, so texts can be asked for without setLanguageInf ever having been called.
std::unique_ptr<ULanguageInf>& Language() {
    static std::unique_ptr<ULanguageInf> language = std::make_unique<ULanguageInf>();
    return language;
}

// Registers the clean-up while statics are being set up; the constant itself is never read. What
// it resets is static and outlives the world's objects: without it, listeners of a finished world
// would still be told and its open dialogs still be counted.
[[maybe_unused]] const bool isForgotten = AtWorldsEnd([] {
    UTarvik::OnInit.Clear();
    UTarvik::OnGotPackageListData.Clear();
    UTarvik::OnGotServerRewardData.Clear();
    UTarvik::OnChannelLoginListener.Clear();
    UTarvik::_onSDKDialogShowEvent.Clear();
    UTarvik::_onSDKDialogShowEvent2.Clear();
    UTarvik::isAlreadyInited = false;
    UTarvik::_dialogCount = 0;
});

// Passes over an empty function, so an asker may give nullptr. The kept callback isn't cleared
// afterwards: a second answer to the same method reaches it again.
template <class Callback, class... Values>
void Tell(const Callback& callback, const Values&... values) {
    // It may ask again, and so replace itself.
    if (const Callback told = callback) told(values...);
}

void SayOnlyOnPhones(const char* what) {
    Log::Info(std::string(what) + " 该接口需要在手机上可用！");
}
}  // namespace

// Searches the world until a bridge is found and then keeps it, so it also works before OnCreate
// has run.
Ref<UTarvik> UTarvik::Instance() {
    if (!_instance) _instance = World::FindFirst<UTarvik>();
    return _instance;
}
void UTarvik::OnCreate() {
    _instance = *this;
}

// The reference lasts until setLanguageInf puts another object in place, so fetch it for each use
// and don't keep it.
ULanguageInf& UTarvik::getLangugae() {
    return *Language();
}
// Takes ownership and destroys the former texts. inf must not be null, since getLangugae
// dereferences it unchecked.
void UTarvik::setLanguageInf(std::unique_ptr<ULanguageInf> inf) {
    Language() = std::move(inf);
}
void UTarvik::ShowAlertTip(const std::string& tip) {
    UPanelManager::ShowTips(tip);
}

// In the editor a setting stands in for the network, so the offline branches can be tried with the
// network still up.
bool UTarvik::IsHaveInternet() {
    return NativeSide::isEditor ? USDKLinker::Instance()->testInternetPC : NativeSide::hasNetwork;
}
bool UTarvik::isLandscape() {
    return Camera::screen.x > Camera::screen.y;
}
// isMaxLeve is looked at first, so the highest level can be had outside a running game. The
// current level is -9999 there, which callers have to tell from a real one.
int UTarvik::GetGameLevel(bool isMaxLeve) {
    constexpr int noLevel = -9999;
    if (isMaxLeve) return UInnerDataManager::MaxLevel();
    return UInnerDataManager::IsGaming() ? UInnerDataManager::CurrentLevel() : noLevel;
}
bool UTarvik::CanShowLottery() {
    return USDKUtils::UServerData::GetServerParamB("RandomControl", false);
}
bool UTarvik::IsForceValidateUIChannel() {
    using Channel = USDKUtils::UChannelID;
    return Channel::IsOppo() || Channel::Is4399() || Channel::IsHuawei() || Channel::IsVIVO();
}
// The first ground that holds decides: on Oppo the answer is true even if ShowBtUI is off. With no
// such channel and no gift for a special user, the server's parameter decides, with true as its
// default.
bool UTarvik::UseValidateUI(bool isGift) {
    return IsForceValidateUIChannel() || (isGift && USDKUtils::UCommon::IsSpecialUser()) ||
           USDKUtils::UServerData::GetServerParamB("ShowBtUI", true);
}

// Start-up.

void UTarvik::initSDK() {
    Log::Info(std::string("UTarvik.initSDK isGPGame:") +
              (USDKLinker::Instance()->isGPGame ? "True" : "False"));
    // A first value from the device's clock; a package list with "datetimes" overwrites it later.
    if (NativeSide::isEditor) startTime = Clock::UtcSeconds();
    // Comes before the rest because getPackageListData and getChannelID call the class that it
    // finds.
    initAPI();
    // Both functions look the bridge up when they are called and hold no pointer to this one. They
    // are in place before URank::Initialize runs, so it may already use them.
    URank::submitRankScore = [](int score) { Instance()->submitRankScore(score); };
    URank::askForRank = [](Answer answer) { Instance()->GetGameRank(std::move(answer)); };
    URank::Initialize();
    logSender.Initialize();
    // getInstance also finds a marker that hasn't had its first frame yet, so a second run adds no
    // second one.
    if (mJavaClass && !UCheckLUG::getInstance()) Add<UCheckLUG>();
    getPackageListData();
    USDKLinker::CollectErrors(getChannelID());
}

void UTarvik::initAPI() {
    USDKUtils::LogOnTestChannel("trvk initAPI enter");
    USDKLinker& linker = *USDKLinker::Instance();
    // Emptied so that getChannelID asks the phone; in the editor the configured channel stays and
    // is returned as it is.
    if (!NativeSide::isEditor) linker.chanelId.clear();
    // In a GP game mJavaClass stays empty, and the checks for it elsewhere then choose the way
    // without a native side.
    if (!linker.isGPGame) {
        mJavaClass = NativeClass::Find(native::sdk);
        USDKUtils::LogOnTestChannel("initAPIT start");
        mJavaClass.Call("initAPIT", native::activity, linker.appId, "");
        USDKUtils::LogOnTestChannel("InitSDK end");
        USDKUtils::LogOnTestChannel("trvk finished:" + mJavaClass.Name());
    }
    KivraSDK::Init(nullptr);
    // Listeners are told before the flag is set, so during the first start one that reads
    // isAlreadyInited still finds false.
    OnInit.Tell();
    isAlreadyInited = true;
    USDKManager::Instance()->Initialize();
    // Set before initSDK asks for the package list, so that a switch from the server can still
    // override it in ReadSwitches.
    USDKUtils::UServerData::isNeedCurrencyConfirm = true;
}

// Asks the phone once and keeps the answer in USDKLinker. An empty answer doesn't count as known,
// so the next call asks again.
std::string UTarvik::getChannelID() {
    std::string& known = USDKLinker::Instance()->chanelId;
    if (known.empty() && mJavaClass) {
        known = mJavaClass.Call("getChannelId");
        Log::Info("CurrentChannel = " + known);
    }
    return known;
}

void UTarvik::getPackageListData(Answer callback) {
    if (NativeSide::isEditor) {
        // The reply may come after this call has returned, so the lambda holds a Ref and not a
        // bare pointer. Without a UServerTest nothing is asked, and no answer comes.
        const Ref<UTarvik> self = *this;
        if (const Ref<UServerTest> test = UServerTest::Instance())
            test->getFromServer_("biggandro/getPacksList", {}, [self](const std::string& reply) {
                self->onGotPackageListData(reply);
            });
        return;
    }
    mOnGotPackageListDataCallback = std::move(callback);
    mJavaClass.Call("getPacksListT", "onGotPackageListData");
}

// The callback is kept first because the editor's fixed answer arrives inside this very call. On a
// phone it waits until the native side calls onGotInitLog.
void UTarvik::initLogFlag(Answer callback) {
    initLogFlagCallback = std::move(callback);
    if (NativeSide::isEditor) onGotInitLog(R"({"status":1,"data":[1,1,1,1,1,1,1]})");
}
void UTarvik::onGotInitLog(std::string data) {
    Tell(initLogFlagCallback, data);
}

// The account.

std::string UTarvik::UID() {
    if (NativeSide::isEditor) return USDKLinker::Instance()->testUIDPC;
    // With no native class every player gets the same stars, so this text can't tell players
    // apart.
    return mJavaClass ? mJavaClass.Call("getUid") : "******";
}

std::string UTarvik::NickName() {
    // IsNameOK saves this key in the editor only; on a phone the native side is asked for the name
    // each time.
    if (NativeSide::isEditor) return UPlayerUtils::GetString("nickname", "PC_Convoy");
    return mJavaClass.Call("getNickNameT");
}

bool UTarvik::IsNicknameMofifed() {
    return UPlayerUtils::GetInt(hasNicknameKey, 0) == 1;
}

// Offline the callback hears false at once. A phone or the test server answers through IsNameOK.
// With neither of them it hears true and empty data at once, and neither the name nor the mark
// that it was changed is saved.
void UTarvik::UpdateNickName(const std::string& nickName, const std::string& phoneNum,
                             Result callback) {
    if (!IsHaveInternet()) {
        ShowAlertTip(getLangugae().getNetErrorTip());
        return Tell(callback, false, std::string("网络无连接"));
    }
    // Stored only after the network check, so a refused request leaves the callback of an earlier
    // one in place.
    mUpdateNicknameCallback = std::move(callback);
    if (mJavaClass && !NativeSide::isEditor) {
        mJavaClass.Call("updateUserT", nickName, phoneNum, "IsNameOK");
        return;
    }
    const Ref<UServerTest> test = UServerTest::Instance();
    if (!test) return Tell(mUpdateNicknameCallback, true, std::string());
    const Ref<UTarvik> self = *this;
    test->getFromServer_("user/updateUser", {{"nickname", nickName}, {"phone", phoneNum}},
                         [self](const std::string& reply) { self->IsNameOK(reply); });
}

// Only status "1" is success. "0" also shows the tip about sensitive words, while another status
// passes false without a tip, so the asker has to tell the player itself.
void UTarvik::IsNameOK(std::string res) {
    Log::Info("修改昵称服务器返回:" + res);
    const JsonExtension::Json reply = JsonExtension::Parse(res);
    const std::string status = JsonExtension::optString(reply, "status");
    if (status == "0") ShowAlertTip(getLangugae().getSensitivewordTip());
    if (status == "1") {
        UPlayerUtils::Save(hasNicknameKey, 1);
        if (NativeSide::isEditor)
            UPlayerUtils::Save("nickname", JsonExtension::optString(reply, "nickname"));
    }
    Tell(mUpdateNicknameCallback, status == "1", res);
}

void UTarvik::GetCDKeyData(const std::string& cdKey, Result callback) {
    if (!IsHaveInternet()) {
        ShowAlertTip(getLangugae().getNetErrorTip());
        return Tell(callback, false, std::string("网络异常"));
    }
    mGotCDKeyResult = std::move(callback);
    if (!mJavaClass) {
        ShowAlertTip(getLangugae().getInvalidTip());
        return Tell(mGotCDKeyResult, false, std::string());
    }
    // Counted before the call, because OnGotCDKeyData refuses an answer without a gift while
    // openCodes is 0, and the answer could come before the call returns. Two codes asked in a row
    // make 2, and each readable answer takes one off.
    ++openCodes;
    mJavaClass.Call("getCDKeyT", cdKey, "OnGotCDKeyData");
}

void UTarvik::GameArchive(const std::string& data, Result callback) {
    // Kept first, as TestOnPC sends its empty answer right away when it is offline.
    OnGameArchiveCB = std::move(callback);
    if (NativeSide::isEditor)
        TestOnPC("/Newgame/gameArchive", "OnGameArchiveResult", {{"data", data}});
    else
        mJavaClass.Call("gameArchiveT", data, "OnGameArchiveResult");
}
void UTarvik::OnGameArchiveResult(std::string res) {
    Tell(OnGameArchiveCB, JsonExtension::optString(JsonExtension::Parse(res), "status") == "1",
         res);
}

void UTarvik::GetGameRank(Answer callback) {
    // Offline the new callback is dropped with just a tip, and the one kept earlier stays. With
    // neither editor nor native class, an empty text answers at once further down.
    if (!IsHaveInternet()) return ShowAlertTip(getLangugae().getNetErrorTip());
    OnGotRankDataCB = std::move(callback);
    if (NativeSide::isEditor)
        TestOnPC("/biggandro/getAddRank/?app_id=" + std::to_string(USDKLinker::Instance()->appId),
                 "OnGotRankInfo");
    else if (mJavaClass)
        mJavaClass.Call("getAddRankT", "0", "OnGotRankInfo");
    else
        OnGotRankInfo("");
}
void UTarvik::OnGotRankInfo(std::string data) {
    Tell(OnGotRankDataCB, data);
}

void UTarvik::submitRankScore(int score) {
    // The score isn't kept for later: without network or native class it is dropped, and the
    // caller isn't told.
    if (!IsHaveInternet() || !mJavaClass) return;
    const JsonExtension::Json record{{"score", score},
                                     {"startTime", "0"},
                                     {"nickname", NickName()},
                                     {"distance", WriteTime(Clock::ToLocal(Clock::UtcSeconds()))}};
    // No method is named for an answer, so the game doesn't learn whether the score arrived.
    mJavaClass.Call("addRankDataT", JsonExtension::Write(record), "");
}

// Questions that only a phone answers.

void UTarvik::Ask(const char* what, const std::string& method, Answer& kept, Answer callback) {
    // kept refers to the member that the answering method reads, as OnCheckHeartResultCallback
    // does for OnCheckHeartResult.
    kept = std::move(callback);
    if (!mJavaClass) SayOnlyOnPhones(what);
    // The native name has a T at its end: "checkHeart" calls checkHeartT.
    mJavaClass.Call(what + std::string("T"), method);
}
void UTarvik::checkHeart(Answer callback) {
    Ask("checkHeart", "OnCheckHeartResult", OnCheckHeartResultCallback, std::move(callback));
}
void UTarvik::OnCheckHeartResult(std::string data) {
    Tell(OnCheckHeartResultCallback, data);
}

void UTarvik::getMailList(Answer callback) {
    OnGetMailResultCallback = std::move(callback);
    if (!mJavaClass) SayOnlyOnPhones("getMailList");
    mJavaClass.Call("getAllMailListT", "OnGetMailResult");
}
void UTarvik::OnGetMailResult(std::string data) {
    Tell(OnGetMailResultCallback, data);
}

void UTarvik::delMail(const List<std::string>& ids, Answer callback) {
    mDelMailCallback = std::move(callback);
    std::string joined;
    // Makes "3|7|9" of 3, 7 and 9. An empty list sends an empty text.
    for (const std::string& id : ids) joined += (joined.empty() ? "" : "|") + id;
    if (!mJavaClass) SayOnlyOnPhones("delMail");
    mJavaClass.Call("delMailT", joined, "OnDelMailResultCallback");
}
void UTarvik::OnDelMailResultCallback(std::string data) {
    Tell(mDelMailCallback, data);
}

// There is room for one listener, and a new one takes the place of the old. It hears the present
// count at once; later changes reach it only when GetNeverReadMailNum is called again.
void UTarvik::SetMailCountListener(std::function<void(int)> listener) {
    mMailCountEvent = std::move(listener);
    GetNeverReadMailNum();
}
void UTarvik::GetNeverReadMailNum() {
    Tell(mMailCountEvent, GetUnReadMailNum());
}
int UTarvik::GetUnReadMailNum() {
    return mJavaClass.CallForInt("getNeverReadMailNum");
}

// The callback travels with the call, in an object from newInstance and not in a member, so two
// open questions don't overwrite each other's. Without the native class it is dropped after a log
// line, and the asker hears nothing.
void UTarvik::AskWithReceiver(const std::string& method, Answer callback) {
    if (mJavaClass)
        mJavaClass.Call(method, UTools_StringCallback::newInstance(method, std::move(callback)));
    else
        SayOnlyOnPhones(method.c_str());
}
void UTarvik::getArenaList(Answer callback) {
    AskWithReceiver("getArenaList", std::move(callback));
}
void UTarvik::getArenaRival(Answer callback) {
    AskWithReceiver("getArenaRival", std::move(callback));
}
// The numbers have to stand before the receiver, so this can't go through AskWithReceiver, which
// passes the receiver alone.
void UTarvik::submitArenaResult(const std::string& rival_uid, int is_win, int my_srore,
                                int rival_score, Answer callback) {
    if (!mJavaClass) return SayOnlyOnPhones("submitArenaResult");
    mJavaClass.Call("submitArenaResult", rival_uid, is_win, my_srore, rival_score,
                    UTools_StringCallback::newInstance("submitArenaResult", std::move(callback)));
}

// Unlike the arena questions, this one answers at once with an empty text where there is no native
// class.
void UTarvik::GetClipboardContent(Answer callback) {
    if (mJavaClass)
        mJavaClass.Call("getClipboardStr", UTools_StringCallback::newInstance("GetClipboardContent",
                                                                              std::move(callback)));
    else
        Tell(callback, std::string());
}
void UTarvik::CopyMessageToClipboard(const std::string& message) {
    mJavaClass.Call("setClipboardStr", message);
}

bool UTarvik::isFormGameCenter() {
    return NativeSide::isEditor || mJavaClass.CallForBool("isFormGameCenter");
}
void UTarvik::launchGameCenter() {
    mJavaClass.Call("launchGameCenter");
}
void UTarvik::setAllowPrivacy() {
    mJavaClass.Call("Controlprivacy");
}
void UTarvik::recordErrorLog(const std::string& msg) {
    mJavaClass.Call("recordErrorLog", msg);
}

// Pages.

void UTarvik::OpenKefu() {
    if (NativeSide::isEditor)
        ServerAddress::Browse("/gandro/index.php", {{"m", "Top"}, {"a", "kefu"}});
    mJavaClass.Call("showKefu");
}
// SetParamJson goes first, here and in the other methods that call it, so that the page opens with
// the player's present numbers.
void UTarvik::GetAdPage() {
    SetParamJson();
    mJavaClass.Call("getAdPage");
}
// The argument has no effect on which page opens.
void UTarvik::ShowMailDialog(const std::string&) {
    SetParamJson();
    mJavaClass.Call("getMailPage");
}
void UTarvik::OpenWebPage(const std::string& data, const std::string& linkType) {
    if (!IsHaveInternet()) return ShowAlertTip(getLangugae().getNetErrorTip());
    const USDKLinker& linker = *USDKLinker::Instance();
    if (NativeSide::isEditor)
        ServerAddress::Browse("/gandro/index.php", {{"m", "Top"},
                                                    {"appid", std::to_string(linker.appId)},
                                                    {"uid", linker.testUIDPC},
                                                    {"channel_id", getChannelID()}});
    SetParamJson();
    // The order counts: the data has to be handed over before the next call opens the page.
    mJavaClass.Call("setPlayerData", data);
    mJavaClass.Call("showWebPage", linkType);
}
void UTarvik::OpenOnlineChatRoom(int vipLevel) {
    if (NativeSide::isEditor)
        ServerAddress::Browse(
            "/chat/index.php",
            {{"nickname", NickName()}, {"vip", std::to_string(vipLevel)}, {"sex", "1"}});
    mJavaClass.Call("onlineChatRoom", vipLevel);
}

// Without a native class it reports true, so the caller goes on as if the page had opened.
// Otherwise a page that isn't open gives false, and with autoAlertTip the tip tells being offline
// from an activity that hasn't started.
bool UTarvik::ShowActivityPage(bool autoAlertTip) {
    if (!mJavaClass) return true;
    SetParamJson();
    const bool isOpen = mJavaClass.CallForBool("getActivityPage");
    if (!isOpen && autoAlertTip)
        ShowAlertTip(IsHaveInternet() ? getLangugae().getActivityNotOpenTip()
                                      : getLangugae().getNetErrorTip());
    return isOpen;
}

// What the pages want to know of the player.
void UTarvik::SetParamJson() {
    if (!mJavaClass) return;
    // The casts cut off a fraction and don't round: 12.9 would go over as 12.
    mJavaClass.Call("setPlayerScore", static_cast<int>(URank::MaxScore()));
    mJavaClass.Call("setPlayerDayCharge", static_cast<int>(UPay::PaidToday()));
    mJavaClass.Call("setPlayerTotalPrice", static_cast<int>(UPay::PaidInAll()));
    mJavaClass.Call("setPlayerLevel", UInnerDataManager::MaxLevel());
    mJavaClass.Call("setPlayerDropCount", UInnerDataManager::PakcageData());
}

// Gathers what SetParamJson pushes, with the distance and the link type added, and returns it as
// one text instead.
std::string UTarvik::getParamJson(const std::string& linkType) {
    const std::string json =
        JsonExtension::Write({{"distance", static_cast<int>(URank::MaxDistance())},
                              {"score", static_cast<int>(URank::MaxScore())},
                              {"dropCount", UInnerDataManager::PakcageData()},
                              {"dayCharge", static_cast<int>(UPay::PaidToday())},
                              {"totalPrice", static_cast<int>(UPay::PaidInAll())},
                              {"level", UInnerDataManager::MaxLevel()},
                              {"linkType", linkType}});
    Log::Info("getParamJson:" + json);
    return json;
}

void UTarvik::SDKDialogShow(std::string s) {
    Log::Info("SDKDialogShow >> " + s);
    const bool isShown = s == "1";
    // Any text but "1" counts as closing. After "1", "1", "0" the count is 1: listeners of
    // _onSDKDialogShowEvent2 hear false with 1 and know that a dialog is still open, while those
    // of _onSDKDialogShowEvent hear only false.
    _dialogCount += isShown ? 1 : -1;
    _onSDKDialogShowEvent2.Tell(isShown, _dialogCount);
    _onSDKDialogShowEvent.Tell(isShown);
}

// The login methods that the native side calls meet here. The result isn't kept, so a listener
// added later misses it.
void UTarvik::OnChannelLoginResult(bool isOk) {
    OnChannelLoginListener.Tell(isOk);
}

// While the game is being developed it asks the server itself.
void UTarvik::TestOnPC(const std::string& path, const std::string& callback,
                       std::vector<std::pair<std::string, std::string>> extParam) {
    const std::string address = ServerAddress::Of(path);
    // An empty answer is sent even when nothing can be asked, so that the named method still runs
    // and its asker isn't left waiting.
    if (!IsHaveInternet() || address.empty())
        return NativeSide::SendMessage(object.name, callback, "");
    const USDKLinker& linker = *USDKLinker::Instance();
    Http::Fields form{{"app_id", std::to_string(linker.appId)},
                      {"channel_id", getChannelID()},
                      {"data", UInnerDataManager::PakcageData()},
                      {"payLimit", std::to_string(static_cast<int>(UPay::PaidToday()))},
                      {"uid", UPlayerUtils::imei()}};
    // Extra fields go behind the fixed ones and replace none: GameArchive's "data" is sent in
    // addition to the package data of the same name.
    form.insert(form.end(), extParam.begin(), extParam.end());
    // Copied so that the lambda holds only strings: the reply may come when this object is gone.
    const std::string receiver = object.name;
    Http::Post(address, form, [=](const HttpReply& reply) {
        NativeSide::SendMessage(receiver, callback, reply.IsOk() ? reply.body : "");
    });
}
