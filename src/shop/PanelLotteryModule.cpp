/*
 * Runs the wheel from the price to the prize. StartLottery checks the daily limit and takes the
 * payment; DealStartLotteryLogic then draws the row, notes the prize as owed and sets `mState`
 * going. From there OnFrame turns the wheel and Accelerate moves it from state to state, until it
 * reaches the drawn angle and RotateEnd pays. The prize is settled before the first movement, so
 * the turning only shows it. A note left by an unfinished turn is paid by PayLostPrize.
 */
#include "shop/PanelLotteryModule.h"

#include "core/GameDataSave.h"
#include "core/GameDay.h"
#include "core/ItemID.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "core/UPlayerUtils.h"
#include "engine/Random.h"
#include "engine/Settings.h"
#include "engine/animation/Animator.h"
#include "platform/InitSet.h"
#include "platform/RewardEntry.h"
#include "platform/TarvikManager.h"
#include "shop/PanelLotteryGet.h"
#include "shop/PanelLuckyGaiLv.h"
#include "shop/PanelTicketTips.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "ui/PlaysOnce.h"
#include "ui/float/PanelShowTips.h"

BIND_RECORD(LotteryModuleNeedItem) {
    FIELDS(itemType, needNum, needTime);
}
BIND_RECORD(LotteryModuleRewardItem) {
    FIELDS(itemType, getNum, getRate, getRate_I5, getRate_I6);
}
BIND_ENUM(PanelLotteryModule::RotateState, None, Reset, Accelerate, UniformSpeed, SlowDown,
          ReductionSpeed, Adjust, End)
BIND(PanelLotteryModule, PanelBase) {
    FIELDS(mRotateObj, costBtnTF, lotteryStartAni, lotteryOpenAudioClip, lotteryLoopAudioClip,
           lotteryEndAudioClip, lotteryGetAudioClip, limitNum, rewardShown, needShown);
    FIELDS(accelerateUpSpeed, accelerateDownSpeed, maxRotateSpeed, minRotateSpeed, keepSpeedTM,
           mState, mRewardIndex);
    CALL(bePanelActive);
    CALL(OpenPanel);
    CALL(SetPaymentFailLottery);
    fields.AddCall<&PanelLotteryModule::StartLottery>("BtnStart");
    fields.AddCall<&PanelLotteryModule::BtnGaiLv>("BtnGaiLvTip");
}

namespace {
// Six of them fill the circle, one for each row from 0 to 5.
constexpr int wedge = 60;                         // degrees
// CalcReward returns these without looking at the list, so `rewardShown` needs at least six rows.
constexpr int firstPrize = 4, consolation = 5;    // rows
constexpr const char* owedKey = "Lottery_Prize";  // what the turning wheel will bring

// Made to be compared for equality, not to be sorted: month and day have no leading zeros.
std::string Today() {
    const DateTime now = GameDay::Today();
    return std::to_string(now.year) + "-" + std::to_string(now.month) + "-" +
           std::to_string(now.day);
}
}  // namespace

// Set up before the program's main part runs, so that a lost prize is paid when the saved data is
// read, without the wheel being opened.
static const bool paysLostPrize = GameDataSave::OnRead(PanelLotteryModule::PayLostPrize);

void PanelLotteryModule::PayLostPrize() {
    const std::string owed = UPlayerUtils::GetString(owedKey, "");
    // While the wheel turns, the note belongs to RotateEnd; paying it here as well would give the
    // prize twice.
    if (owed.empty() || (self && self->mState != RotateState::None)) return;
    // Clearing the note and paying belong together: with just one of them stored, the prize would
    // be lost or paid again.
    const Settings::Group together;
    UPlayerUtils::Save(owedKey, std::string());
    PanelShowTips::Say(RewardEntry::GrantAll(RewardEntry::ReadList(owed)));
}

void PanelLotteryModule::SetPaymentFailLottery() {
    const bool isOffered =
        TarvikManager::GetInstance().RandomControl && !InitSet::self->BeDisappearLottery;
    // About half of the calls open the wheel, and none does while it is already open.
    if (isOffered && Random::game.Below(1, 100) < 50 && !bePanelActive()) OpenPanel();
}

void PanelLotteryModule::OnCreate() {
    Panel::OnCreate();
    curDataTime = Settings::GetText("curDataTime_Lottery", "0");
    getHasLotteryNum = Settings::GetInt("getHasLotteryNum");
    allGetLotteryNumSum = Settings::GetInt("allGetLotteryNumSum");
    beHasGetFirstLottery = Settings::GetInt("beHasGetFirstLottery") != 0;
}

void PanelLotteryModule::OnShow() {
    // Comes before RefreshLotteryNeed, because a new day sets the count of turns to 0 and the
    // price depends on it.
    beFirstLottery = CheckBeFirstLotteryInDay();
    RefreshLotteryNeed();
    // Keeps the buttons blocked until OnFrame sees that the entrance has played.
    bePlayeEnterAni = true;
    PlayAni("Enter");
    SoundEffectMgr::self->SetPlayEffectAC(lotteryOpenAudioClip);
    mRotateObj->SetLocalRotation({});
    lotteryLimitNum.ShowOn(limitNum);
}

// The prize has been seen by who leaves so soon: it must not lie over the next screen.
void PanelLotteryModule::OnHide() {
    if (PanelLotteryGet::bePanelActive()) PanelLotteryGet::self->object.Hide();
}

bool PanelLotteryModule::CheckBeFirstLotteryInDay() {
    // The stored day changes when a turn starts, not here. Who opens the wheel and leaves without
    // turning it still has the first turn of the day.
    if (curDataTime == Today()) return false;
    if (getHasLotteryNum != 0) {
        getHasLotteryNum = 0;
        Settings::SetInt("getHasLotteryNum", 0);
        Settings::Save();
    }
    return true;
}

void PanelLotteryModule::RefreshLotteryNeed() {
    const int last = needShown.Count() - 1;
    lotteryNeedIndex = 0;
    // Finds the first row whose `needTime` is above the turns already made. If the first row has
    // 1, it holds for the first turn and the second row takes over after it. The last row holds
    // for all later turns, whatever its `needTime`. The list must not be empty.
    while (lotteryNeedIndex < last && needShown[lotteryNeedIndex].needTime <= getHasLotteryNum)
        ++lotteryNeedIndex;
    const LotteryModuleNeedItem& need = needShown[lotteryNeedIndex];
    if (need.needNum == 0)
        costBtnTF->SetShowCostBtnTX("本次免费");
    else
        costBtnTF->SetShowCost(need.itemType, need.needNum);
}

void PanelLotteryModule::PlayAni(const char* state) {
    // RotateEnd switches the animator off, so it has to be on again before it can play.
    lotteryStartAni->SetOn(true);
    lotteryStartAni->Play(state);
}

void PanelLotteryModule::BtnBack() {
    if (!IsBusy()) object.Hide();
}
void PanelLotteryModule::BtnGaiLv() {
    if (!IsBusy()) PanelLuckyGaiLv::OpenPanel(PanelLuckyGaiLv::wheel);
}

void PanelLotteryModule::StartLottery() {
    if (IsBusy()) return;
    if (lotteryLimitNum.IsReached()) return PanelShowTips::Refuse(lotteryLimitNum.Words());
    const LotteryModuleNeedItem& need = needShown[lotteryNeedIndex];
    if (need.needNum == 0) return DealStartLotteryLogic();
    const CostDatas price{need.itemType, need.needNum, ItemEnum::幸运大转盘, 1};
    const auto start = [this] { DealStartLotteryLogic(); };
    // When the player cannot pay, the ticket panel gets an action that tries the same payment
    // again and starts the turn from there.
    if (!Till::Spend(price, start))
        PanelTicketTips::OpenPanel(ItemID::GetItemID(need.itemType), need.needNum,
                                   [=] { Till::Spend(price, start); });
}

void PanelLotteryModule::DealStartLotteryLogic() {
    const Settings::Group together;
    lotteryLimitNum.Add();
    lotteryLimitNum.ShowOn(limitNum);
    // Drawn before the counts go up below: CalcReward expects the number of turns made before this
    // one.
    mRewardIndex = CalcReward();
    // Up to 20 degrees to either side of the middle keep the stop inside its wedge. Row 4 has its
    // middle at 240, so the angle lies between 220 and 260, and the wedge reaches from 210 to 270.
    rotateAngle = static_cast<float>(
        Random::game.Below(wedge * mRewardIndex - 20, wedge * mRewardIndex + 20));
    const LotteryModuleRewardItem& prize = rewardShown[mRewardIndex];
    // Names the same item and number that RotateEnd adds, since either of them may be the one to
    // pay.
    UPlayerUtils::Save(
        owedKey, RewardEntry{RewardEntry::addsItem, ItemID::GetItemID(prize.itemType), prize.getNum}
                     .Write());
    // From here on the day counts as begun, and opening the wheel again today does not reset the
    // count.
    if (std::exchange(beFirstLottery, false)) {
        curDataTime = Today();
        Settings::SetText("curDataTime_Lottery", curDataTime);
    }
    Settings::SetInt("getHasLotteryNum", ++getHasLotteryNum);
    Settings::SetInt("allGetLotteryNumSum", ++allGetLotteryNumSum);
    Settings::Save();
    loopIndex = 0;
    mState = RotateState::Reset;
    PlayAni("StartLottery");
}

int PanelLotteryModule::CalcReward() {
    const int chance = Random::game.Below(1, 100);
    // The first turn ever brings a fixed prize, whatever the chance.
    if (!beHasGetFirstLottery) {
        beHasGetFirstLottery = true;
        Settings::SetInt("beHasGetFirstLottery", 1);
        Settings::Save();
        return firstPrize;
    }
    // With the first turn fixed, the second and third draw by `getRate`, the fourth to sixth by
    // `getRate_I5` and later ones by `getRate_I6`.
    const auto rate = allGetLotteryNumSum < 3   ? &LotteryModuleRewardItem::getRate
                      : allGetLotteryNumSum < 6 ? &LotteryModuleRewardItem::getRate_I5
                                                : &LotteryModuleRewardItem::getRate_I6;
    // Adds the rates up until the sum passes the chance. With rates of 0, 10 and 30 the sums are
    // 0, 10 and 40, so a chance of 25 falls on row 2. A row whose `getRate` is 0 is passed over
    // even if its later rate is not, and its share goes to the next row that can be won.
    int sum = 0;
    for (int row = 0; row < rewardShown.Count(); ++row) {
        sum += rewardShown[row].*rate;
        // The first row is only there to be seen.
        if (chance < sum && rewardShown[row].getRate != 0) return row == 0 ? consolation : row;
    }
    // Reached when the rates add up to too little for the chance.
    return consolation;
}

void PanelLotteryModule::OnFrame() {
    if (bePlayeEnterAni && lotteryStartAni->State().IsName("Enter") && HasPlayed(lotteryStartAni))
        bePlayeEnterAni = false;
    if (mState == RotateState::None) return;
    const float angle = mRotateObj->LocalEulerAngles().z;
    // An angle of 130 lies in wedge 2; the sound plays when this number changes.
    const int passing = static_cast<int>(angle) / wedge;
    if (std::exchange(loopIndex, passing) != passing)
        SoundEffectMgr::self->SetPlayEffectAC(lotteryLoopAudioClip);
    // It also turns while the game pauses.
    Accelerate(Clock::unscaledDeltaTime);
    // The angle falls as the wheel turns, so a drawn 240 is reached at 120, and the wheel stops
    // between 115 and 125. One frame at the lowest speed should move it by less than these 10
    // degrees, or it can step over them and go round again. Row 0 is not drawn, so with six rows
    // the goal lies between 40 and 320 and the difference needs no care at the step from 0 to 360.
    if (mState == RotateState::Adjust && std::abs(angle - (360 - rotateAngle)) < 5)
        return RotateEnd();
    mRotateObj->SetLocalEulerAngles({0, 0, angle - _rotateSpeed * Clock::unscaledDeltaTime});
}

void PanelLotteryModule::Accelerate(float seconds) {
    switch (mState) {
        case RotateState::Reset:
            _rotateSpeed = _tmpRotateTime = 0;
            mState = RotateState::Accelerate;
            break;
        case RotateState::Accelerate:
            _rotateSpeed += accelerateUpSpeed * seconds;
            // The last step may go a little over the maximum, and the wheel keeps that speed until
            // it slows down.
            if (_rotateSpeed >= maxRotateSpeed) mState = RotateState::UniformSpeed;
            break;
        case RotateState::UniformSpeed:
            _tmpRotateTime += seconds;
            if (_tmpRotateTime >= keepSpeedTM) mState = RotateState::SlowDown;
            break;
        case RotateState::SlowDown:
            // Never below: a wheel that stands still would not reach its place.
            _rotateSpeed = std::max(_rotateSpeed - accelerateDownSpeed * seconds, minRotateSpeed);
            // An exact comparison is enough here, because std::max returns `minRotateSpeed` itself
            // once the speed would fall lower.
            if (_rotateSpeed == minRotateSpeed) mState = RotateState::Adjust;
            break;
        // Adjust keeps the lowest speed; OnFrame ends it when the angle fits.
        default:
            break;
    }
}

void PanelLotteryModule::RotateEnd() {
    mState = RotateState::None;
    const LotteryModuleRewardItem& prize = rewardShown[mRewardIndex];
    {
        // The item and the cleared note go together, so that PayLostPrize does not find a prize
        // that has been paid.
        const Settings::Group together;
        UDataSupport::Instance->AddItemCount(ItemID::GetItemID(prize.itemType), prize.getNum);
        UPlayerUtils::Save(owedKey, std::string());
    }
    // Opened first, because SetRewardItem needs the panel to exist.
    PanelLotteryGet::OpenPanel();
    PanelLotteryGet::self->SetRewardItem(ItemID::GetItemID(prize.itemType), prize.getNum);
    // The turn was counted at its start, so this shows the price of the next one.
    RefreshLotteryNeed();
    SoundEffectMgr::self->SetPlayEffectAC(lotteryEndAudioClip);
    SoundEffectMgr::self->SetPlayEffectAC(lotteryGetAudioClip);
    lotteryStartAni->SetOn(false);
}
