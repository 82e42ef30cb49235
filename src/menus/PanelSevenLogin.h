// A gift for each day on which the player comes back, seven in a row: in the first week the last
// one is a driver. A VIP tier or a video doubles it. Days may be left out.
#pragma once

#include "core/Prices.h"
#include "ui/PanelBase.h"

class DoUIAni;
class LoginInAni;
class LoginReward;

class PanelSevenLogin : public Panel<PanelSevenLogin> {
  public:
    static constexpr const char* panelName = "PanelSevenLogin";
    static void OpenPanel();
    static bool showSevenLogin();  // only when a gift is due; false when there is none

    static void getSevelLoginData();
    static void saveSevenLoginData();
    static bool IsDue();
    static int curRewardDayNum();  // the cell of today, from 1

    static inline int saveGetLoginRewardNum = 0;    // gifts received in this week
    static inline int saveGetLoginRewardDay = 0;    // of the year, when the last one was; 0: none
    static inline bool beGetFirstSevenDay = false;  // the week with the driver is over

    void BtnReward(bool bedouble, bool beVideo);
    void BtnVip();
    void BtnVedio();
    void SetBtnGet();  // who has a tier needs no single gift
    void OnButtonClick(Object& go) override;
    void BtnBack() override;  // waits for the end of a claim, as the buttons do

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    Ref<Object> btnGet, btnVipGet, btnVideo, btnBack;
    Ref<LoginReward> loginReward;
    Ref<LoginInAni> loginInAni;
    Ref<DoUIAni> entry;
    List<GameItemData> rewardDatas;  // of the seven days
    int coinsForTopLevel = 0;        // in place of the driver, for who has raised him to the top

  private:
    static void BeginWeek();         // the day after the last one has ended
    std::string SecondHalf() const;  // what doubling adds, as a RewardEntry's list

    bool beInAniOver = false, beLoginInAni = false;
};
