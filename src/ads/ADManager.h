// The game's one way to advertisements: counts the videos of a day for each purpose, grants what
// they bring, and keeps the game silent while an ad is shown. It asks Push, never a network.
#pragma once

#include "ads/PushResults.h"
#include "ads/WatchVideo.h"
#include "core/Prices.h"
#include "engine/Component.h"

enum class RoleType;

class ADManager : public Component {
  public:
    using Action = std::function<void()>;
    struct WatchVideoConfig {
        WatchVideoType watchType = WatchVideoType::免费获得30钻石;
        int MaxShowTimes = 0;  // a day; -1: no limit
        int saveShowTimes = 0;
        List<GameItemData> rewardItemData;
    };

    static Ref<ADManager> instance;

    // Offers of videos.
    bool CheckHasADByServer(ADSite site) const;
    bool CheckHasWatchVideo(WatchVideoType type) const;  // today
    int GetWatchVideoShowTime(WatchVideoType type, bool beMax) const;
    List<GameItemData> GetWatctVideoRewards(WatchVideoType type) const;
    static bool GetADType(PushType) { return true; }

    // A video that counts and pays what its purpose brings, shown in a screen or as a short
    // message.
    void SetControlWatchVideo(WatchVideoType type, ADSite site, bool rewardTip, Action successBack,
                              bool rewardTitle, const std::string& owed = "");
    // The same for buttons and scripts.
    void Watch(WatchVideoType type);
    // A video whose reward is the caller's own business. What the callback will grant is named in
    // `owed`, as a RewardEntry's list, such as "1_2_300,2_20_1": the next start pays it should the
    // game be closed first.
    void SetWatchVideo(ADSite showSite, Action callBack, const std::string& owed = "");
    // For the video whose end the game could not hear, because it was closed.
    void PayUnpaidVideo();
    void FollowDays();  // from now on the counts begin anew with each one
    void OpenScreenAdvertisement(int pos);

    bool CheckGameSuccessDouble(int level) const;  // its reward was not doubled yet
    void SetGameSuccessDouble(int level);
    int CheckRoleCanFreeUpgrade(RoleType roleType, int roleI) const;  // free ones taken today
    void SetRoleFreeUpgrade(RoleType roleType, int roleI);
    bool bePushGiftYSQ() const;  // the red packet may pop up today
    void SetBePushGiftYSQ(bool mayShow);
    void RestartData();

    // Another game that is promoted, and its icon's file; nothing when there is none, and no icon
    // when it can't be had.
    using ShowGame = std::function<void(const GameShowData* game, const std::string& icon)>;
    static void GetGamePromotionData(int posId, const ShowGame& showAction);
    static void ShowPromotedGame(int posId, const GameShowData& game, const ShowGame& showAction);
    static void ClickGamePromotionAD(const GameShowData& data, int id);

    void OnCreate() override;
    void OnProgramFocus(bool hasFocus) override;

    List<WatchVideoConfig> watchVideoConfig;
    List<int> AdSiteInfo;  // sites that count as served on the test channel
    int saveNowDay = 0;    // of the year, when the counts began anew
    bool beMemberPropertyDouble = false;
    int gameReliveTimeInLevel = 0;  // revivals by video
    int shownAds = 0;               // whose end is awaited: the game is silent

  private:
    Sequence BeginDays();
    void BeginDay();                         // unless it has begun
    int FindRow(WatchVideoType type) const;  // -1: none
    void SetShowTimes(int row, int times);
    void PayVideo(int row, bool rewardTip, bool rewardTitle);
    void Play(ADSite site, int row, const std::string& owed, Action callBack);
    static void SetUnderWay(int row, const std::string& owed);
    static void Pay(const Action& callBack);
    void OnVideoEnd(AdPlayResultCode code, const Action& callBack);
    void Mute(const std::string& message);
    void Unmute(const std::string& message);

    Running days;
    bool isVideoAwaited = false;  // its end: until then no other one begins
};
