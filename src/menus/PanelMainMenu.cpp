/*
 * Runs the title screen, from its opening animation until the player goes on to choose a driver.
 * OnCreate prepares the services and the consent flag, OnFirstFrame reads the save, and each
 * showing runs Welcome, which lets clicks through after the animation. The first Welcome also
 * starts a chain of popups, each waiting for the one before it to close. The consent flag lives in
 * PanelUserPrivacy: the tick shows it, BtnSelect flips it, and BtnStart refuses to go on without
 * it.
 */
#include "menus/PanelMainMenu.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Notices.h"
#include "core/SoundEffectMgr.h"
#include "engine/screens/Text.h"
#include "menus/CDKeyPanel.h"
#include "menus/GarageWay.h"
#include "menus/Interlude.h"
#include "menus/MainMenuInitAni.h"
#include "menus/PanelBanHao.h"
#include "menus/PanelGameOption.h"
#include "menus/PanelOnlineReward.h"
#include "menus/PanelSevenLogin.h"
#include "menus/PanelUserPrivacy.h"
#include "platform/Consent.h"
#include "platform/InitSet.h"
#include "platform/StepLoggerManager.h"
#include "platform/TarvikManager.h"
#include "platform/USDKManager.h"
#include "platform/USDKUtils.h"
#include "shop/PanelLotteryModule.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "world/ChapterMgr.h"

BIND(PanelMainMenu, PanelBase) {
    FIELDS(startAniTF, ID, emailnum, emailNumTF, initAni, btnStart, btnService, selectUserPratice,
           btn360TF);
    CALL(bePanelActive);
    CALL(showEmailNum);
    CALL(exitPanel);
    CALL(BtnOption);
    CALL(BtnLogin);
    CALL(BtnLottery);
    CALL(BtnEmail);
    CALL(BtnService);
    CALL(BtnCDKey);
    CALL(BtnActivity);
    CALL(BtnSelect);
    CALL(BtnUserServer);
    CALL(BtnUserPrivacy);
}

namespace {
TarvikManager& Services() {
    return TarvikManager::GetInstance();
}
}  // namespace

static void ShowMailCount(int unread) {
    // A count can arrive while there is no title screen, so it is dropped then.
    if (PanelMainMenu::self) PanelMainMenu::self->showEmailNum(unread);
}
static const bool showsMailCount = (Notices::showMailCount = ShowMailCount, true);

void PanelMainMenu::OnCreate() {
    AddEventListener({btnStart});
    Panel::OnCreate();
    Services().initPusePaymentData();
    ADManager::instance->OpenScreenAdvertisement(1);
    PanelUserPrivacy::BeUserServerPrivacy = PanelUserPrivacy::BePopPanelUserServerPrivacy();
    Consent::isTakenBack = false;
    using Store = USDKUtils::UChannelID;
    // One match among these four channels is enough to hide the service button.
    btnService->SetActive(!Store::IsCM() && !Store::IsCU() && !Store::IsCT() && !Store::IsCMMM());
    // Keeps the badge hidden until the listener set below reports a count.
    showEmailNum(0);
    Services().SetMailCountListener();
}

void PanelMainMenu::OnFirstFrame() {
    GameDataSave::ReadGameData();
    // Comes after the save has been read: if that leaves no current chapter, the choice falls back
    // to chapter 0.
    if (!ChapterMgr::self->Chapter()) Data::self->selectChapterI = 0;
    btn360TF->Hide();
    StepLoggerManager::SendStep(4);
    if (Services().GetIsHaveInternet()) USDKUtils::UCommon::InitOperator();
    SoundEffectMgr::Play(&SoundEffectMgr::E_logo);
}

void PanelMainMenu::OnShow() {
    GarageWay::LeaveFor({object});
    ID->text = "玩家编号：" + Services().GetUID();
    ShowTick();
    Run(Welcome());
}

Sequence PanelMainMenu::Welcome() {
    co_await initAni->ShowInitAni();
    canClick = true;
    // BlinkStart never ends by itself, so it runs alongside. Waiting for it here would keep the
    // lines below from being reached.
    Run(BlinkStart());
    // The exchange gives back the old value: false at the first showing, which goes on to the
    // popups, and true at later ones, which stop here. The animation and the blinking come before
    // it and so belong to every showing.
    if (std::exchange(checkLogin, true)) co_return;
    Run(ShowPanelPop());
    Services().GetAdPage();
    StepLoggerManager::SendStep(5);
}

// Each wait polls whether its panel is still active, so a panel that did not open holds nothing
// up.
Sequence PanelMainMenu::ShowPanelPop() {
    const auto hasAgreed = [] { return !PanelUserPrivacy::bePanelActive(); };
    if (PanelUserPrivacy::OpenPanel()) co_await Until(hasAgreed);
    // The privacy panel may have changed the consent flag, so the tick is drawn again.
    ShowTick();
    const auto hasReward = [] { return !PanelOnlineReward::bePanelActive(); };
    // This offer is for a start without a network; with one, the wait below passes at once.
    if (!Services().GetIsHaveInternet()) PanelOnlineReward::OpenPanel();
    co_await Until(hasReward);
    const auto hasRead = [] { return !PanelBanHao::bePanelActive(); };
    if (PanelBanHao::OpenPanel()) co_await Until(hasRead);
    // The popups above are closed off first, so that the login reward, if it shows, is entered as
    // an interlude of its own.
    Interlude::End();
    if (PanelSevenLogin::showSevenLogin()) Interlude::Came();
}

Sequence PanelMainMenu::BlinkStart() {
    for (;;) {
        startAniTF->Show();
        co_await Seconds(2);
        startAniTF->Hide();
        co_await Seconds(2);
    }
}

void PanelMainMenu::ShowTick() {
    selectUserPratice->SetActive(PanelUserPrivacy::BeUserServerPrivacy);
}

void PanelMainMenu::showEmailNum(int count) {
    emailNumTF->SetActive(count > 0);
    // At zero the old number stays in the text, hidden together with its badge.
    if (count > 0) emailnum->text = std::to_string(count);
}

// The one button with a sound of its own.
void PanelMainMenu::OnButtonClick(Object&) {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Start);
    BtnStart();
}

void PanelMainMenu::BtnStart() {
    // A refusal leaves the title screen open, so the player can set the tick and press again.
    if (!PanelUserPrivacy::BeUserServerPrivacy)
        return PanelShowTips::Refuse("请阅读并勾选下方的游戏用户协议及隐私保护指引，即可进入游戏");
    exitPanel();
    GarageWay::ToDrivers(false, true);
    UiMgr::self->panelShowTips->HideAll();
}

void PanelMainMenu::BtnExit() {
    Log::Info("退出游戏");
    USDKManager::ExitGame();
}

void PanelMainMenu::BtnOption() {
    PanelGameOption::OpenPanel();
}
void PanelMainMenu::BtnLogin() {
    PanelSevenLogin::OpenPanel();
}
void PanelMainMenu::BtnLottery() {
    PanelLotteryModule::OpenPanel();
}
void PanelMainMenu::BtnEmail() {
    Services().ShowMailAbout();
}
void PanelMainMenu::BtnService() {
    Services().OpenKefu();
}

void PanelMainMenu::BtnActivity() {
    Services().ShowActivityPage();
}

void PanelMainMenu::BtnCDKey() {
    // With beCheckCD set, the key from InitSet is redeemed directly and the player is not asked
    // for one.
    if (InitSet::self->beCheckCD)
        Services().giveUserReward(InitSet::self->cdKey);
    else
        CDKeyPanel::OpenPanel();
}

void PanelMainMenu::BtnSelect() {
    PanelUserPrivacy::BeUserServerPrivacy = !PanelUserPrivacy::BeUserServerPrivacy;
    // The two flags are opposites after each click: setting the tick clears the withdrawal,
    // removing it records one.
    Consent::isTakenBack = !PanelUserPrivacy::BeUserServerPrivacy;
    ShowTick();
}
void PanelMainMenu::BtnUserServer() {
    UserAgent::UserJumpAPI::jumpUserServerPage();
}
void PanelMainMenu::BtnUserPrivacy() {
    UserAgent::UserJumpAPI::jumpUserprivacyPage();
}
