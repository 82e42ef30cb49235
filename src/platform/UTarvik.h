// The bridge to the phone's native side. It asks for accounts, codes, mail, ranks and the server's
// parameters, and answers come to its methods by name; until then it keeps the asker's callback.
// Where there is no native side, each request has a fixed answer of its own.
#pragma once

#include <nlohmann/json_fwd.hpp>

#include "platform/Listeners.h"
#include "platform/NativeSide.h"
#include "platform/ULogManager.h"

// Only the name is needed here; whoever calls its methods or builds one needs the full type.
class ULanguageInf;

// A member for a kept callback holds just one, so asking the same thing again before the answer
// comes replaces the first asker. Questions about the arena and the clipboard send their callback
// along instead and have no such member.
class UTarvik : public Component {
  public:
    using Answer = std::function<void(const std::string& data)>;
    using Result = std::function<void(bool isOk, const std::string& data)>;

    static constexpr const char* objectName = "SDKLinkUI";
    static Ref<UTarvik> Instance();

    // Start-up, in the order of their calls.
    void initSDK();
    void initAPI();
    std::string getChannelID();
    // initSDK calls it without a callback; whoever else waits for the list can listen to
    // OnGotPackageListData.
    void getPackageListData(Answer callback = nullptr);
    void initLogFlag(Answer callback);
    static bool IsHaveInternet();

    // The player's account.
    std::string UID();
    std::string NickName();
    static bool IsNicknameMofifed();
    void UpdateNickName(const std::string& nickName, const std::string& phoneNum, Result callback);
    // isOk is true only for an answer with status 1 and a "data" list, which has gone through
    // giveUserReward by the time the callback runs.
    void GetCDKeyData(const std::string& cdKey, Result callback);
    // For gifts of codes that the game could not hear of, because it was closed.
    void AskForOldGifts(Result callback);
    void GameArchive(const std::string& data, Result callback);
    void checkHeart(Answer callback);
    void GetGameRank(Answer callback);
    void submitRankScore(int score);

    // Pages of the native side.
    void OpenKefu();
    void GetAdPage();
    void ShowMailDialog(const std::string& linkType);
    void OpenWebPage(const std::string& data, const std::string& linkType);
    void OpenOnlineChatRoom(int vipLevel);
    bool ShowActivityPage(bool autoAlertTip);

    void SetMailCountListener(std::function<void(int)> listener);
    void GetNeverReadMailNum();
    int GetUnReadMailNum();
    void getMailList(Answer callback);
    void delMail(const List<std::string>& ids, Answer callback);

    void GetClipboardContent(Answer callback);
    void CopyMessageToClipboard(const std::string& message);
    void getArenaList(Answer callback);
    void getArenaRival(Answer callback);
    void submitArenaResult(const std::string& rival_uid, int is_win, int my_srore, int rival_score,
                           Answer callback);
    bool isFormGameCenter();
    void launchGameCenter();
    void setAllowPrivacy();
    void recordErrorLog(const std::string& msg);

    bool CanShowLottery();
    bool UseValidateUI(bool isGift = false);
    static bool IsForceValidateUIChannel();
    // Fixed at -1: no signed days are counted here.
    static int GetSignedDay() { return -1; }
    static int GetGameLevel(bool isMaxLeve);
    static bool isLandscape();
    static void ShowAlertTip(const std::string& tip);
    std::string getParamJson(const std::string& linkType);

    // From here on what the native side calls.
    void onGotPackageListData(std::string data);
    void IsNameOK(std::string res);
    void OnGotCDKeyData(std::string data);
    void giveUserReward(std::string data);
    // This and AddItem are further names under which the native side can pay; both end in
    // giveUserReward.
    void addUserItem(std::string data) { giveUserReward(std::move(data)); }
    void AddItem(std::string data) { giveUserReward(std::move(data)); }
    void ParseReward(std::string data);  // "1_2_100,1_1_5"
    // Takes the item and the count as "3_2": two of item 3 go.
    void reduceUserItems(std::string value);
    void OnGetMailResult(std::string data);
    void OnDelMailResultCallback(std::string data);
    void OnGotRankInfo(std::string data);
    void OnCheckHeartResult(std::string data);
    void onGotInitLog(std::string data);
    void OnGameArchiveResult(std::string res);
    // Does nothing with the result, but its name is bound and so has to exist.
    void OnSendLogResult(std::string) {}
    void SDKDialogShow(std::string s);
    void LoginQHSuccess() { OnChannelLoginResult(true); }
    void LoginAZSuccess() { OnChannelLoginResult(true); }
    // This one also reports failures: any text but "1" is one, while the two above stand for
    // success.
    void LeShiLoginStatus(std::string status) { OnChannelLoginResult(status == "1"); }

    void OnCreate() override;

    const NativeClass& GetSDKJavaClass() const { return mJavaClass; }
    // Passes a call straight on, without looking whether a native class was found.
    template <class... Values>
    void CallMethod(const std::string& method, const Values&... values) const {
        mJavaClass.Call(method, values...);
    }
    static ULanguageInf& getLangugae();
    static void setLanguageInf(std::unique_ptr<ULanguageInf> inf);

    ULogManager logSender;
    int64_t startTime = 0;  // in UTC seconds

    // Static, so listening needs no bridge in the world yet. The listeners are emptied at the
    // world's end.
    static inline Listeners<> OnInit, OnGotPackageListData;
    // Carries the reward as it came: JSON from giveUserReward, but a list such as "1_2_100" from
    // ParseReward.
    static inline Listeners<std::string> OnGotServerRewardData;
    static inline Listeners<bool> OnChannelLoginListener, _onSDKDialogShowEvent;
    // The number is the count of open dialogs, with this change included.
    static inline Listeners<bool, int> _onSDKDialogShowEvent2;
    static inline bool isAlreadyInited = false;
    static inline int _dialogCount = 0;

  private:
    // Throws when the text is no package list; onGotPackageListData catches that.
    void ReadPackageList(const std::string& data);
    // Static, as it writes only to USDKUtils::UServerData, while ReadSwitches also sets startTime.
    static void ReadParams(const nlohmann::json& params);
    void ReadSwitches(const nlohmann::json& params);
    // More than a question: the phone marks the gift as taken, so ask it only once for each
    // answer.
    bool TakeGift(const nlohmann::json& reply) const;
    void SetParamJson();
    void Ask(const char* what, const std::string& method, Answer& kept, Answer callback);
    void AskWithReceiver(const std::string& method, Answer callback);
    void TestOnPC(const std::string& path, const std::string& callback,
                  std::vector<std::pair<std::string, std::string>> extParam = {});
    void OnChannelLoginResult(bool isOk);

    static inline Ref<UTarvik> _instance;
    // Tests as false until initAPI has found the class, and stays so in a GP game.
    NativeClass mJavaClass;
    // Each belongs to one answering method and stays after the answer, until the next request
    // replaces it.
    Answer mOnGotPackageListDataCallback, OnGetMailResultCallback, mDelMailCallback,
        OnGotRankDataCB, initLogFlagCallback, OnCheckHeartResultCallback;
    Result mUpdateNicknameCallback, mGotCDKeyResult, OnGameArchiveCB;
    std::function<void(int)> mMailCountEvent;
    int openCodes = 0;  // asked for, and not answered yet
};
