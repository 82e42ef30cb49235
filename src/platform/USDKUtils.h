// The game's short way to the phone's native side: groups of questions, each of which the bridge,
// the logs or a service answers.
#pragma once

#include "core/ULogData.h"
#include "platform/ServerParams.h"
#include "platform/USDKInstance.h"
#include "platform/UTarvik.h"

// Declared and not included: an alias needs no full type, so whoever uses one of these groups must
// include its header.
class UPay;
class URank;
class UShareModule;

// Made of statics alone, so no object of it is needed. The nested classes serve to group names:
// those that ask the bridge or the store hold no state, while UServerData keeps what the server
// sent.
class USDKUtils {
  public:
    // Groups that are classes of their own: prices, the player's best games, and sharing.
    using UPay = ::UPay;
    using URankManager = URank;
    using UShare = UShareModule;

    using Answer = UTarvik::Answer;
    using Result = UTarvik::Result;

    // Put back to false at the world's end, so a purchase cut short does not count as running in
    // the next one.
    static inline bool isPurchasing = false;
    static inline std::string deviceModel;  // as the phone's system names it; empty on a computer
    // Set by USDKManager::Initialize from the build's symbol. UChannelID below asks the bridge
    // instead, so the two are independent and one does not follow the other.
    static inline UGameChannel curChannel = UGameChannel::默认;

    static void LogOnTestChannel(const std::string& logStr);  // only while it is being developed
    static void ShowTipsOnTestChannel(const std::string& tips);

    class UUser {
      public:
        // Empty without a bridge, as NickName is, so an empty id does not prove that the player
        // has none.
        static std::string UID();
        static std::string NickName();
        static bool IsNicknameMofifed() { return UTarvik::IsNicknameMofifed(); }
        static void UpdateNickName(const std::string& nickName, const std::string& phoneNum,
                                   Result callback);
    };

    // The store that the game came from.
    class UChannelID {
      public:
        // Asked anew at each call and not stored here. Without a bridge it is empty, and then all
        // the tests below are false.
        static std::string Current();
        static bool IsTestChannel() { return Is({"999999"}); }
        static bool IsQihoo() { return Is({"0000843"}); }
        // A store can have several ids, and one match is enough: "0002150" is Baidu as much as
        // "0001214" is.
        static bool IsBaidu() { return Is({"0001214", "0002150", "0000700"}); }
        static bool IsOppo() { return Is({"0002275", "0001142"}); }
        static bool IsCM() { return Is({"1000000"}); }
        static bool IsCMMM() { return Is({"0001582"}); }
        static bool IsCU() { return Is({"2000000"}); }
        static bool IsCT() { return Is({"3000000", "0002160"}); }
        static bool Is4399() { return Is({"0001062"}); }
        static bool IsHuawei() { return Is({"0000699"}); }
        static bool IsVIVO() { return Is({"0002427"}); }
        static bool IsPPS() { return Is({"0002195", "0002196", "0002197", "0002341", "0002343"}); }
        static bool IsAliOS() { return Is({"0002490"}); }
        // Stops at the first test that holds: "1000000" fails IsCT and passes IsCM. When none
        // holds, the channel id has been asked for four times.
        static bool IsOperators() { return IsCT() || IsCM() || IsCMMM() || IsCU(); }

      private:
        static bool Is(std::initializer_list<std::string_view> ids);
    };

    class UCommon {
      public:
        // 0 when there is no bridge.
        static int64_t StartTime();
        // Goes to a static of the bridge's class, so it is asked even when no bridge exists.
        static bool IsHaveInternet() { return UTarvik::IsHaveInternet(); }
        static int TopChargePageId();  // the page that the player is on
        static void OpenKefu();
        static void GetAdPage();
        static void OpenWebPage(const std::string& data, const std::string& linkType);
        static void OpenOnlineChatRoom(int vipLevel);
        static bool ShowActivityPage(bool autoAlertTip);
        static void GameArchive(const std::string& data, Result callback);
        static bool CanShowLottery();
        static bool UseValidateUI(bool isGift = false);
        static void GetCDKeyData(const std::string& cdKey, Result callback);
        static void AskForOldGifts(Result callback);
        static void getPacksData(Answer callback);
        static void GetClipboardContent(Answer callback);
        static void CopyMessageToClipboard(const std::string& message);
        static void getArenaList(Answer callback);
        static void getArenaRival(Answer callback);
        static void submitArenaResult(const std::string& rival_uid, int is_win, int my_srore,
                                      int rival_score, Answer callback);
        static bool isFormGameCenter();
        static void launchGameCenter();
        static void setAllowPrivacy();
        // Takes inf over: the caller has to move its pointer in and no longer owns the object
        // afterwards.
        static void setLanguageInf(std::unique_ptr<ULanguageInf> inf);

        // What the store that sold the game says: texts for its pages, and switches.
        static std::string AboutText();
        static std::string HelpText();
        static bool HaveMoreGame();  // to advertise
        static void StartMoreGame();
        // True when there is no store class to ask, unlike the bridge's questions, which fall back
        // to false.
        static bool IsMusicOpen();
        static void InitOperator();  // of phone carriers
        static void SetMobileNet(bool isOn);
        static bool IsSpecialUser();
        static int MonthlyStatus();

        static int HasGiftToShow(int pageId);
        static void TryShowPushGift(int pageId, const std::function<void(int)>& callback);
    };

    // Whose card is in the phone.
    class UPhoneCard {
      public:
        // The code must equal what the store's class reports, so "ct" would not do.
        static bool IsCTCard() { return Is("CT"); }
        static bool IsCMCard() { return Is("CM"); }
        static bool IsCUCard() { return Is("CU"); }

      private:
        static bool Is(const std::string& carrier);
    };

    class UMail {
      public:
        // Without a bridge the listener is not kept for later, so set it once the bridge exists.
        static void SetMailCountListener(std::function<void(int)> listener);
        static void ShowMailDialog(const std::string& linkType);
        static void getMailList(Answer callback);
        static void delMailList(const List<std::string>& ids, Answer callback);
    };

    class UListeners {
      public:
        // Called at once when the start-up is over already.
        static void AddOnInit(std::function<void()> listener);
        // These return auto& so that the caller joins the bridge class's own event; with plain
        // auto a listener would be added to a copy. The events are statics, so joining them needs
        // no bridge.
        static auto& OnGotPackageListData() { return UTarvik::OnGotPackageListData; }
        static auto& OnGotServerRewardData() { return UTarvik::OnGotServerRewardData; }
        static auto& OnChannelLoginListener() { return UTarvik::OnChannelLoginListener; }
        static auto& OnSDKDialogShowEvent() { return UTarvik::_onSDKDialogShowEvent; }
        static auto& OnSDKDialogShowEvent2() { return UTarvik::_onSDKDialogShowEvent2; }
    };

    // The methods hand their values to ULogManager in the same order and add nothing. When a
    // parameter changes there, it has to change here and in the call of Send as well.
    class ULogSender {
      public:
        static void sendConsumeLogWithoutUseUPay(int count, int itemId, const ULogData& record);
        static void SendStartGameLog();
        static void SendGameOverLog(bool isWin, int revieveCount, float distance, float score,
                                    int gameTimeSeconds, int coinCollection);
        static void SendPageLog(bool isPage, const std::string& from, const std::string& to,
                                const std::string& mark);
        static void send307ConsumeLog(int costType, int costForItem, int costCount, int costItemId,
                                      int countAfterCost, int levelAfterCost, int pageId);
        static void send307PlayLog(int result, int costItemId, int itemCostCount, int modeName,
                                   int diamondNumRemain, const std::string& roleIds,
                                   int playerLevel, int gameTimeSeconds);
        static void send307ProductLog(int type, const std::string& items, const std::string& param1,
                                      const std::string& param2);
    };

    // Switches and numbers that the server sent for this build.
    class UServerData {
      public:
        // Off until something sets them, and off again after a world's end, so false can also mean
        // that the server's values have not come yet.
        static inline bool isNeedCurrencyConfirm = false, isOpenChannelIcon = false;
        static inline std::string serverControlData;
        // Left out of the fields that are bound for this record, unlike the three above; its
        // values are cleared with them at the world's end.
        static inline ServerParams serverDynamicData;

        // The last letter of these four names gives the type that is read: bool, int, float or
        // string. def is passed on with the key, and ServerParams decides between it and a value
        // of its own.
        static bool GetServerParamB(const std::string& key, bool def) {
            return serverDynamicData.GetB(key, def);
        }
        static int GetServerParamI(const std::string& key, int def) {
            return serverDynamicData.GetI(key, def);
        }
        static float GetServerParamF(const std::string& key, float def) {
            return serverDynamicData.GetF(key, def);
        }
        static std::string GetServerParamS(const std::string& key, const std::string& def) {
            return serverDynamicData.GetS(key, def);
        }
    };
};
