// The lucky wheel: one free turn each day, then one for a ticket. The prize is drawn and stored
// before the wheel moves, so that nobody loses it by closing the game.
#pragma once

#include "core/ItemEnum.h"
#include "shop/DailyLimit.h"
#include "ui/PanelBase.h"

class Animator;
class AudioClip;
class ShowCostBtn;

struct LotteryModuleNeedItem {
    ItemEnum itemType = ItemEnum::NONE;
    int needNum = 0;   // 0: free
    int needTime = 0;  // the price of the turns before this one today
};

struct LotteryModuleRewardItem {
    ItemEnum itemType = ItemEnum::NONE;
    int getNum = 0;
    // How likely it is: in the first three turns ever, in the next three, and later. One that is
    // never won at first is never won.
    int getRate = 0, getRate_I5 = 0, getRate_I6 = 0;
};

class PanelLotteryModule : public Panel<PanelLotteryModule> {
  public:
    static constexpr const char* panelName = "PanelLotteryModule";
    static void OpenPanel() { Open(); }
    // By chance, to console whoever has just not bought something.
    static void SetPaymentFailLottery();

    void StartLottery();
    void BtnGaiLv();
    void BtnBack() override;

    int CalcReward();  // the row of the next prize
    // Pays the prize of a turn that the game did not live to see.
    static void PayLostPrize();

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    // The numbers are the design's. No turn comes to ReductionSpeed or End.
    enum class RotateState {
        None,
        Reset,
        Accelerate,
        UniformSpeed,
        SlowDown,
        ReductionSpeed,
        Adjust,
        End
    };

    Ref<Object> mRotateObj;  // the wheel; row i lies 60 degrees times i from its top
    Ref<ShowCostBtn> costBtnTF;
    Ref<Animator> lotteryStartAni;
    Ref<AudioClip> lotteryOpenAudioClip, lotteryLoopAudioClip, lotteryEndAudioClip,
        lotteryGetAudioClip;
    Ref<Object> limitNum;
    List<LotteryModuleRewardItem> rewardShown;
    List<LotteryModuleNeedItem> needShown;
    // Degrees and seconds.
    float accelerateUpSpeed = 0, accelerateDownSpeed = 0, maxRotateSpeed = 0, minRotateSpeed = 0,
          keepSpeedTM = 0;

    RotateState mState = RotateState::None;
    int mRewardIndex = 0;
    static inline DailyLimit lotteryLimitNum{"抽奖", "lotteryLimitNum", "lastLotteryDayTm"};

  private:
    bool IsBusy() const { return mState != RotateState::None || bePlayeEnterAni; }
    bool CheckBeFirstLotteryInDay();
    void RefreshLotteryNeed();
    void PlayAni(const char* state);
    void DealStartLotteryLogic();
    void Accelerate(float seconds);
    void RotateEnd();

    bool bePlayeEnterAni = false;
    std::string curDataTime;      // the day of the last free turn
    bool beFirstLottery = false;  // the next turn is the first of a new day
    int getHasLotteryNum = 0;     // turns of today
    int lotteryNeedIndex = 0;
    int allGetLotteryNumSum = 0;  // turns ever
    bool beHasGetFirstLottery = false;
    float rotateAngle = 0, _rotateSpeed = 0, _tmpRotateTime = 0;
    int loopIndex = 0;  // the wedge that passes the pointer
};
