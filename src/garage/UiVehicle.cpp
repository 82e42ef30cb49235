/*
 * Shows a vehicle in the garage or as a gift and plays the clips asked for through SetState.
 * OnShow fits the current driver's animator and the seat to the vehicle, and OnHide gives him the
 * common animator back. OnFrame opens the garage's locks for the current vehicle, returns to idle
 * after a one-shot clip, and feeds the clip's progress to the event objects. With beShowInGift,
 * Garage() yields null and those garage steps fall away.
 */
#include "garage/UiVehicle.h"

#include "combat/AnimatorEvent.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"
#include "garage/Figures.h"
#include "garage/PanelCarport.h"
#include "garage/UiDriver.h"
#include "world/TimedMotion.h"

BIND_ENUM(VehicleName, 吉普, 摩托, 坦克, 战车, 机甲, 变形车, 霸王龙, 似鸡龙, 机甲霸王龙)
BIND(UiVehicle, Component) {
    FIELDS(driverPosTF, _name, myAnimator, driverParentInfoLst);
    FIELDS(canChangeCarTime, canClickStartBtnTime, canClickBackBtnTime, timeDelay, beShowInGift,
           alwaysShowEffectParticleScalers, uiIdleSpeciualEffect, _comeShowAnimaEffect,
           _specialIdleAnimaEffect, needBackToIdle);
    CALL(Play);
}

namespace {
constexpr const char* oneShots[] = {"UI_come", "UI_IdleSpecial"};

void ShowEvents(const Ref<AnimatorEvent>& events, bool isShown) {
    if (events) events->object.SetActive(isShown);
}
// Hidden events get no progress, so those that GoBackToIdle has just switched off stay quiet for
// the rest of the frame.
void UpdateEvents(const Ref<AnimatorEvent>& events, const StateInfo& state) {
    if (events && events->object.IsActive()) events->UpdateAnima(state.normalizedTime);
}
}  // namespace

PanelCarport* UiVehicle::Garage() const {
    return beShowInGift ? nullptr : PanelCarport::self.Get();
}

VehicleType UiVehicle::SeatType() const {
    switch (_name) {
        case VehicleName::霸王龙:
            return VehicleType::霸王龙;
        case VehicleName::似鸡龙:
            return VehicleType::似鸡龙;
        case VehicleName::机甲霸王龙:
            return VehicleType::机甲霸王龙;
        default:
            return VehicleType::通用;
    }
}

void UiVehicle::OnShow() {
    if (const Ref<Object> holder = object.Parent(); holder && holder->name == "CarPos") {
        // This is a range over VehicleName: the order of its values decides who gets the smaller
        // scale, so a new name has to be placed with care.
        const bool isLarge = _name >= VehicleName::机甲 && _name <= VehicleName::似鸡龙;
        holder->SetLocalScale(Vector3::one * (isLarge ? 0.32f : 0.4f));
    }
    PanelCarport* const garage = Garage();
    if (garage && garage->CurDriver()) garage->CurDriver()->ChangeAnimatorController(SeatType());
    // A vehicle whose driver needs a special controller keeps its seat as it is; with the common
    // one, the seat is moved to suit the driver.
    if (SeatType() == VehicleType::通用) PlaceSeat(driverPosTF, driverParentInfoLst);
    changeCarTimer = startBtnClickTimer = backBtnClickTimer = 0;
    ShowEvents(_comeShowAnimaEffect, false);
    ShowEvents(_specialIdleAnimaEffect, false);
    SubOnEnable();
    if (beShowInGift) SetState(Idle, true);
    if (garage && garage->isPanleCarportUICar(*this))
        SetShowEffectParticle();
    else
        for (const Ref<Object>& effect : alwaysShowEffectParticleScalers) SetActive(effect, false);
    for (const Ref<Object>& effect : uiIdleSpeciualEffect) SetActive(effect, false);
    if (timeDelay != 0) Run(DelayShow());
}

Sequence UiVehicle::DelayShow() {
    co_await Seconds(timeDelay);
    ShowEvents(_specialIdleAnimaEffect, true);
    // No clip has been asked for here, so isFlashing lets OnFrame drive the effect by whichever
    // clip plays, until the next SetState clears it.
    isFlashing = true;
}

void UiVehicle::PlaceSeat(const Ref<Object>& seat, const List<DriverParentInfo>& rows) const {
    if (rows.IsEmpty()) return;
    // The first row is the fallback: without a garage, or with no row for the current driver, the
    // seat goes there.
    const DriverParentInfo* chosen = &rows[0];
    if (const PanelCarport* const garage = Garage())
        for (const DriverParentInfo& row : rows)
            if (row.driver == garage->GetCurDriverName()) {
                chosen = &row;
                break;
            }
    chosen->Place(*seat);
}

void UiVehicle::OnFrame() {
    PanelCarport* const garage = Garage();
    if (garage && garage->CurVehicle().Get() == this) OpenLocks(*garage);
    const StateInfo state = myAnimator->State();
    if (needBackToIdle && Figures::HasPlayed(state, oneShots)) GoBackToIdle();
    // In the frame that asks for it, its clip does not play yet.
    if (state.IsName("UI_come")) UpdateEvents(_comeShowAnimaEffect, state);
    if (isFlashing || state.IsName("UI_IdleSpecial")) UpdateEvents(_specialIdleAnimaEffect, state);
    SubUpdate();
}

void UiVehicle::OpenLocks(PanelCarport& garage) {
    if (!garage.cameraAnimator || !garage.yuanPanAnimator) return;
    // Until the turntable is back in its idle, no time counts towards the locks.
    if (!garage.yuanPanAnimator->State().IsName("YuanPan_Idle")) return;
    const StateInfo camera = garage.cameraAnimator->State();
    const bool isShown = camera.IsName("Cam_ShowVehicle");
    if (garage.beChangeVehicleAni && (isShown || camera.IsName("Cam_VehicleUpdate")))
        garage.beChangeVehicleAni = !Figures::HasSettled(changeCarTimer, canChangeCarTime);
    // The buttons wait for the change.
    if (garage.beChangeVehicleAni || !isShown) return;
    // Both button timers start after the change lock has opened: with a second for each wait, the
    // buttons come about two seconds after camera and turntable are in place.
    if (!garage.isCanClickVehicleStartBtn)
        garage.isCanClickVehicleStartBtn =
            Figures::HasSettled(startBtnClickTimer, canClickStartBtnTime);
    if (!garage.isCanClickVehicleBackBtn)
        garage.isCanClickVehicleBackBtn =
            Figures::HasSettled(backBtnClickTimer, canClickBackBtnTime);
}

void UiVehicle::GoBackToIdle() {
    needBackToIdle = false;
    if (PanelCarport* const garage = Garage()) {
        garage->isShowingSpeciualAnim = false;
        if (garage->DoRotateYuan) garage->DoRotateYuan->SetOn(true);
    }
    myAnimator->SetInteger("StateI", Idle);
    if (_name == VehicleName::变形车) {
        // Stopping the last wait keeps two pending changes from both asking for ToRobot.
        change.Stop();
        change = Run(ShowTransformToRobot());
    }
    ShowEvents(_comeShowAnimaEffect, false);
    ShowEvents(_specialIdleAnimaEffect, false);
}

Sequence UiVehicle::ShowTransformToRobot() {
    co_await Seconds(0.2f);
    PanelCarport* const garage = PanelCarport::self.Get();
    // Things may have moved on in 0.2 seconds: the garage may be gone, or another special clip may
    // have begun.
    if (!garage || garage->isShowingSpeciualAnim) co_return;
    SetState(ToRobot, true);
    garage->isShowingSpeciualAnim = true;
}

void UiVehicle::Speak() {
    const Ref<SoundEffectMgr> sounds = SoundEffectMgr::self;
    const int car = Data::self->curCarI, driver = Data::self->curPlayerI;
    // Voices are listed by vehicle, then by driver: vehicle 2 with driver 1 takes entry 1 of row
    // 2. An index past the end of either list means silence.
    if (Figures::IsOfferOpen() || car >= sounds->E_UI_CarI_PlayerI.Count()) return;
    const List<Ref<AudioClip>>& voices = sounds->E_UI_CarI_PlayerI[car].playerI_Audio;
    if (driver < voices.Count()) sounds->SetPlayEffectAC(voices[driver]);
}

void UiVehicle::SetState(int state, bool toIdleAfterwards) {
    needBackToIdle = toIdleAfterwards;
    if (state == Come || state == SpecialIdle) Speak();
    isFlashing = false;
    ShowEvents(_comeShowAnimaEffect, state == Come);
    ShowEvents(_specialIdleAnimaEffect, state == SpecialIdle);
    for (const Ref<Object>& effect : uiIdleSpeciualEffect) {
        // Off and on again, so an effect that is already running starts afresh.
        SetActive(effect, false);
        SetActive(effect, state == SpecialIdle);
    }
    myAnimator->SetInteger("StateI", state);
}

void UiVehicle::SetGiftPose() {
    myAnimator->Play("GiftPose");
    // With false the pose holds, since OnFrame then has no return to idle to carry out.
    SetState(GiftPose, false);
}

void UiVehicle::SetShowEffectParticle() {
    for (const Ref<Object>& effect : alwaysShowEffectParticleScalers) SetActive(effect, true);
}

// Drops the pending return to idle and the delayed change to the robot, so neither overrides what
// is asked for next.
void UiVehicle::SetDriverBack() {
    needBackToIdle = false;
    change.Stop();
}

void UiVehicle::OnHide() {
    for (const Ref<AnimatorEvent>& events : {_specialIdleAnimaEffect, _comeShowAnimaEffect})
        if (events) events->HideMyself();
    if (PanelCarport* const garage = Garage(); garage && garage->CurDriver())
        garage->CurDriver()->ChangeToCommonAnimController();
}
