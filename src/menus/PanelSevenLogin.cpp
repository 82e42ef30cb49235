/*
 * Gives one login gift per calendar day, kept as a count from 0 to 7 and the day of the year of
 * the last claim. Both are static, so IsDue and curRewardDayNum answer without an open panel, and
 * BeginWeek starts the count again once a full week lies behind. Opening keeps clicks locked until
 * the entry animation is over; then a claim reaches BtnReward directly, through a VIP tier or
 * after a video. BtnReward grants, counts and saves before the claim animation unlocks the panel
 * again. SecondHalf must stay in step with GiveGuest, because it states beforehand what doubling
 * would add.
 */
#include "menus/PanelSevenLogin.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/GameDay.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "core/UPlayerUtils.h"
#include "engine/Settings.h"
#include "menus/LoginReward.h"
#include "menus/PanelGetReward.h"
#include "menus/PanelVip.h"
#include "platform/RewardEntry.h"
#include "ui/DoUIAni.h"
#include "ui/float/PanelShowTips.h"

BIND(PanelSevenLogin, PanelBase) {
    FIELDS(saveGetLoginRewardNum, saveGetLoginRewardDay, beGetFirstSevenDay, btnGet, btnVipGet,
           btnVideo, btnBack, loginReward, loginInAni, entry, rewardDatas, coinsForTopLevel);
    CALL(OpenPanel);
    CALL(showSevenLogin);
    CALL(bePanelActive);
    CALL(curRewardDayNum);
}

// Initialising this constant hands the loader and the saver to GameDataSave; its value isn't used
// here.
static const bool isKept =
    GameDataSave::Keep(PanelSevenLogin::getSevelLoginData, PanelSevenLogin::saveSevenLoginData);

namespace {
constexpr int week = 7;
constexpr ItemEnum guest = ItemEnum::钢豆;  // waits at the end of the first week

// Zero or less means that the top is reached, which GiveGuest and SecondHalf turn into coins.
int LevelsToTop(const Role& role) {
    return RoleDataConfig::self->GetRoleMaxLevel(role.roleType, role.roleI) -
           GameDataSave::GetLevel(role.roleType, role.roleI);
}

void Raise(const Role& role) {
    GameDataSave::AddLevel(role.roleType, role.roleI);
    Data::self->UpdateLvRoleHp(role.roleType, role.roleI, false);
}

// Who has the driver already gets levels instead, and at the top coins. Answers what to tell him.
std::string GiveGuest(bool bedouble, bool beVideo, int coinsForTopLevel) {
    const Role role = ItemID::GetRole(ItemID::GetItemID(guest));
    const std::string why = beVideo ? "由于您观看了视频，" : "您拥有会员，";
    // A player without the driver gets him, and doubling adds one level, since the same role can't
    // be given twice.
    if (!GameDataSave::BeHas(guest)) {
        GameDataSave::BuyRole(guest);
        if (!bedouble) return "";
        Raise(role);
        return (beVideo ? why : "您是VIP，") + "角色额外提升一级！";
    }
    // With coinsForTopLevel at 500, a plain claim pays 500 and a doubled one 1000 in a single sum.
    if (LevelsToTop(role) <= 0) {
        const int coins = coinsForTopLevel * (bedouble ? 2 : 1);
        UDataSupport::Instance->AddCoin(coins);
        return (bedouble ? why + "且" : "") + "您的角色已满级，自动转换为" + std::to_string(coins) +
               "金币！";
    }
    Raise(role);
    if (!bedouble) return "由于您已经拥有钢豆，角色自动提升一级！";
    // Asked again after the first raise: with one level left at the start, the second raise is
    // dropped and the text speaks of one level; with two left, both are given.
    const bool isRaisedTwice = LevelsToTop(role) > 0;
    if (isRaisedTwice) Raise(role);
    return why + "且已拥有钢豆，角色自动提升" + (isRaisedTwice ? "两级！" : "一级！");
}
}  // namespace

void PanelSevenLogin::getSevelLoginData() {
    // The clamp matters because the count later serves as an index into rewardDatas. 7 is a valid
    // value and stands for a full week.
    saveGetLoginRewardNum = std::clamp(UPlayerUtils::GetInt("saveGetLoginRewardNum", 0), 0, week);
    saveGetLoginRewardDay = UPlayerUtils::GetInt("saveGetLoginRewardDay", 0);
    beGetFirstSevenDay = Settings::GetText("beGetFirstSevenDay") == "1";
    // Needs the three values loaded first, since it may change them and write them back at once.
    BeginWeek();
}

void PanelSevenLogin::BeginWeek() {
    // On the day of the seventh claim the full week stays as it is; the reset comes with the first
    // call on another day.
    if (saveGetLoginRewardNum < week || saveGetLoginRewardDay == GameDay::OfYear()) return;
    saveGetLoginRewardNum = saveGetLoginRewardDay = 0;
    beGetFirstSevenDay = true;
    saveSevenLoginData();
}

void PanelSevenLogin::saveSevenLoginData() {
    const Settings::Group together;
    UPlayerUtils::Save("saveGetLoginRewardNum", saveGetLoginRewardNum);
    UPlayerUtils::Save("saveGetLoginRewardDay", saveGetLoginRewardDay);
    Settings::SetText("beGetFirstSevenDay", beGetFirstSevenDay ? "1" : "0");
    Settings::Save();
}

// A count of 0 is due whatever day is stored. With 3 gifts, the last on day 120, nothing is due on
// day 120 and the fourth is due on day 121. Days are compared for being different, not for being
// later, so the step from day 365 to day 1 needs no special case.
bool PanelSevenLogin::IsDue() {
    return saveGetLoginRewardNum < week &&
           (saveGetLoginRewardNum == 0 || saveGetLoginRewardDay != GameDay::OfYear());
}

// With 2 gifts taken and the third due this gives 3; after the claim the count is 3 and nothing is
// due, so it remains 3 until the day changes.
int PanelSevenLogin::curRewardDayNum() {
    return std::max(1, saveGetLoginRewardNum + (IsDue() ? 1 : 0));
}

// A game may be left open for days.
void PanelSevenLogin::OpenPanel() {
    BeginWeek();
    Open();
}

bool PanelSevenLogin::showSevenLogin() {
    if (!IsDue()) return false;
    OpenPanel();
    return true;
}

void PanelSevenLogin::OnCreate() {
    self = this;
    AddEventListener({btnGet, btnVipGet, btnVideo, btnBack, loginReward->selectDayTF1});
}

void PanelSevenLogin::OnShow() {
    canClick = beInAniOver = false;
}

// Waits for the entry animation, or goes on at once if there is none. beLoginInAni then keeps the
// rest from running again until OnHide clears it.
void PanelSevenLogin::OnFrame() {
    if (beLoginInAni) return;
    beInAniOver = !entry || entry->BeAniOver();
    if (!beInAniOver) return;
    loginReward->showLogin(saveGetLoginRewardNum);
    loginInAni->ShowBtnAni();
    SetBtnGet();
    canClick = beLoginInAni = true;
}

void PanelSevenLogin::OnHide() {
    loginInAni->Hide();
    canClick = beInAniOver = beLoginInAni = false;
}

void PanelSevenLogin::OnButtonClick(Object& go) {
    if (!canClick) return;
    // Today's gift itself is as good as the button that is there for it.
    if (&go == loginReward->selectDayTF1.Get())
        return OnButtonClick(btnGet->IsActiveSelf() ? *btnGet : *btnVipGet);
    // A click on today's gift plays this once, in the nested call, because the redirect above
    // returns.
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    if (&go == btnBack.Get()) BtnBack();
    if (&go == btnGet.Get()) BtnReward(false, false);
    if (&go == btnVipGet.Get()) BtnVip();
    if (&go == btnVideo.Get()) BtnVedio();
}

void PanelSevenLogin::BtnBack() {
    if (canClick) object.Hide();
}

void PanelSevenLogin::SetBtnGet() {
    btnGet->SetActive(!PanelVip::beBuyVip1 && !PanelVip::beBuyVip2);
}

void PanelSevenLogin::BtnReward(bool bedouble, bool beVideo) {
    if (!IsDue()) {
        if (bedouble) PanelShowTips::Refuse("您已领取，请明日继续！");
        return;
    }
    // Stays false until the claim animation calls back, so a second click can't start another
    // claim.
    canClick = false;
    // The count before it is raised is the index of today's gift: with 2 taken, rewardDatas[2]
    // belongs to the third day.
    const int day = saveGetLoginRewardNum;
    // Index 6 is the seventh day. In the first week it leads to the driver, and rewardDatas[6] is
    // left aside.
    const bool isGuest = day == week - 1 && !beGetFirstSevenDay;
    GameItemData reward{guest, 0};
    std::string tip;
    {
        const Settings::Group together;
        if (isGuest) {
            tip = GiveGuest(bedouble, beVideo, coinsForTopLevel);
        } else {
            // This is a copy, so doubling 50 to 100 doesn't change the list for the following
            // weeks.
            reward = rewardDatas[day];
            if (bedouble) {
                reward.itemNum *= 2;
                tip = beVideo ? "由于您观看了视频，获得了双倍奖励" : "您拥有会员，获得了双倍奖励";
            }
            UDataSupport::Instance->AddItemCount(ItemID::GetItemID(reward.itemEnum),
                                                 reward.itemNum);
        }
        // Count and day move on before SetSaveData and in the same group as the grant, so the gift
        // and the record of it belong together.
        ++saveGetLoginRewardNum;
        saveGetLoginRewardDay = GameDay::OfYear();
        Data::self->SetSaveData();
    }
    loginReward->showLogin(saveGetLoginRewardNum);
    if (!bedouble) loginInAni->ShowClaimed(true);
    // The callback may run when these locals are gone, so it holds copies of the reward, the tip
    // and the flags.
    loginReward->ShowGetReward(
        [=, this] {
            canClick = true;
            PanelGetReward::OpenPanel({reward}, isGuest, tip, bedouble && beVideo);
        },
        day);
}

// Without a tier this opens the shop. Its action merely refreshes the buttons, so the gift still
// has to be claimed with another click.
void PanelSevenLogin::BtnVip() {
    if (PanelVip::beBuyVip1 || PanelVip::beBuyVip2) return BtnReward(true, false);
    const Ref<PanelSevenLogin> panel = *this;
    PanelVip::OpenPanel(VIPShowType::全部, false, [panel] {
        if (panel) panel->SetBtnGet();
    });
}

void PanelSevenLogin::BtnVedio() {
    if (!IsDue()) return PanelShowTips::Refuse("您已领取，请明日继续！");
    const Ref<PanelSevenLogin> panel = *this;
    // Worked out before the video, because a claim in the meantime raises the count and SecondHalf
    // would then describe the next day.
    const std::string second = SecondHalf();
    const auto pay = [panel, second] {
        if (panel && IsDue()) return panel->BtnReward(true, true);
        // The gift itself was taken meanwhile.
        PanelShowTips::Say(RewardEntry::GrantAll(RewardEntry::ReadList(second)));
    };
    ADManager::instance->SetWatchVideo(ADSite::七日登陆双倍领取, pay, second);
}

// Should the game be closed with the video's last picture, the gift itself is still due.
std::string PanelSevenLogin::SecondHalf() const {
    // The count is a valid index only while a gift is due, which BtnVedio checks before it calls
    // this.
    if (saveGetLoginRewardNum < week - 1 || beGetFirstSevenDay)
        return RewardEntry::WriteList({rewardDatas[saveGetLoginRewardNum]});
    const int levels = LevelsToTop(ItemID::GetRole(ItemID::GetItemID(guest)));
    if (levels <= 0) return RewardEntry::WriteList({{ItemEnum::Coin, coinsForTopLevel}});
    // For an owned driver with one level left, the gift itself takes that level and doubling adds
    // nothing. If he is still to be given, the level is free for the doubling.
    const bool isLastLevelDue = levels == 1 && GameDataSave::BeHas(guest);
    const RewardEntry level{RewardEntry::raisesLevel, ItemID::GetItemID(guest), 1};
    return isLastLevelDue ? "" : level.Write();
}
