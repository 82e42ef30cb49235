/*
 * Settles a won chapter and then reveals its results. OpenPanel first has SettleWin pay and store
 * the win, guarded by isSettled, and then lets a closing conversation come between; its end calls
 * OpenPanel again, which now shows the screen. Reveal brings in the parts one by one and sets
 * canClick last, which the buttons wait for. BtnVideo doubles the rewards, on the screen or, if it
 * has gone, from a written list.
 */
#include "menus/PanelGameSuccess.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "engine/Settings.h"
#include "engine/screens/Text.h"
#include "garage/PanelSelectPlane.h"
#include "garage/RosterScreens.h"
#include "menus/GoalPush.h"
#include "menus/LevelExit.h"
#include "menus/SettleReward.h"
#include "menus/SettleStars.h"
#include "menus/SettleTarget.h"
#include "platform/Logment.h"
#include "platform/RewardEntry.h"
#include "platform/TarvikManager.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/ControlShowNum.h"
#include "ui/teach/PanelStoryDialog.h"
#include "ui/teach/PanelTeach.h"

BIND(PanelGameSuccess, SettleScreen) {
    FIELDS(titleTF, panel_bgTF, partilceTF, settleStars, settleReward);
    FIELDS(nextLevelTF, btnNext, btnVideo, levelTargetStars, bePanelAniOver);
    CALL(OpenPanel);
    CALL(bePanelActive);
    CALL(BtnVideo);
}

static const bool isRefreshed = (RosterScreens::Add(5, PanelGameSuccess::bePanelActive,
                                                    [] { PanelGameSuccess::self->RefreshPush(); }),
                                 true);

// A win whose results never showed must not pass for the next level's.
static const bool isForgotten = (Scenes::OnChange(PanelGameSuccess::ForgetWin), true);
// The flags are static and outlive the level, so they are cleared at a change of scene.
void PanelGameSuccess::ForgetWin() {
    isSettled = isStoryTold = false;
}

void PanelGameSuccess::OpenPanel() {
    if (!Data::self->isGameWin || bePanelActive()) return;
    // Runs on both calls; the second finds isSettled true and pays nothing.
    SettleWin();
    // The conversation's end asks for the results once more.
    if (!std::exchange(isStoryTold, true) &&
        PanelStoryDialog::OpenPanel(Data::self->selectChapterI, DialogPath::关卡结束))
        return;
    // Reached on the second call, or on the first if no conversation opened. Clearing the flag
    // lets the next win tell its own story.
    isStoryTold = false;
    if (Fetch(panelName, 1)) self->openPanel();
    StoryDialogMgr::SaveDialogFlag();
}

void PanelGameSuccess::SettleWin() {
    // Fetch is tested first: if the panel cannot be had, isSettled stays false and a later call
    // can still settle the win.
    if (Fetch(panelName, 1) && !std::exchange(isSettled, true)) self->updateGameData();
}

void PanelGameSuccess::openPanel() {
    // The win has reached its screen, so the guard is opened for the next one.
    isSettled = false;
    BeginResults();
    UiMgr::self->uiCanvas_BG->SetInit();
    UiMgr::self->uiCanvas_UP->SetInit();
    initPanelAni();
    // Reads the first reward, which updateGameData must have filled in; SettleWin has seen to
    // that.
    Logment::GetInstance().SetDeathLog(true, settleReward->gameItems[0].itemNum);
    EndLessons();
}

// All of it or nothing, should the game end here. What is rare is certain at a chapter's first win,
// so the rewards come before the stars.
void PanelGameSuccess::updateGameData() {
    const Settings::Group together;
    Data& data = *Data::self;
    const int chapter = data.selectChapterI;
    // Numbers the wins, so that a late video answer can tell whether its own is still the one on
    // show.
    ++settledWins;
    data.UpdateGamePlayRoleHp();
    settleReward->GetRewardData();
    // Only the chapter right after the last one passed moves progress: with 2 passed, winning 3
    // counts, while a replay of 1 does not.
    if (chapter == GameDataSave::GetPassChapterI() + 1) {
        GameDataSave::AddPassChapterI(1, false);
        constexpr int firstWithBeasts = 4;
        if (chapter >= firstWithBeasts) PanelSelectPlane::bePushGiftDinosaurAll = true;
    }
    levelTargetStars = settleTarget->getSettleTarget(true);
    // Keeps the best result: 3 stars before and 2 now leave 3 stored, while levelTargetStars stays
    // 2 for the screen.
    data.chapterStars[chapter] = std::max(data.chapterStars[chapter], levelTargetStars);
    GameDataSave::SaveChapterStars();
}

void PanelGameSuccess::initPanelAni() {
    canClick = bePanelAniOver = false;
    for (const Ref<Object>& part :
         {titleTF, Ref<Object>(settleStars->object), panel_bgTF, Ref<Object>(settleTarget->object),
          Ref<Object>(settleReward->object), btnNext, partilceTF, btnVideo})
        part->Hide();
    ShowPush(false);
    // Chapters count from 0, so with 20 of them number 19 is the last and the button says that it
    // leads back.
    const bool isLast = Data::self->selectChapterI == Data::self->ChapterMaxNum - 1;
    nextLevelTF->text = isLast ? "返回" : "下一关";
    reveal = Run(Reveal());
}

Sequence PanelGameSuccess::Reveal() {
    titleTF->Show();
    settleStars->object.Show();
    settleStars->showStars(levelTargetStars);
    // The waits run in real time. They add up to 3 seconds before btnNext appears, and 3.3 before
    // it answers.
    co_await RealSeconds(1.5);
    panel_bgTF->Show();
    co_await RealSeconds(0.4);
    settleTarget->object.Show();
    settleTarget->showSettleTarget(true, false);
    co_await RealSeconds(0.3);
    settleReward->object.Show();
    settleReward->showDetials();
    co_await RealSeconds(0.8);
    btnNext->Show();
    OfferDouble();
    co_await RealSeconds(0.3);
    ShowPush(true);
    partilceTF->Show();
    canClick = bePanelAniOver = true;
    // True while the first chapter, number 0, is the only one passed: the finger then shows where
    // to go on.
    if (GameDataSave::GetPassChapterI() == 0 && Data::self->selectChapterI == 0)
        PanelTeach::GetPanel()->SetFreeTeach(btnNext, {}, true, TeachFingerDic::F_RightDown);
    ShowPushGift();
}

void PanelGameSuccess::OfferDouble() {
    const ADManager& ads = *ADManager::instance;
    btnVideo->SetActive(ads.CheckHasADByServer(ADSite::结算) &&
                        ads.CheckGameSuccessDouble(Data::self->selectChapterI) &&
                        ADManager::GetADType(PushType::Video));
}

void PanelGameSuccess::BtnVideo() {
    const int chapter = Data::self->selectChapterI;
    if (!canClick || !ADManager::instance->CheckGameSuccessDouble(chapter)) return;
    // Written down at the press, because the panel may hold another win's rewards by the time of
    // the answer. The added entry uses up the chapter's doubling where the list is granted without
    // the screen.
    const std::string owed = RewardEntry::WriteList(settleReward->gameItems) + "," +
                             RewardEntry{RewardEntry::usesUpDouble, chapter, 1}.Write();
    // Pressed at win 2 and answered after win 3 was settled, the numbers differ: the written list
    // is granted, and the rewards now on show are left alone.
    const auto pay = [this, chapter, owed, win = settledWins] {
        // The answer may come when the level was left already.
        if (win == settledWins && bePanelActive()) {
            settleReward->SetRewardDouble();
            ADManager::instance->SetGameSuccessDouble(chapter);
        } else {
            RewardEntry::GrantAll(RewardEntry::ReadList(owed));
        }
        PanelShowTips::Say("由于您观看了视频，领取双倍奖励！");
        if (canClick) OfferDouble();  // perhaps another chapter's, by now
    };
    ADManager::instance->SetWatchVideo(ADSite::结算, pay, owed);
}

void PanelGameSuccess::BtnNext() {
    if (canClick) BtnBack();
}

void PanelGameSuccess::BtnBack() {
    if (!BeginToLeave()) return;
    TarvikManager::GetInstance().SendPageLog(false, "下一关按钮", "下一关");
    LevelExit::ToGarage(object);
}
