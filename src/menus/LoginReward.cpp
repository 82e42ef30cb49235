/*
 * Draws the week of login gifts from the state that PanelSevenLogin keeps. OnShow labels the cells
 * and calls showLogin, which stamps the days received and, if a gift is due, has today's cell
 * framed a moment later. ShowGetReward lays a second stamp over the received day and runs the
 * caller's action after a pause. LoginInAni switches the buttons between due and claimed.
 */
#include "menus/LoginReward.h"

#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Text.h"
#include "menus/PanelSevenLogin.h"
#include "ui/Items.h"
#include "ui/UiMgr.h"

BIND(LoginDay, Component) {
    FIELDS(dayTF, todayTF, rewardNumTX);
}
BIND(LoginReward, Component) {
    FIELDS(panelSevelLogin, loginsTF, gousTF, selectDayTF, selectDayTF1, selectGetTF, getGouTF,
           sevenDayLogin_first, sevenDayLogin);
}
BIND(LoginInAni, Component) {
    FIELDS(btnReward, btnGetAlready, btnVip, btnVideo);
}

namespace {
void PutOn(Object& marker, const Object& target) {
    marker.SetX(target.Position().x);
    marker.SetY(target.Position().y);
    marker.Show();
}

// A frame around a cell: the last one is larger than the others.
void Surround(const Ref<Object>& marker, const Object& cell) {
    // The margin is added once to each dimension: a cell of 100 by 120 gets a frame of 120 by 140.
    constexpr float margin = 20;
    marker->Get<Rect>()->size = cell.Get<Rect>()->Size() + Vector2{margin, margin};
    PutOn(*marker, cell);
}
}  // namespace

void LoginReward::OnShow() {
    selectGetTF->Hide();
    getGouTF->Hide();
    sevenDayLogin->SetActive(PanelSevenLogin::beGetFirstSevenDay);
    sevenDayLogin_first->SetActive(!PanelSevenLogin::beGetFirstSevenDay);
    for (int i = 0; i < loginsTF->ChildCount(); ++i) {
        const LoginDay& day = *loginsTF->Child(i)->Get<LoginDay>();
        // Days count from 1 and cells from 0, so on day 3 the cell with index 2 is today's.
        const bool isToday = i == PanelSevenLogin::curRewardDayNum() - 1;
        day.dayTF->SetActive(!isToday);
        day.todayTF->SetActive(isToday);
        // A cell beyond the reward table still gets its label right, but its reward text is left
        // as it was.
        if (i >= panelSevelLogin->rewardDatas.Count()) continue;
        const GameItemData& reward = panelSevelLogin->rewardDatas[i];
        day.rewardNumTX->text = Items::Number(reward.itemNum) + Items::Name(reward.itemEnum);
    }
    showLogin(PanelSevenLogin::saveGetLoginRewardNum);
}

void LoginReward::showLogin(int count) {
    // A game that stays open shows the next week on the same page.
    for (int i = 0; i < loginsTF->ChildCount(); ++i) {
        // The stamp is found by the cell's index, so gousTF needs a child for each cell, in the
        // same order. A count of 3 stamps cells 0 to 2 and clears the rest.
        gousTF->Child(i)->SetActive(i < count);
        UiMgr::setShadowColor(*loginsTF->Child(i), i < count);
    }
    // Hidden before the check below, so that no frame of an earlier day remains when nothing is
    // due.
    selectDayTF->Hide();
    selectDayTF1->Hide();
    if (!PanelSevenLogin::IsDue()) return;
    Tool::SetCoroutine(
        *this, [this] { MarkToday(); }, 0.1f);
}

void LoginReward::MarkToday() {
    if (!PanelSevenLogin::IsDue()) return;  // received meanwhile
    const Ref<Object> cell = loginsTF->Child(PanelSevenLogin::curRewardDayNum() - 1);
    Surround(selectDayTF, *cell);
    Surround(selectDayTF1, *cell);
}

void LoginReward::ShowGetReward(std::function<void()> action, int i) {
    constexpr float untilSeen = 1.5f;  // seconds, in a paused game, too
    SoundEffectMgr::Play(&SoundEffectMgr::E_Login_Get);
    // The ordinary stamp makes way for getGouTF, which takes over its position. Here i is an index
    // from 0, not a day number.
    gousTF->Child(i)->Hide();
    Surround(selectGetTF, *loginsTF->Child(i));
    PutOn(*getGouTF, *gousTF->Child(i));
    Tool::SetCoroutine(*this, std::move(action), untilSeen, true);
}

void LoginInAni::ShowBtnAni() {
    constexpr float untilDoubles = 0.25f;  // seconds
    // The claim buttons are right at once; the swap of btnVideo for btnVip follows after the
    // delay.
    ShowClaimed(!PanelSevenLogin::IsDue());
    Tool::SetCoroutine(
        *this,
        [this] {
            SetActive(btnVideo, false);
            SetActive(btnVip, true);
        },
        untilDoubles);
}

void LoginInAni::ShowClaimed(bool isClaimed) {
    SetActive(btnReward, !isClaimed);
    SetActive(btnGetAlready, isClaimed);
}

// OnCreate calls this too, so the buttons stay out of sight until ShowBtnAni.
void LoginInAni::Hide() {
    for (const Ref<Object>& each : {btnReward, btnVip, btnGetAlready, btnVideo})
        SetActive(each, false);
    Log::Info("btnReward   false            Hide");
}
