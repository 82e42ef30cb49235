// The head-up display of a level: the bridge between thumbs or keys and the hero, and the place
// where rooms, bosses and targets show what they have to say. It also pauses and leaves the level.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class AudioClip;
class BossComeWarning;
class BossHp;
class Enemy;
class FlyRunPanel;
class GameDoubleHit;
class GoRight;
class MemberUseControl;
class SetPlayMoveControl;
class SkillBtn;
class TaskShow;
class TopTaskShow;
class TransformBar;
enum class ChapterBossEnum;
enum class HitAniType;
enum class TeachEnum;
enum class TeachFingerDic;

class GamePanel : public Panel<GamePanel> {
  public:
    static void OpenPanel();

    // The course of a level.
    void SetStartGame();     // the entrance is over
    void setStartTaskAni();  // shows what the level asks for
    void showGameWin();
    void ClearStage();             // the winner has it to himself; an endless run goes on at once
    void GoOnAfterWin();           // an endless run has won a wave, and goes on
    void SetPanelShow(bool show);  // on the screen, or out of the way

    // The controls.
    void AttackBtnDown();
    void AttackBtnUp() { isAttackBtnDown = false; }
    void SetReleaseSkills(int i);
    bool CanUseSkill() const;
    void SetUseMember(int index);  // calls a member of the squad
    void SetJoySticMove();         // lets go of the pad
    void setWeapon() { weaponI = (weaponI + 1) % 5; }
    void GetSkillCD(bool beInit);  // sets the skill button up for the vehicle

    // Pause.
    void stopGame();
    void continueGame();
    void reStartGame();   // asks whether to leave
    void GoBackCapter();  // leaves
    void BtnBack() override { stopGame(); }
    static void SetLevelSound(bool isOn);

    // What others show here.
    void SetShowBossCome(ChapterBossEnum bossEnum, std::function<void()> backAction);
    void showBossHp(Ref<Enemy> enemy, int maxHpItem, int AllMaxHp, ChapterBossEnum bossEnum);
    void showAnimalWavesNear(int wavenums, int maxwave);
    void showHitAni(HitAniType aniType, const Ref<AudioClip>& audioClip);
    void showGoRightAni(bool show);
    void SetShowRabbitHelpAni(Object& rabbit, bool beShow);  // an animal asks to be freed
    void SetShowRabbitHelpAniInit();
    void SetFreeTeachClose();  // the finger that shows what to do
    void OnClickToPassLevel() { showGameWin(); }

    // The plane stage.
    void SetFlyPanel(bool befly);
    void SetFlyStart();
    void SetFlyBossComeWarn(const std::string& picture);

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;
    void OnProgramFocus(bool hasFocus) override;

    Ref<Object> nomalPanel, flyShootPanel;  // controls on the ground and in the plane
    Ref<Object> attackBtn;
    Ref<Object> stopPanel, backMainMenuTip, pauseObj;
    Ref<SkillBtn> skillBtn;
    List<std::string> skillBtnImgSpr;  // by vehicle
    float attackBtnCD = 1;             // between two looks at the attack button
    float minSkillCD = 0;
    Ref<TaskShow> taskShow;
    Ref<Object> taskTopShow;
    Ref<SetPlayMoveControl> moveControl;
    Ref<MemberUseControl> memberUseControl;
    Ref<GameDoubleHit> gameDoubleHit;
    Ref<GoRight> goRightAni;
    Ref<TransformBar> transformBar;
    Ref<BossComeWarning> BossComePanel;
    Ref<BossHp> bossHp;
    Ref<Object> skillTipAni, rabbitHelpAni, btnPassLevel;

    bool beTeachMove = false;      // the pad only pushes right
    bool beTeachFlySkill = false;  // a lesson in the plane stage, for its bosses

  private:
    static bool IsTaught(TeachEnum control);
    static bool IsReached(TeachEnum control);
    void ResetRun();
    void ResetParts();
    void ShowControls();
    void PauseBelatedly();
    void CheckIntroOver();
    void PassInput();
    void PassAttack();
    void CheckKeys();
    void CheckFreeTeach();
    bool IsWaiting();
    bool IsBeatenFromBehind();
    bool IsFightingAlone();
    void ShowFinger(const Ref<Object>& control, TeachFingerDic way);
    void CheckSkillButton();
    bool MayPause() const;
    static void StaySilent();

    Vector3 initLocalPos;
    bool isAttackBtnDown = false;
    float tempAttackBtnCD = 0;
    int weaponI = 0;
    // Once in each level: its start, the card with its target, its win.
    bool isTeach = false, beHasShowStartTask = false, beGameWinAni = false;
    bool beGameIn = false;             // the level has not been left
    bool beStopGame = false;           // it is paused from here
    bool isPauseDue = false;           // the player has looked away
    bool beDoUIAniOver = false;        // all parts have come in
    Ref<Object> pointedAt;             // by a finger, after so long
    float freeTeachDelayTime = 0;      // without a touch,
    float attackedFromBehindTime = 0;  // without a turn,
    float foughtAloneTime = 0;         // without ever having called anybody
    List<Ref<Object>> rabbitList;      // who asks to be freed
};
