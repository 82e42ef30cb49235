#include "ui/hud/GamePanel.h"

#include "ads/ADManager.h"
#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/ItemID.h"
#include "core/SoundEffectMgr.h"
#include "core/SoundSpecialEffectMgr.h"
#include "core/TimeScale.h"
#include "core/Tool.h"
#include "core/USDKDataSupport.h"
#include "enemies/sky/SpecialEnemy.h"
#include "engine/Clock.h"
#include "engine/Input.h"
#include "engine/sound/AudioSource.h"
#include "menus/LevelExit.h"
#include "menus/PanelGameFail.h"
#include "menus/PanelGameSuccess.h"
#include "platform/InitSet.h"
#include "platform/USDKManager.h"
#include "platform/USDKUtils.h"
#include "player/Player.h"
#include "ui/DoUIAni.h"
#include "ui/UIMgrControl.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/BossComeWarning.h"
#include "ui/hud/BossHp.h"
#include "ui/hud/FlyRunPanel.h"
#include "ui/hud/GameDoubleHit.h"
#include "ui/hud/GoRight.h"
#include "ui/hud/MemberUseControl.h"
#include "ui/hud/SetPlayMoveControl.h"
#include "ui/hud/SkillBtn.h"
#include "ui/hud/TaskShow.h"
#include "ui/hud/TopTaskShow.h"
#include "ui/hud/TransformBar.h"
#include "ui/teach/PanelStoryDialog.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/TeachMgr.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/GetOffCar.h"

BIND(GamePanel, PanelBase) {
    FIELDS(nomalPanel, flyShootPanel);
    FIELDS(attackBtn, stopPanel, backMainMenuTip, pauseObj);
    FIELDS(skillBtn, skillBtnImgSpr, attackBtnCD);
    FIELDS(minSkillCD, taskShow, taskTopShow);
    FIELDS(moveControl, memberUseControl, gameDoubleHit, goRightAni, transformBar, BossComePanel,
           bossHp);
    FIELDS(skillTipAni, rabbitHelpAni);
    FIELDS(btnPassLevel, beTeachMove);
    CALL(AttackBtnDown);
    CALL(AttackBtnUp);
    CALL(SetReleaseSkills);
    CALL(SetUseMember);
    CALL(setWeapon);
    CALL(stopGame);
    CALL(continueGame);
    CALL(reStartGame);
    CALL(GoBackCapter);
    CALL(showGameWin);
    CALL(OnClickToPassLevel);
}

namespace {
bool IsDriving() {
    return Data::self->CurPlayer->curType == RoleType::T_Car;
}
}  // namespace

void GamePanel::OpenPanel() {
    if (!Fetch("GamePanel", 1)) return;
    self->object.Show();
    USDKDataSupport::beGameing = true;
    USDKUtils::ULogSender::SendStartGameLog();
}

void GamePanel::OnCreate() {
    self = *this;
    initLocalPos = object.LocalPosition();
    SetControlPhoneBack();
    if (const Ref<UIMgrControl> back = stopPanel ? stopPanel->Get<UIMgrControl>() : nullptr)
        back->SetBtnBack([] { self->continueGame(); });
}

void GamePanel::OnShow() {
    isTeach = beHasShowStartTask = beGameWinAni = beStopGame = false;
    beTeachMove = beTeachFlySkill = false;
    beGameIn = true;
    // A hidden control does not notice that its finger has gone.
    SetJoySticMove();
    AttackBtnUp();
    SetPanelShow(true);
    SoundEffectMgr::self->SetPlayBgAC(UiMgr::self->gameBgAudio);
    ResetRun();
    ResetParts();
}

// Clears what is counted and remembered for the length of a level.
void GamePanel::ResetRun() {
    Data& data = *Data::self;
    data.beGameRunning = true;
    data.controls.buttons.Take(Hold::Entrance);
    if (data.endlessMode) ++data.EnterEndLessModelNum;
    GetOffCar::beGetOffCar = false;
    SpecialEnemy::ShowShoesAudioNum = 0;
    ADManager::instance->gameReliveTimeInLevel = 0;
    StoryDialogMgr::GetDialogFlag();
}

void GamePanel::ResetParts() {
    SetActive(nomalPanel, true);
    SetActive(flyShootPanel, false);
    SetActive(skillTipAni, false);
    SetActive(btnPassLevel, InitSet::self->beQuickPassLevel);
    taskShow->object.Show();
    if (BossComePanel) BossComePanel->object.Hide();
    if (bossHp) bossHp->object.Hide();
    if (transformBar) transformBar->SetTransformBar();
    showGoRightAni(false);
    SetShowRabbitHelpAniInit();
    GetSkillCD(true);
    ShowControls();
    if (doUiAniMgr) doUiAniMgr->SetInit(false);
}

bool GamePanel::IsTaught(TeachEnum control) {
    return TeachMgr::CheckTeachOver(control) || InitSet::self->beCancleTeach ||
           Data::self->selectChapterI > 0 || Data::self->endlessMode;
}

void GamePanel::ShowControls() {
    attackBtn->SetActive(IsTaught(TeachEnum::Teach_Attack));
    skillBtn->object.SetActive(IsTaught(TeachEnum::Teach_Skill));
    if (!memberUseControl) return;
    memberUseControl->object.SetActive(IsTaught(TeachEnum::召唤伙伴));
    memberUseControl->SetInit();
}

void GamePanel::OnHide() {
    if (Data::self) Data::self->beGameRunning = Data::self->endlessMode = false;
}

void GamePanel::SetStartGame() {
    if (isTeach || !object.IsActive()) return;
    isTeach = true;
    ChapterMgr::self->GameStart = true;
    beDoUIAniOver = false;
    // A dialog brings the HUD in when it ends.
    if (PanelStoryDialog::OpenPanel(Data::self->selectChapterI, DialogPath::关卡开始))
        Data::self->controls.Take(Hold::Conversation);
    else if (doUiAniMgr)
        doUiAniMgr->SetDoAni();
}

void GamePanel::setStartTaskAni() {
    if (beHasShowStartTask) return;
    beHasShowStartTask = true;
    taskShow->setStartTask();
    if (!Data::self->endlessMode) Data::self->CurPlayer->SetState(Player::StateEnum::ShowDialogue);
}

void GamePanel::OnFrame() {
    PauseBelatedly();
    if (beStopGame) StaySilent();
    Data& data = *Data::self;
    if (!data.CurPlayer) return;
    CheckIntroOver();
    if (Clock::timeScale > 0) {
        PassInput();
        PassAttack();
    }
    CheckKeys();
    if (!data.isGameOver && !ChapterMgr::IsWon()) data.passGameUseTime += Clock::deltaTime;
    CheckFreeTeach();
    CheckSkillButton();
}

// Not behind the pause menu: what is taught first would lie over it, and neither could be used.
void GamePanel::CheckIntroOver() {
    if (!isTeach || beDoUIAniOver || beStopGame || (doUiAniMgr && !doUiAniMgr->BeDoAniOver()))
        return;
    beDoUIAniOver = true;
    Data::self->controls.Release(Hold::Entrance);
    Data::self->controls.Release(Hold::Conversation);
    Data::self->CurPlayer->SetTeach();
}

void GamePanel::PassInput() {
    Player& hero = *Data::self->CurPlayer;
    if (!hero.object.IsActive() || hero.isKeyBoardControl || !hero.isComeEnd ||
        Data::self->BeBtnDisable() || PanelGameSuccess::bePanelActive() ||
        PanelGameFail::bePanelActive())
        return;
    hero.SetControlMove(moveControl->isClick, !moveControl->isLeft);
}

void GamePanel::PassAttack() {
    if (tempAttackBtnCD > 0) {
        tempAttackBtnCD -= Clock::deltaTime;
        return;
    }
    const bool isKeyHeld = Input::IsHeld("J") && IsReached(TeachEnum::Teach_Attack);
    Data::self->CurPlayer->SetControlAttack(isAttackBtnDown || isKeyHeld);
    tempAttackBtnCD = attackBtnCD;
}

// Like a thumb, a key reaches its button neither before its lesson nor below a pause.
bool GamePanel::IsReached(TeachEnum control) {
    return PanelTeach::IsOn(control) || (IsTaught(control) && !TimeScale::GetCurIsPause());
}

void GamePanel::CheckKeys() {
    if (Data::self->beFlyModel) return;
    if (Input::IsPressed("K") && IsReached(TeachEnum::Teach_Skill)) SetReleaseSkills(0);
    if (Input::IsPressed("J") && PanelTeach::self)
        PanelTeach::self->SetEndTeach(TeachEnum::Teach_Attack);
}

// A finger shows what the player seems not to have found out.
void GamePanel::CheckFreeTeach() {
    const Data& data = *Data::self;
    // What stops the game may point itself.
    if (PanelTeach::IsTeaching() || Clock::timeScale == 0) return;
    if (!data.isAttackMode) attackedFromBehindTime = foughtAloneTime = 0;
    if (!ChapterMgr::self->GameStart || ChapterMgr::IsWon()) return SetFreeTeachClose();
    const bool isFirstLevel = data.selectChapterI == 0 && !data.endlessMode;
    if (isFirstLevel && data.isAttackMode && IsBeatenFromBehind())
        ShowFinger(moveControl->leftFlag, TeachFingerDic::F_LeftDown);
    else if (data.isAttackMode && IsFightingAlone())
        ShowFinger(memberUseControl->memberBtnList[0]->object, TeachFingerDic::F_RightDown);
    else if (isFirstLevel && !data.isAttackMode && IsWaiting())
        ShowFinger(moveControl->rightFlag, TeachFingerDic::F_RightDown);
    else
        SetFreeTeachClose();
}

bool GamePanel::IsWaiting() {
    if (moveControl->isClick || Data::self->CurPlayer->isKeyBoardControl) return false;
    freeTeachDelayTime += Clock::deltaTime;
    constexpr float patience = 5;
    return freeTeachDelayTime > patience;
}

// Who has not found out how to turn would be beaten from behind for ever.
bool GamePanel::IsBeatenFromBehind() {
    const Player& hero = *Data::self->CurPlayer;
    const bool isOnlyBehind = !hero.autoAttackBiont && !Data::self->curGroundEnemyBionts.IsEmpty();
    if (!ChapterMgr::IsInLockedRoom() || !hero.IsLookRight())
        attackedFromBehindTime = 0;
    else if (isOnlyBehind)
        attackedFromBehindTime += Clock::deltaTime;
    constexpr float patience = 4;
    return attackedFromBehindTime > patience;
}

// Who has never called a friend may not know that he can.
bool GamePanel::IsFightingAlone() {
    if (!memberUseControl || MemberUseControl::HasEverCalled() || Data::self->BeBtnDisable())
        return false;
    foughtAloneTime += Clock::deltaTime;
    constexpr float patience = 8;
    return foughtAloneTime > patience;
}

void GamePanel::ShowFinger(const Ref<Object>& control, TeachFingerDic way) {
    if (pointedAt == control) return;
    pointedAt = control;
    PanelTeach::GetPanel()->SetFreeTeach(control, {}, true, way);
}

void GamePanel::SetFreeTeachClose() {
    if (!pointedAt) return;
    freeTeachDelayTime = 0;
    pointedAt = nullptr;
    PanelTeach::GetPanel()->SetFreeTeach(nullptr, {}, false, TeachFingerDic::F_RightDown);
}

void GamePanel::CheckSkillButton() {
    const bool isShown = skillBtn->object.IsActiveSelf();
    if (isShown && !IsDriving()) skillBtn->object.Hide();
    if (!isShown && IsDriving() && IsTaught(TeachEnum::Teach_Skill)) skillBtn->object.Show();
}

void GamePanel::GetSkillCD(bool beInit) {
    const Ref<Player> hero = Data::self->CurPlayer;
    const bool isDriving = hero && IsDriving();
    if (!isDriving && !beInit) {
        skillBtn->object.Hide();
        return;
    }
    const int car = isDriving ? hero->id : Data::self->curCarI;
    const float cooldown = Data::self->CarPropertys[car].SkillPropertys[0].SkillCD;
    skillBtn->SetSkillInit(car, std::max(cooldown, minSkillCD));
}

bool GamePanel::CanUseSkill() const {
    return IsDriving() && skillBtn->CanUseSkill() && !Data::self->BeBtnDisable() &&
           Data::self->CurPlayer->CanUseSkill();
}

void GamePanel::SetReleaseSkills(int i) {
    if (!skillBtn->CanUseSkill() || Data::self->BeBtnDisable()) return;
    if (!IsDriving()) {
        const int car = ItemID::GetRoleItemID(RoleType::T_Car, Data::self->curCarI);
        UiMgr::self->panelShowTips->ShowWordTips("您的" + UDataSupport::Instance->GetItemName(car) +
                                                 "已破损，无法使用技能");
        return;
    }
    if (Data::self->CurPlayer->SetControlSkill(i)) {
        skillBtn->SetUseSkill();
        SoundEffectMgr::self->SetPlayEffectAC(UiMgr::self->playerSkillAudios[0].audioClips[i]);
    }
    if (i == 0 && PanelTeach::IsOnSkillStep())
        PanelTeach::self->SetEndTeach(TeachEnum::Teach_Skill);
}

void GamePanel::AttackBtnDown() {
    isAttackBtnDown = true;
    if (PanelTeach::self) PanelTeach::self->SetEndTeach(TeachEnum::Teach_Attack);
}

void GamePanel::SetUseMember(int index) {
    if (memberUseControl) memberUseControl->SetSelectMember(index);
}

void GamePanel::SetJoySticMove() {
    moveControl->SetEndMove();
}

bool GamePanel::MayPause() const {
    const bool isLookingAway = CameraMgr::self && CameraMgr::self->IsLookingAway();
    const Ref<Player> hero = Data::self->CurPlayer;
    const bool isRobotInSkill = Data::self->IsPlayerInSkill && hero && hero->BePlayerTransform;
    return beGameIn && !beGameWinAni && !PanelTeach::IsTeaching() && !stopPanel->IsActiveSelf() &&
           !Data::self->BeBtnDisable() && !isLookingAway && !isRobotInSkill;
}

void GamePanel::stopGame() {
    if (!MayPause()) return;
    beStopGame = true;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    SetJoySticMove();
    stopPanel->Show();
    TimeScale::SetPause(true);
    SetLevelSound(false);
    USDKManager::OnGamePause();
    ADManager::instance->OpenScreenAdvertisement(6);
}

void GamePanel::continueGame() {
    if (!beStopGame) return;
    beStopGame = false;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    stopPanel->Hide();
    TimeScale::SetPause(false);
    SetLevelSound(true);
}

void GamePanel::SetLevelSound(bool isOn) {
    if (!SoundEffectMgr::beAllSoundPlay()) return;
    const float volume = isOn ? 1 : 0;
    SoundEffectMgr::self->SetBgAudioVolume(volume);
    SoundEffectMgr::self->SetSpeakAudioVolume(volume);
    SoundSpecialEffectMgr::instance->SetSpecialEffectAudioVolume(volume);
}

// An advertisement brings all sounds back when it is over, or when there was none.
void GamePanel::StaySilent() {
    if (SoundEffectMgr::self->speakAS->volume > 0) SetLevelSound(false);
}

// Turning to another window pauses a level as minimising the game does. Whoever comes back to it
// hears the music, but no engine.
void GamePanel::OnProgramFocus(bool hasFocus) {
    if (!hasFocus) {
        UiMgr::self->OnProgramPause(true);
        isPauseDue = true;
        return;
    }
    if (!beStopGame) return;
    SoundEffectMgr::self->SetSpeakAudioVolume(0);
    SoundSpecialEffectMgr::instance->SetSpecialEffectAudioVolume(0);
}

// While a boss comes, say, there is no pause: who looked away then would find himself beaten. He
// gets it as soon as there may be one, unless he is back at the controls by then.
void GamePanel::PauseBelatedly() {
    if (isPauseDue) UiMgr::PauseLevel();
    if (beStopGame || Input::IsAnythingHeld()) isPauseDue = false;
}

void GamePanel::reStartGame() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    backMainMenuTip->Show();
}

void GamePanel::GoBackCapter() {
    if (!beGameIn) return;
    beGameIn = false;
    SetLevelSound(true);
    SoundSpecialEffectMgr::instance->SetCloseAllAC(AudioClipScene::Game);
    SoundEffectMgr::self->SetLoopAudioStop();
    SoundEffectMgr::self->loopaudio->volume = 0;  // the loading panel brings it back
    ChapterMgr::self->GameStart = false;
    LevelExit::ToGarage();
}

void GamePanel::showGameWin() {
    if (beGameWinAni) return;
    beGameWinAni = true;
    Data::self->isGameWin = true;
    Data::self->UpdateGamePlayRoleHp();
    Data::self->controls.Take(Hold::Win);
    taskShow->showGameWinAni();
    SetJoySticMove();
    ChapterMgr::self->GameStart = false;
    showGoRightAni(false);
    if (const Ref<TopTaskShow> top = taskTopShow ? taskTopShow->Get<TopTaskShow>() : nullptr)
        top->SetTarget();
    ClearStage();
}

void GamePanel::ClearStage() {
    if (doUiAniMgr && !Data::self->endlessMode) doUiAniMgr->Leave();
}

void GamePanel::GoOnAfterWin() {
    beGameWinAni = false;
    Data::self->isGameWin = false;
    Data::self->controls.Release(Hold::Win);
    ChapterMgr::self->GameStart = true;
}

void GamePanel::SetPanelShow(bool show) {
    object.SetLocalPosition(show ? initLocalPos : object.LocalPosition() + Vector3{3000, 0, 0});
}

void GamePanel::SetShowBossCome(ChapterBossEnum bossEnum, std::function<void()> backAction) {
    if (Data::self->isGameOver) return;
    Data::self->CurPlayer->SetControlMove(false, false);
    BossComePanel->SetShow(bossEnum, std::move(backAction));
    SoundEffectMgr::self->SetPlayBgAC(UiMgr::self->BossBgAudio);
}

void GamePanel::showBossHp(Ref<Enemy> enemy, int maxHpItem, int AllMaxHp,
                           ChapterBossEnum bossEnum) {
    const int ofOneBar = Data::self->endlessMode ? AllMaxHp / 10 : maxHpItem;
    const auto show = [this, enemy, ofOneBar, AllMaxHp, bossEnum] {
        bossHp->SetBossHpInit(enemy, ofOneBar, AllMaxHp, bossEnum);
    };
    Tool::SetCoroutine(*this, show, 1);
}

void GamePanel::showAnimalWavesNear(int wavenums, int maxwave) {
    taskShow->showAnimalWavesNear(wavenums, maxwave);
}

void GamePanel::showHitAni(HitAniType aniType, const Ref<AudioClip>& audioClip) {
    if (Data::self->isGameOver) return;
    gameDoubleHit->showHitAni(aniType);
    SoundEffectMgr::self->SetPlayEffectAC(audioClip);
}

void GamePanel::showGoRightAni(bool show) {
    goRightAni->showGoRight(show);
}

void GamePanel::SetShowRabbitHelpAni(Object& rabbit, bool beShow) {
    rabbitList.Remove(rabbit);
    if (beShow) rabbitList.Add(rabbit);
    SetActive(rabbitHelpAni, !rabbitList.IsEmpty());
}

void GamePanel::SetShowRabbitHelpAniInit() {
    rabbitList.Clear();
    SetActive(rabbitHelpAni, false);
}

void GamePanel::SetFlyPanel(bool) {
    SetActive(flyShootPanel, true);
    SetActive(nomalPanel, false);
    SetActive(taskTopShow, true);
    SetActive(pauseObj, true);
}

void GamePanel::SetFlyStart() {
    if (flyShootPanel) flyShootPanel->Get<FlyRunPanel>()->SetShowFlyStart();
}

void GamePanel::SetFlyBossComeWarn(const std::string& picture) {
    if (flyShootPanel) flyShootPanel->Get<FlyRunPanel>()->SetShowBossComeWarn(picture);
}
