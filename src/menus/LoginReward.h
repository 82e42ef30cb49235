// The seven days of the login gifts: which are stamped, which one is today's, and the stamp that
// falls on it.
#pragma once

#include <functional>

#include "engine/Component.h"

class PanelSevenLogin;
class Text;

// The cell of a day. Its label looks different today.
class LoginDay : public Component {
  public:
    Ref<Object> dayTF, todayTF;
    Ref<Text> rewardNumTX;
};

class LoginReward : public Component {
  public:
    void showLogin(int count);
    // Stamps a day; the action runs when the stamp has been seen.
    void ShowGetReward(std::function<void()> action, int i);
    void OnShow() override;

    Ref<PanelSevenLogin> panelSevelLogin;
    Ref<Object> loginsTF, gousTF;                    // hold the cells, and a stamp for each
    Ref<Object> selectDayTF, selectDayTF1;           // lie behind and on today's cell
    Ref<Object> selectGetTF, getGouTF;               // the same for the one that is being received
    Ref<Object> sevenDayLogin_first, sevenDayLogin;  // the last cell in the first week, and later

  private:
    void MarkToday();
};

// The buttons below, which come when the window has.
class LoginInAni : public Component {
  public:
    void ShowBtnAni();
    void ShowClaimed(bool isClaimed);
    void Hide();
    void OnCreate() override { Hide(); }

    Ref<Object> btnReward, btnGetAlready;
    Ref<Object> btnVip, btnVideo;  // any may be missing
};
