/*
 * Runs the driver step: GoOn leads to the vehicles or, when the panel came from the map, back
 * there, and BtnBack to the menu or the map. It also holds the short lesson about the pet's
 * button. ShowRabbitAppear lends that button to the dimmed overlay, DealyShowBtnRabbit flies it
 * home, and PutRabbitBack ends the lesson, whether the flight is done or the panel is hidden
 * first. While initRabbitParent is set, the button is still on loan.
 */
#include "garage/PanelSelectTank.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "core/USDKDataSupport.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Rect.h"
#include "garage/PanelCarport.h"
#include "garage/PanelSelectPlane.h"
#include "garage/RosterScreens.h"
#include "garage/UiVehicle.h"
#include "menus/Interlude.h"
#include "menus/PanelMainMenu.h"
#include "menus/PanelSelectChapter.h"
#include "menus/PanelShowVideo.h"

BIND(PanelSelectTank, SelectPanel) {
    FIELDS(teachRabbitObj, rabbitTip, beShowTeachRabbit);
    CALL(exitPanel);
    CALL(bePanelActive);
    CALL(ShowRabbitAppear);
}

static const bool isRefreshed =
    (RosterScreens::Add(1, PanelSelectTank::bePanelActive,
                        [] { PanelSelectTank::self->showDetials(false, 0); }),
     true);
static const bool isKept =
    GameDataSave::Keep("ShowTeachRabbit", PanelSelectTank::beShowTeachRabbit);

void PanelSelectTank::OpenPanel(bool showSelectChapter, bool, bool, float waitTimeShowBtn) {
    if (!Fetch(panelName, 1)) return;
    self->rabbitTip->Hide();
    self->openPanel(showSelectChapter, waitTimeShowBtn);
    USDKDataSupport::beGameing = false;
}

void PanelSelectTank::SetPushRole() {
    SetPush(RoleType::T_Sheep, Data::self->curPlayerI, Data::self->beChangeRole1);
}

void PanelSelectTank::OnCreate() {
    ListenToPages({btnStart});
    Panel::OnCreate();
}

void PanelSelectTank::OnShow() {
    ADManager::instance->OpenScreenAdvertisement(static_cast<int>(ADPOS::关卡界面));
    SelectPanel::OnShow();
}

void PanelSelectTank::ShowPushGift() {
    // Nothing stops a newcomer before his first win, and then the pet's lesson goes first.
    const int passed = GameDataSave::GetPassChapterI();
    if (passed < 0 || (passed == 0 && !beShowTeachRabbit)) return;
    // Came is recorded only if the video panel really opened; if it is not due or does not open,
    // the advertisement takes its place.
    if (Interlude::MayCome(Interlude::VideoGift) && PanelShowVideo::OpenPanel())
        Interlude::Came(Interlude::VideoGift);
    else
        ADManager::instance->OpenScreenAdvertisement(static_cast<int>(ADPOS::选人界面));
}

void PanelSelectTank::PlayClick() const {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Click);
}

void PanelSelectTank::GoOn() {
    PanelCarport& garage = *PanelCarport::self;
    LogPress("开始", showSelectChapter ? "关卡界面" : "载具选择界面");
    exitPanel();
    if (showSelectChapter) return PanelSelectChapter::OpenPanel();
    // The vehicle last shown is hidden before SetPushCar names the one to show; there may be none
    // yet.
    if (const Ref<UiVehicle> last = garage.CurVehicle()) last->object.Hide();
    PanelSelectPlane::SetPushCar();
    garage.object.Show();
    garage.SetShowDriverToVehicle();
    PanelSelectPlane::OpenPanel(false, false, true, 1.5f);
}

void PanelSelectTank::BtnBack() {
    if (!PanelCarport::self->isCanClickDriverBackBtn) return;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    LogPress("返回按钮", showSelectChapter ? "关卡界面" : "开始界面");
    exitPanel();
    ForgetLocked();
    showSelectChapter ? PanelSelectChapter::OpenPanel() : PanelMainMenu::OpenPanel();
}

bool PanelSelectTank::ShowRabbitAppear() {
    const int passed = GameDataSave::GetPassChapterI();
    rabbitTip->SetActive(passed < 0);
    // With passed at -1 only the tip shows; at 0 the lesson runs, unless it was taught; from 1 on
    // there is neither.
    if (passed != 0 || beShowTeachRabbit) return false;
    beShowTeachRabbit = true;
    Interlude::Came();
    // Saved before the lesson plays, so one that is cut short does not come again.
    GameDataSave::SaveKept();
    canClick = false;
    teachRabbitObj->Show();
    // Parent and place must be noted before SetParent, since the moves below overwrite both.
    initRabbitParent = btnRabbit->Parent();
    initRabbitPos = btnRabbit->Get<Rect>()->AnchoredPosition();
    btnRabbit->SetParent(teachRabbitObj);
    btnRabbit->SetLocalPosition({0, 100, 0});
    Run(DealyShowBtnRabbit());
    return true;
}

Sequence PanelSelectTank::DealyShowBtnRabbit() {
    // After the wait the button returns to its own parent but keeps off its place, and the tween
    // covers the rest in half a second. initRabbitParent stays set during the flight, so that
    // PutRabbitBack still knows there is something to finish.
    co_await Data::self->GameDelayTime(2);
    btnRabbit->SetParent(initRabbitParent);
    teachRabbitObj->Hide();
    const Ref<Rect> rect = btnRabbit->Get<Rect>();
    rect->Fit();  // counts from its corner again
    Tween::To<Vector2>(
        btnRabbit, [rect] { return rect->AnchoredPosition(); },
        [rect](Vector2 place) { rect->SetAnchoredPosition(place); }, initRabbitPos, 0.5f)
        .RealTime()
        .OnDone([this] { PutRabbitBack(); });
}

void PanelSelectTank::PutRabbitBack() {
    // Both the end of the flight and OnHide come here; the second call finds no parent and does
    // nothing.
    if (!initRabbitParent) return;
    // A flight still under way would go on moving the button after it was put in its place.
    Tween::StopAll(*btnRabbit);
    // The exchange clears the mark of the loan in the same step that uses it.
    btnRabbit->SetParent(std::exchange(initRabbitParent, nullptr));
    btnRabbit->Get<Rect>()->SetAnchoredPosition(initRabbitPos);
    teachRabbitObj->Hide();
    canClick = true;
}

// The back key leaves the lesson, too.
void PanelSelectTank::OnHide() {
    PutRabbitBack();
}
