// The cards that tell what a level asks, what comes next and that it is won. Each plays once and
// hides itself; TaskShow holds them for the HUD.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/List.h"
#include "world/ChapterMgr.h"

class Animator;
class Image;
class SpriteNumber;
class Text;
class TipRewardRole;

// A card that is gone when its animation has been played.
class TaskCard : public Component {
  public:
    void OnFrame() override;

    Ref<Animator> myAnimator;
};

// What the level asks for.
class TaskStart : public TaskCard {
  public:
    // The lines for a target; {0} stands for the boss.
    struct TaskWord {
        ChapterTargetType chapterType{};
        List<std::string> taskwords;
    };

    void ShowTaskStart(const ChapterMgr::ChapterContrl& chapter);

    List<Ref<Text>> taskWordTX;
    Ref<Object> task_ResuceBoss, task_SaveCage, task_ResuceAnimalWave, task_ResuceAnimals,
        task_LimitTime, task_ReachEnd;
    Ref<Image> resuceBossImg;
    Ref<SpriteNumber> saveCageNum, resuceAnimalWaveNum, resuceAnimalsNum, limitTimeNum;
    List<TaskWord> taskWords;

  private:
    void ShowWords(ChapterTargetType target, const std::string& boss);
};

// The next wave is near.
class TaskTip : public TaskCard {
  public:
    void showTaskTip(int wavenums, int maxwave);

    Ref<Object> waveNear;
    Ref<Image> waveImg;
    Ref<SpriteNumber> waveNums;
    List<std::string> waveType;  // pictures: a wave, the last one
};

class TaskEndLessWave : public TaskCard {
  public:
    void SetShowEndLessWave(int num);

    Ref<SpriteNumber> endLessWaveNum;
};

class GameWinAni : public Component {
  public:
    void showWinAni(std::function<void()> back);
    void OnFrame() override;

    Ref<Animator> win_animator;
    Ref<Text> word;
    std::string wordOnTheWay, wordAtTheEnd;  // behind the last chapter no road goes on

  private:
    std::function<void()> backAction;
};

class TaskShow : public Component {
  public:
    void setStartTask();
    void showAnimalWavesNear(int wavenums, int maxwave);
    void SetEndLessWaveStart(int num);
    void showGameWinAni();
    void ShowTipRewardRole();
    void OnShow() override;

    Ref<TaskStart> taskStart;
    Ref<TaskTip> taskTip;
    Ref<GameWinAni> winAni, endLessWinAni;
    Ref<TaskEndLessWave> taskEndLessWave;
    Ref<Object> taskEndLessStart;
    Ref<TipRewardRole> tipRewardRole;

  private:
    static void ShowWinScreen();
    void ShowRunWave(int num);
    void HideCards();
    int soundidnex = 0;
};
