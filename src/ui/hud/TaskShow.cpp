/*
 * Shows the level's announcements: its goal, the coming wave and the win. TaskShow picks the card
 * by mode, endless or chapter, and fills it; cards derived from TaskCard then hide themselves once
 * their animation has played. A win is settled or paid first, then its animation runs, and only at
 * its end does a callback open the next screen. OnShow clears the cards, so they are to be started
 * after it.
 */
#include "ui/hud/TaskShow.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "core/Texts.h"
#include "core/Tool.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "menus/PanelEndLessGetTreasure.h"
#include "menus/PanelGameSuccess.h"
#include "menus/PanelPushBuyCar.h"
#include "shop/GiftPacks.h"
#include "ui/Constant.h"
#include "ui/PlaysOnce.h"
#include "ui/float/SpriterNumberMgr.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/TipRewardRole.h"

BIND(TaskCard, Component) {
    FIELD(myAnimator);
}
BIND_RECORD(TaskStart::TaskWord) {
    FIELDS(chapterType, taskwords);
}
BIND(TaskStart, TaskCard) {
    FIELD(taskWordTX);
    FIELDS(task_ResuceBoss, task_SaveCage, task_ResuceAnimalWave, task_ResuceAnimals,
           task_LimitTime, task_ReachEnd);
    FIELDS(resuceBossImg, saveCageNum, resuceAnimalWaveNum, resuceAnimalsNum, limitTimeNum);
    FIELD(taskWords);
}
BIND(TaskTip, TaskCard) {
    FIELDS(waveNear, waveImg, waveNums, waveType);
}
BIND(TaskEndLessWave, TaskCard) {
    FIELD(endLessWaveNum);
}
BIND(GameWinAni, Component) {
    FIELDS(win_animator, word, wordOnTheWay, wordAtTheEnd);
}
BIND(TaskShow, Component) {
    FIELDS(taskStart, taskTip, winAni, endLessWinAni, taskEndLessWave, taskEndLessStart,
           tipRewardRole);
}

void TaskCard::OnFrame() {
    if (HasPlayed(myAnimator)) object.Hide();
}

void TaskStart::ShowTaskStart(const ChapterMgr::ChapterContrl& chapter) {
    struct Face {
        ChapterTargetType target;
        Ref<Object> node;
        Ref<SpriteNumber> number;
        int shown;
    };
    // One row for each goal: its node, its number if it has one, and the value to show. Two goals
    // share task_ReachEnd.
    const Face faces[] = {
        {ChapterTargetType::Resuce_Animal, task_ResuceAnimals, resuceAnimalsNum,
         chapter.resuceAnimalNum},
        {ChapterTargetType::Resuce_Animal_Mode, task_ResuceAnimalWave, resuceAnimalWaveNum,
         chapter.resuceAnimalModeNums},
        {ChapterTargetType::Limit_Time, task_LimitTime, limitTimeNum,
         static_cast<int>(chapter.limitTime)},
        {ChapterTargetType::Resuce_Boss, task_ResuceBoss, nullptr, 0},
        {ChapterTargetType::Reach_End, task_ReachEnd, nullptr, 0},
        {ChapterTargetType::FlyDistance, task_ReachEnd, nullptr, 0},
        {ChapterTargetType::SmashCage, task_SaveCage, saveCageNum, chapter.smashCageNum},
    };
    object.Show();
    SoundEffectMgr::Play(&SoundEffectMgr::E_TargetApp);
    // Hiding needs a loop of its own. Done row by row along with the showing, the FlyDistance row
    // would hide the task_ReachEnd node that the Reach_End row had just shown.
    for (const Face& face : faces) SetActive(face.node, false);
    for (const Face& face : faces) {
        if (face.target != chapter.chapterType) continue;
        SetActive(face.node, true);
        if (face.number) face.number->setNumber(face.shown);
    }
    // Null when the level has no known boss: the picture then stays as it is and the name is
    // empty.
    const Constant::BossProperty* const boss = Constant::self->GetBoss(chapter.bossEnum);
    if (boss) resuceBossImg->picture = boss->bossTargetImg;
    ShowWords(chapter.chapterType, boss ? boss->bossName : "");
}

void TaskStart::ShowWords(ChapterTargetType target, const std::string& boss) {
    for (const TaskWord& words : taskWords) {
        if (words.chapterType != target) continue;
        // Runs over the text fields, not the words: with three fields and two lines the third
        // field is hidden, so no text of an earlier level remains. Lines beyond the fields are not
        // shown.
        for (int line = 0; line < taskWordTX.Count(); ++line) {
            const bool isThere = line < words.taskwords.Count();
            if (isThere) taskWordTX[line]->text = Format(words.taskwords[line], {boss});
            taskWordTX[line]->object.SetActive(isThere);
        }
    }
}

void TaskTip::showTaskTip(int wavenums, int maxwave) {
    // Wave 3 of 5 shows the first picture with the number 3; wave 5 of 5 shows the second picture
    // without a number.
    const bool isLast = wavenums == maxwave;
    waveNear->Show();
    waveImg->picture = waveType[isLast ? 1 : 0];
    waveNums->object.SetActive(!isLast);
    if (!isLast) waveNums->setNumber(wavenums);
    object.Show();
}

void TaskEndLessWave::SetShowEndLessWave(int num) {
    endLessWaveNum->setNumber(num);
    object.Show();
}

void GameWinAni::showWinAni(std::function<void()> back) {
    backAction = std::move(back);
    // Chapters count from 0, so with ten of them the last is 9.
    const bool isAtTheEnd =
        Data::self->selectChapterI == ChapterMgr::self->chaptersCtrl.Count() - 1;
    if (word) word->text = isAtTheEnd ? wordAtTheEnd : wordOnTheWay;
    object.Show();
}

void GameWinAni::OnFrame() {
    if (!HasPlayed(win_animator)) return;
    // Called through a copy, so that a callback leading back to showWinAni can replace backAction
    // without destroying the function that is running. Hiding afterwards stops the frames, so each
    // showing calls it once.
    if (const std::function<void()> back = backAction) back();
    object.Hide();
}

void TaskShow::OnShow() {
    HideCards();  // a level that was left in the middle of one would show it again
}

void TaskShow::HideCards() {
    // Whatever lies directly below this object counts as a card and is hidden too.
    for (const Ref<Object>& card : object.Children()) card->Hide();
}

void TaskShow::setStartTask() {
    if (!Data::self->endlessMode) {
        if (const ChapterMgr::ChapterContrl* const chapter = ChapterMgr::self->Chapter())
            taskStart->ShowTaskStart(*chapter);
        return;
    }
    // Played here because this card is only switched on; for a chapter ShowTaskStart plays it.
    SoundEffectMgr::Play(&SoundEffectMgr::E_TargetApp);
    SetActive(taskEndLessStart, true);
}

// The two cards for waves share a place: the newer one takes it.
void TaskShow::showAnimalWavesNear(int wavenums, int maxwave) {
    taskEndLessWave->object.Hide();
    taskTip->showTaskTip(wavenums, maxwave);
}

void TaskShow::ShowRunWave(int num) {
    taskTip->object.Hide();
    taskEndLessWave->SetShowEndLessWave(num);
}

void TaskShow::SetEndLessWaveStart(int num) {
    // Only the first wave's card waits 6.5 seconds; from wave 2 on it appears at once.
    if (num != 1) return ShowRunWave(num);
    constexpr float startOfRun = 6.5f;
    Tool::SetCoroutine(
        *this, [this, num] { ShowRunWave(num); }, startOfRun);
}

void TaskShow::ShowTipRewardRole() {
    if (tipRewardRole) tipRewardRole->SetShowTipRewardRole();
}

void TaskShow::showGameWinAni() {
    HideCards();  // a quick win comes before the goal has been read
    SoundEffectMgr& sounds = *SoundEffectMgr::self;
    if (!Data::self->endlessMode) {
        // Done before the animation, as PayWave is below: the callback comes only if the animation
        // plays to its end, and ShowWinScreen may still return early.
        PanelGameSuccess::SettleWin();
        sounds.SetPlayEffectAC(sounds.E_Pass_Level[0]);
        winAni->showWinAni(&ShowWinScreen);
        return;
    }
    PanelEndLessGetTreasure::PayWave();
    // Moves on before playing, so three sounds take turns as 0, 1, 2, 0. With an empty list the
    // index becomes 0 and nothing is played.
    if (++soundidnex >= sounds.E_EndlessSuccess.Count()) soundidnex = 0;
    if (!sounds.E_EndlessSuccess.IsEmpty())
        sounds.SetPlayEffectAC(sounds.E_EndlessSuccess[soundidnex]);
    endLessWinAni->showWinAni([] { PanelEndLessGetTreasure::OpenPanel(); });
}

// Some levels offer a vehicle first; the offer opens the win screen when it closes.
void TaskShow::ShowWinScreen() {
    // Asked again because the game may have moved on while the animation played; then no screen
    // opens.
    if (!GamePanel::bePanelActive() || Data::self->isGameOver) return;
    Data::self->controls.buttons.Release(Hold::Win);  // the back key is for what opens now
    constexpr int offered = 4;
    const int chapterI = Data::self->selectChapterI;
    // Chapters 0 and 3 offer the gift pack and chapter 1 offers vehicle 4. An offer that CheckBuy
    // or BeHas rules out falls through to the win screen, as do all other chapters.
    if ((chapterI == 0 || chapterI == 3) && !PanelGiftCarAll::CheckBuy())
        PanelGiftCarAll::OpenPanel(true, nullptr);
    else if (chapterI == 1 && !GameDataSave::BeHas(RoleType::T_Car, offered))
        PanelPushBuyCar::OpenPanel(offered, true, nullptr, nullptr);
    else
        PanelGameSuccess::OpenPanel();
}
