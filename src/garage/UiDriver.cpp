/*
 * Drives a menu figure through one integer, StateI: requests go through SetState, and OnFrame
 * watches the playing clip to bring him back to standing or sitting. OnFrame also releases the
 * garage's locks, but just for the garage's current driver. SetUpToCar decides beOnCar, which
 * later picks the idle to return to. A figure with beShowInGift gets no garage from Garage(), so
 * the garage steps are skipped for it. The state behaviour at the end alternates two idles by
 * time.
 */
#include "garage/UiDriver.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "garage/Figures.h"
#include "garage/PanelCarport.h"

BIND(UiDriver, Component) {
    FIELDS(showOnGround, showOnCar, roleName, myAnimator, beOnCar, beChange);
    FIELDS(canChangeRoleTime, canClickStartBtnTime, canClickBackBtnTime, eyeStopIdleTime,
           eyeMoveIdle1Time, idleEffect, uiComeEffect, specialIdleEffect, beShowInGift,
           animatroControllers, needBackToIdle);
    CALL(Play);
}
BIND(UIIdleExchange, StateBehaviour) {
    FIELD(isEyeMove);
}

namespace {
constexpr const char* hops[] = {"Board", "BoardShow"};
constexpr const char* oneShots[] = {"UI_come",          "UI_IdleSpecial", "UI_interact",
                                    "SpecialIdleOnCar", "ShowTankCome",   "ShowOnCar"};

void SpeakAsChosenDriver() {
    const int chosen = Data::self->curPlayerI;
    const auto& voices = SoundEffectMgr::self->E_UI_Tank;
    if (chosen < voices.Count()) SoundEffectMgr::self->SetPlayEffectAC(voices[chosen]);
}
}  // namespace

void UiDriver::OnShow() {
    // Zeroed timers make each lock wait its full time again at the next showing.
    changeRoleTimer = startBtnClickTimer = backBtnClickTimer = 0;
    SetActive(idleEffect, false);
    SetActive(uiComeEffect, false);
    for (const Ref<Object>& effect : specialIdleEffect) SetActive(effect, false);
}

PanelCarport* UiDriver::Garage() const {
    return beShowInGift ? nullptr : PanelCarport::self.Get();
}

void UiDriver::OnFrame() {
    // He who makes room for the next one has no say any more.
    PanelCarport* const garage = Garage();
    if (garage && garage->CurDriver().Get() == this) OpenLocks(*garage);
    GoOnAfterClip();
}

// Each lock has its own timer, so they run side by side. On Cam_DriverUpdate just the change lock
// can open; the two buttons need Cam_ShowDriver.
void UiDriver::OpenLocks(PanelCarport& garage) {
    if (!garage.cameraAnimator) return;
    const StateInfo camera = garage.cameraAnimator->State();
    const bool isShown = camera.IsName("Cam_ShowDriver");
    if (garage.beChangeAni && (isShown || camera.IsName("Cam_DriverUpdate")))
        garage.beChangeAni = !Figures::HasSettled(changeRoleTimer, canChangeRoleTime);
    if (!garage.isCanClickDriverStartBtn && isShown)
        garage.isCanClickDriverStartBtn =
            Figures::HasSettled(startBtnClickTimer, canClickStartBtnTime);
    if (!garage.isCanClickDriverBackBtn && isShown)
        garage.isCanClickDriverBackBtn =
            Figures::HasSettled(backBtnClickTimer, canClickBackBtnTime);
}

void UiDriver::GoOnAfterClip() {
    const StateInfo state = myAnimator->State();
    // SetUpToCar has set beOnCar at the start of the hop, so the idle chosen here matches where he
    // lands: Board leads to IdleOnCar, GetOff to Idle.
    if (beChange && Figures::HasPlayed(state, hops)) {
        beChange = false;
        SetState(beOnCar ? IdleOnCar : Idle, false);
    }
    if (needBackToIdle && Figures::HasPlayed(state, oneShots)) {
        needBackToIdle = false;
        if (PanelCarport* const garage = Garage())
            garage->isShowingRabbit = garage->isShowingSpeciualAnim = false;
        SetState(beOnCar ? IdleOnCar : Idle, false);
    }
    // Entrances played by name are followed up by name as well, because StateI stays at None for
    // them.
    if (!beGiftShow || state.normalizedTime <= 1) return;
    if (state.IsName("GiftCome")) myAnimator->Play("GiftPose");
    if (state.IsName("LiBao_Come")) myAnimator->Play("LiBao_Idle");
}

void UiDriver::SetState(int state, bool toIdleAfterwards) {
    needBackToIdle = toIdleAfterwards;
    const PanelCarport* const garage = Garage();
    // The effect belongs to the idles on the ground, so a request for another state, even a hop,
    // puts it out.
    SetActive(idleEffect,
              garage && garage->IsRabbitShow() && (state == Idle || state == SpecialIdle));
    if (state == SpecialIdle) {
        for (const Ref<Object>& effect : specialIdleEffect) Figures::Restart(effect);
        if (!beShowInGift) SpeakAsChosenDriver();
    }
    if (state == Come) {
        SetActive(uiComeEffect, true);
        if (!beShowInGift && !Figures::IsOfferOpen()) SpeakAsChosenDriver();
    }
    myAnimator->SetInteger("StateI", state);
}

void UiDriver::SetUpToCar(bool beToCar, bool hops) {
    beChange = hops;
    if (hops)
        SetState(beToCar ? Board : GetOff, false);
    else
        SetState(beToCar ? IdleOnCar : Idle, false);
    beOnCar = beToCar;
    myAnimator->SetBool("OnCar", beToCar);  // how he holds his legs
    for (const Ref<Object>& part : showOnCar) SetActive(part, beToCar);
    for (const Ref<Object>& part : showOnGround) SetActive(part, !beToCar);
}

// The first entry for the type wins; with none, the error is logged and he keeps the graph he has.
void UiDriver::ChangeAnimatorController(VehicleType type) {
    for (const Driver::DriverAniController& seat : animatroControllers) {
        if (seat._vehicleType != type) continue;
        myAnimator->graph = seat._aniController;
        return;
    }
    Log::Error("此UIdriver身上没有设置该载具的专用动画状态机！");
}

void UiDriver::ChangeToCommonAnimController() {
    ChangeAnimatorController(VehicleType::通用);
}

void UiDriver::SetGiftShow() {
    ShowEntrance("GiftCome");
}
void UiDriver::SetLiBaoShow() {
    ShowEntrance("LiBao_Come");
}

void UiDriver::ShowEntrance(const char* state) {
    beGiftShow = true;
    myAnimator->Play(state);
    // None replaces whatever number was left in StateI, and false keeps GoOnAfterClip from sending
    // him to an idle afterwards.
    SetState(None, false);
}

void UIIdleExchange::OnEnter() {
    const Ref<UiDriver> driver = animator->GetInParents<UiDriver>();
    if (!driver) return;
    endTime = Tool::time + (isEyeMove ? driver->eyeMoveIdle1Time : driver->eyeStopIdleTime);
}

// The next one takes over where this one's loop ends.
void UIIdleExchange::OnUpdate() {
    // Keeps the fraction of the running count of loops: 3.95 becomes 0.95. Entered at second 10
    // with 4 to wait, the switch is due at 14, and if the loop is then at 0.3 it goes on to 0.9
    // first.
    const float place = clip.normalizedTime - std::floor(clip.normalizedTime);
    if (Tool::time >= endTime && place >= 0.9f) animator->SetBool("UIEyeMoveIdle", !isEyeMove);
}
