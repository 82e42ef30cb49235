/*
 * Offers videos by purpose, shows them through Push and pays for those that were watched.
 * SetControlWatchVideo and SetWatchVideo both lead to Play, which stores what is due before the
 * video starts; Pay clears that record and grants the reward in one group of settings. A record
 * left by the last run goes through PayUnpaidVideo, which has to come before FollowDays, since a
 * new day sets the counts back to 0. Videos and interstitial ads share one count of shown ads,
 * which decides when the sound returns.
 */
#include "ads/ADManager.h"

#include "ads/IPlat.h"
#include "ads/Push.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/GameDay.h"
#include "core/Notices.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "core/UPlayerUtils.h"
#include "engine/Http.h"
#include "engine/Settings.h"
#include "platform/InitSet.h"
#include "platform/NativeSide.h"
#include "platform/RewardEntry.h"
#include "platform/USDKUtils.h"

BIND_ENUM(WatchVideoType, 免费获得30钻石, 钻石不足, 金币不足, 修复提示, 免费复活, 商店免费金币,
          商店免费钻石, 胜利结算双倍领取, 伙伴属性加倍, 载具购买, 修复免费金币, 犀犀王的礼物,
          犀犀王的大红包, 点亮角色, 免费寻宝)
BIND_RECORD(ADManager::WatchVideoConfig) {
    FIELDS(watchType, MaxShowTimes, saveShowTimes, rewardItemData);
}
BIND(ADManager, Component) {
    FIELDS(watchVideoConfig, AdSiteInfo, saveNowDay, beMemberPropertyDouble, gameReliveTimeInLevel,
           shownAds);
    CALL(Watch);
    CALL(OpenScreenAdvertisement);
    CALL(CheckHasWatchVideo);
    CALL(RestartData);
}

Ref<ADManager> ADManager::instance;

// What the last run still owes counts on its own day.
static const bool beginsTheDay = GameDataSave::OnRead([] {
    if (!ADManager::instance) return;
    ADManager::instance->PayUnpaidVideo();
    ADManager::instance->FollowDays();
});

namespace {
constexpr const char* dayKey = "AD_SaveNowDay";
constexpr const char* doublePropertyKey = "AD_SaveDoubleProperty";
constexpr const char* giftKey = "AD_bePushGiftYSQ";
// Of the video that is being watched: its row, and what else it brings.
constexpr const char *underWayKey = "AD_WatchingRow", *owedKey = "AD_WatchingOwed";
constexpr int noRow = -1;
constexpr const char* failure = "观看失败，请稍后重试！";

constexpr std::pair<RoleType, int> rosters[] = {{RoleType::T_Sheep, Data::MaxPlayer},
                                                {RoleType::T_Car, Data::MaxCar},
                                                {RoleType::T_Pet, Data::MaxRabbit}};

// The row's index is part of the key, so rows moved in watchVideoConfig would take over each
// other's stored counts. New purposes are best added at the end.
std::string TimesKey(int row) {
    return "AD_SaveWatchTimes_" + std::to_string(row);
}
std::string DoubleKey(int level) {
    return "SaveLevelPassDouble_" + std::to_string(level);
}
// The type's bound name is part of the key: under another name the counts stored so far would no
// longer be found.
std::string UpgradeKey(RoleType roleType, int roleI) {
    return "ADManager_" + binding::EnumName(typeid(RoleType), static_cast<int>(roleType)) + "_" +
           std::to_string(roleI);
}
}  // namespace

void ADManager::OnCreate() {
    instance = *this;
    object.KeepAcrossScenes();
    saveNowDay = UPlayerUtils::GetInt(dayKey, 0);
    beMemberPropertyDouble = UPlayerUtils::GetInt(doublePropertyKey, 0) != 0;
    // The stored counts replace whatever the configuration holds; a row without a stored one
    // begins at 0.
    for (int row = 0; row < watchVideoConfig.Count(); ++row)
        watchVideoConfig[row].saveShowTimes = UPlayerUtils::GetInt(TimesKey(row), 0);
}

void ADManager::FollowDays() {
    // The loop in BeginDays never ends by itself, so a second call has to stop the first one or
    // two would run side by side.
    days.Stop();
    days = Run(BeginDays());
}

// A game may be left open over night, on any screen.
Sequence ADManager::BeginDays() {
    while (true) {
        BeginDay();
        co_await RealSeconds(1);
    }
}

void ADManager::BeginDay() {
    const int today = GameDay::OfYear();
    // Tests for a different day, not a later one, so the turn from the last day of a year to the
    // first counts too, and so does a clock that is set back.
    if (saveNowDay == today) return;
    // The new day and the emptied counts belong together: a day stored without them would keep
    // yesterday's counts until tomorrow.
    const Settings::Group together;
    SetBePushGiftYSQ(true);
    saveNowDay = today;
    UPlayerUtils::Save(dayKey, today);
    for (int row = 0; row < watchVideoConfig.Count(); ++row) SetShowTimes(row, 0);
    beMemberPropertyDouble = false;
    UPlayerUtils::Save(doublePropertyKey, 0);
    for (const auto& [roleType, count] : rosters)
        for (int roleI = 0; roleI < count; ++roleI)
            UPlayerUtils::Save(UpgradeKey(roleType, roleI), 0);
}

void ADManager::RestartData() {
    const Settings::Group together;
    // With day 0 stored, the next BeginDay takes a day with another number for a new one, and then
    // also resets the free upgrades and the gift, which are not touched here.
    saveNowDay = 0;
    UPlayerUtils::Save(dayKey, 0);
    for (int row = 0; row < watchVideoConfig.Count(); ++row) SetShowTimes(row, 0);
    beMemberPropertyDouble = false;
    UPlayerUtils::Save(doublePropertyKey, 0);
    for (int level = 0; level < Data::self->ChapterMaxNum; ++level)
        UPlayerUtils::Save(DoubleKey(level), 0);
}

// Where two rows share a purpose the first one is found, and its limit and count are the ones that
// apply.
int ADManager::FindRow(WatchVideoType type) const {
    for (int row = 0; row < watchVideoConfig.Count(); ++row)
        if (watchVideoConfig[row].watchType == type) return row;
    return -1;
}

void ADManager::SetShowTimes(int row, int times) {
    watchVideoConfig[row].saveShowTimes = times;
    UPlayerUtils::Save(TimesKey(row), times);
}

bool ADManager::CheckHasADByServer(ADSite site) const {
    const int position = static_cast<int>(site);
    // On this channel the list alone decides and Push is not asked.
    if (USDKUtils::UChannelID::Current() == "9999999")
        return std::find(AdSiteInfo.begin(), AdSiteInfo.end(), position) != AdSiteInfo.end();
    return Push::hasAdType(PushType::Video) && Push::checkCanDisplayVideoEnter(position);
}

bool ADManager::CheckHasWatchVideo(WatchVideoType type) const {
    const int row = FindRow(type);
    if (row < 0) return false;
    const WatchVideoConfig& config = watchVideoConfig[row];
    // The test for -1 has to stand by itself, as no count is below -1. With a limit of 5, counts
    // of 0 to 4 allow another video and 5 does not.
    return config.MaxShowTimes == -1 || config.saveShowTimes < config.MaxShowTimes;
}

int ADManager::GetWatchVideoShowTime(WatchVideoType type, bool beMax) const {
    const int row = FindRow(type);
    if (row < 0) return 0;
    return beMax ? watchVideoConfig[row].MaxShowTimes : watchVideoConfig[row].saveShowTimes;
}

// Gathers the rewards of all rows with this purpose, not just of the one that FindRow gives. In
// the test mode amounts are tenfold: 30 become 300.
List<GameItemData> ADManager::GetWatctVideoRewards(WatchVideoType type) const {
    List<GameItemData> rewards;
    const int times = InitSet::self && InitSet::self->beTestADReward ? 10 : 1;
    for (const WatchVideoConfig& config : watchVideoConfig)
        if (config.watchType == type)
            for (const GameItemData& reward : config.rewardItemData)
                rewards.Add({reward.itemEnum, reward.itemNum * times});
    return rewards;
}

void ADManager::Watch(WatchVideoType type) {
    SetControlWatchVideo(type, ADSite::免费30钻石, false, nullptr, true);
}

// An unknown purpose ends silently and a used-up one with a notice; in both cases successBack is
// not called. Otherwise it runs after PayVideo, inside the group that Pay opens, so what it saves
// is stored along with the reward.
void ADManager::SetControlWatchVideo(WatchVideoType type, ADSite site, bool rewardTip,
                                     Action successBack, bool rewardTitle,
                                     const std::string& owed) {
    const int row = FindRow(type);
    if (row < 0) return;
    if (!CheckHasWatchVideo(type)) {
        Notices::refuse("目前观看视频次数已达上限，再换个地方试试看吧~");
        return;
    }
    Play(site, row, owed, [this, row, rewardTip, rewardTitle, successBack] {
        PayVideo(row, rewardTip, rewardTitle);
        if (successBack) successBack();
    });
}

// Grants the row's rewards and announces them in one way at most: rewardTip opens the reward
// screen and takes precedence over the short message of rewardTitle.
void ADManager::PayVideo(int row, bool rewardTip, bool rewardTitle) {
    const Settings::Group together;
    const List<GameItemData> rewards = GetWatctVideoRewards(watchVideoConfig[row].watchType);
    std::string text = "您观看了视频，获得";
    for (int i = 0; i < rewards.Count(); ++i) {
        const int item = static_cast<int>(rewards[i].itemEnum);
        // Item 0 is neither granted nor named in the message.
        if (item == 0) continue;
        UDataSupport::Instance->AddItemCount(item, rewards[i].itemNum);
        text += std::to_string(rewards[i].itemNum) + UDataSupport::Instance->GetItemName(item);
        if (i < rewards.Count() - 1) text += ",";
    }
    if (rewardTip)
        Notices::showReward(rewards, false, "您观看了视频，获得大量奖励！", true);
    else if (rewardTitle && !rewards.IsEmpty())
        Notices::say(text + "！");
    // Counted on payment, not at the start, so a video that was broken off does not use up one of
    // the day's.
    SetShowTimes(row, watchVideoConfig[row].saveShowTimes + 1);
}

void ADManager::SetUnderWay(int row, const std::string& owed) {
    const Settings::Group together;
    // Stored one higher, so that a missing entry, read as 0, means no row: row 3 is stored as 4,
    // and noRow as 0.
    UPlayerUtils::Save(underWayKey, row + 1);
    UPlayerUtils::Save(owedKey, owed);
}

// All of it or nothing, should the program end here.
void ADManager::Pay(const Action& callBack) {
    const Settings::Group together;
    // The record goes before the reward is granted, but in the same group, so a reward can't be
    // stored while its record stays and pays again.
    SetUnderWay(noRow, "");
    if (callBack) callBack();
}

// The program ended after the last frame of a video, before the game heard of it.
void ADManager::PayUnpaidVideo() {
    const int row = UPlayerUtils::GetInt(underWayKey, 0) - 1;
    const std::string owed = UPlayerUtils::GetString(owedKey, "");
    // Either part alone is enough to go on: SetWatchVideo stores no row, and a video of a row may
    // owe nothing else.
    if (row < 0 && owed.empty()) return;
    Pay([&] {
        // Pay has cleared the record by now, so a video that the platform does not confirm pays
        // nothing and is not asked about again.
        if (!PlatManager::TakeUnheardVideo()) return;
        // The row comes from an earlier run, and the configuration may have fewer rows now.
        if (row >= 0 && row < watchVideoConfig.Count()) PayVideo(row, false, true);
        Notices::say(RewardEntry::GrantAll(RewardEntry::ReadList(owed)));
    });
}

void ADManager::SetWatchVideo(ADSite showSite, Action callBack, const std::string& owed) {
    // Without a row no purpose is counted and no limit is checked; the callback alone grants the
    // reward.
    Play(showSite, noRow, owed, std::move(callBack));
}

void ADManager::Play(ADSite site, int row, const std::string& owed, Action callBack) {
    // Two at once would both pay what is due only once.
    if (isVideoAwaited) return Notices::refuse(failure);
    // Stored only when the phone has forgotten the last one: that must not pay again.
    const Settings::Group together;
    // Has to be stored before the video is shown, as the program may be closed at any moment while
    // it runs.
    SetUnderWay(row, owed);
    if (!NativeSide::isAndroid) {
        // Elsewhere no video is shown: the reward is paid at once, before Play returns.
        Pay(callBack);
    } else {
        isVideoAwaited = true;
        Mute("视频关闭音效");
        Push::ShowAdAndVideo(static_cast<int>(site), [this, callBack](bool, PushType type,
                                                                      AdPlayResultCode code, int) {
            // Set back before the callback runs, so that the callback itself may begin another
            // video.
            isVideoAwaited = false;
            Unmute("视频开启音效");
            Log::Info("广告结束     " +
                      binding::EnumName(typeid(AdPlayResultCode), static_cast<int>(code)));
            // An end that is reported for PushType::AD only restores the sound; it neither pays
            // nor gives a notice.
            if (type != PushType::AD) OnVideoEnd(code, callBack);
        });
    }
    Log::Info("showDomobVideo");
}

void ADManager::OnVideoEnd(AdPlayResultCode code, const Action& callBack) {
    // Nothing is due after a video that failed or was skipped, and the next start must not find a
    // record of it. On success Pay clears the record itself.
    if (code != AdPlayResultCode::成功) SetUnderWay(noRow, "");
    switch (code) {
        case AdPlayResultCode::成功:
            Pay(callBack);
            break;
        case AdPlayResultCode::VIP跳过:
        // These two end without a notice and without a reward.
        case AdPlayResultCode::CD:
            break;
        case AdPlayResultCode::上限:
            Notices::refuse("今天的视频已经看完了哦，请明天再试！");
            break;
        case AdPlayResultCode::跳过:
            Notices::refuse("视频还没有观看完成!");
            break;
        default:
            Notices::refuse(failure);
    }
}

void ADManager::OpenScreenAdvertisement(int pos) {
    Log::Passing("插屏广告" + std::to_string(pos));
    Mute("OpenScreenAdvertisement    关闭音效");
    // Brings no reward, so it leaves the record of a video and isVideoAwaited alone and shares
    // only the silence.
    Push::ShowAdAndVideo(pos, [this](bool, PushType, AdPlayResultCode, int) {
        Unmute("OpenScreenAdvertisement  开启音效");
    });
}

// The sounds have come back with the program's window.
void ADManager::OnProgramFocus(bool) {
    if (shownAds > 0) SoundEffectMgr::self->SetAllSoundVolume(0);
}

// One that is refused while another one plays must not bring the sound back.
void ADManager::Mute(const std::string& message) {
    // The count goes up first, even when the sound is switched off, because Unmute always takes
    // one away. With two ads it runs 1, 2, 1, 0, and the sound changes only at the first and the
    // last step.
    if (++shownAds > 1 || !SoundEffectMgr::beAllSoundPlay()) return;
    SoundEffectMgr::self->SetAllSoundVolume(0);
    Log::Passing(message);
}
void ADManager::Unmute(const std::string& message) {
    // Behind other windows the game stays silent until it returns.
    if (--shownAds > 0 || !SoundEffectMgr::beAllSoundPlay() || !SoundEffectMgr::beFocus) return;
    SoundEffectMgr::self->SetAllSoundVolume(1);
    Log::Passing(message);
}

bool ADManager::CheckGameSuccessDouble(int level) const {
    return UPlayerUtils::GetInt(DoubleKey(level), 0) == 0;
}
void ADManager::SetGameSuccessDouble(int level) {
    UPlayerUtils::Save(DoubleKey(level), 1);
}

int ADManager::CheckRoleCanFreeUpgrade(RoleType roleType, int roleI) const {
    return UPlayerUtils::GetInt(UpgradeKey(roleType, roleI), 0);
}
void ADManager::SetRoleFreeUpgrade(RoleType roleType, int roleI) {
    UPlayerUtils::Save(UpgradeKey(roleType, roleI), CheckRoleCanFreeUpgrade(roleType, roleI) + 1);
}

bool ADManager::bePushGiftYSQ() const {
    // Without a stored value the gift may be shown, so a new player need not wait for a new day.
    return UPlayerUtils::GetInt(giftKey, 1) == 1;
}
void ADManager::SetBePushGiftYSQ(bool mayShow) {
    UPlayerUtils::Save(giftKey, mayShow ? 1 : 0);
}

void ADManager::GetGamePromotionData(int posId, const ShowGame& showAction) {
    // The callback is copied, as the answer may come after this call has returned. Of several
    // games only the first is shown.
    Push::GetGamePromotionData(true, posId, [=](const std::vector<GameShowData>& games) {
        if (games.empty())
            showAction(nullptr, "");
        else
            ShowPromotedGame(posId, games[0], showAction);
    });
}

void ADManager::ShowPromotedGame(int posId, const GameShowData& game, const ShowGame& showAction) {
    // 1,048,576 bytes, the limit given to the download of the icon.
    constexpr size_t mostBytes = 1 << 20;
    Log::Info("下载icon地址" + game.icon);
    const auto show = [=](const HttpReply& icon) {
        if (icon.IsOk()) Log::Info("下载icon成功，展示icon");
        // The pointer leads to the copy of the game that this lambda holds, so showAction must not
        // keep it beyond its call. A failed download still shows the game, with an empty icon.
        showAction(&game, icon.IsOk() ? icon.body : "");
        Push::SendGamePromotionLog(posId, game.id);
    };
    Http::Get(game.icon, show, mostBytes);
}

void ADManager::ClickGamePromotionAD(const GameShowData& data, int id) {
    // A game without a click handler ignores the click.
    if (data.clickEvt) data.clickEvt(id);
}
