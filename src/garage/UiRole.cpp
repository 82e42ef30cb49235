/*
 * Plays a role's entrance, show-offs and change of form. OnShow resets the flags and, on the
 * roster and upgrade screens, starts a wait that leads through showRoleAppear to
 * SetShowSpecialAni; a tap enters at the latter. beAppearAni and beShowSpecialAni turn calls away
 * while something plays, and coroutines release them. OnFrame takes one snapshot of the animator,
 * fires the beats due in it, ends a change of form and then sends the figure back to its resting
 * state. The form itself is static and saved, so figures share it.
 */
#include "garage/UiRole.h"

#include <utility>

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Settings.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/sound/AudioClip.h"
#include "garage/GandroUI.h"
#include "garage/PanelPlaneUpdate.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"
#include "garage/PanelTankUpdate.h"

BIND_RECORD(UiRole::CarRobotTF) {
    FIELDS(CarObjs, RobotObjs, carHeadObj, robotHeadObj, carEffectObj, robotEffectObj,
           carToRobotJiGuang, carToRobotPenQi, jiGuangAudioClip);
    FIELDS(carToRobotJiGuangTM, carToRobotPenQiTM, CtoR_CarHeadDisTM, CtoR_RobotHeadShowTM,
           RtoC_RobotHeadDisTM, RtoC_CarHeadShowTM, CarInitScale, RobotInitScale);
    FIELDS(carAniHuanRao, robotAniHuanRao_SF, robotAniHuanRao_CX);
}
BIND(UiRole, Component) {
    FIELDS(roleType, myAnimator, SpecialAniDelay, SpecialDelayTM, soundDelayTM, roleI, BeJiJia);
    FIELDS(BeHuangJin, Tank_Win_Ani, Tank_DuoJiaoAni, Tank6_ShouAni, TankWinAniTime,
           TankDuoJiaoTime, Tank6_ShouZhuanAniTime, Tank6_ShouZhuanAudio, Tank6_ShouZhuanAudioTime);
    FIELDS(BeTransformPlayer, CarAndRobotInfo, bodyTF, AutoTransformDelayTM);
    CALL(showRoleAppear);
    CALL(SetShowSpecialAni);
    CALL(ShowTransformCarToRobot);
}

namespace {
constexpr const char* formKey = "BeTransformRobot";
constexpr float headSeconds = 0.1f;

bool IsDriverScreenOpen() {
    return PanelSelectTank::bePanelActive() || PanelTankUpdate::bePanelActive();
}
bool IsVehicleScreenOpen() {
    return PanelSelectPlane::bePanelActive() || PanelPlaneUpdate::bePanelActive();
}
void ShowAll(const List<Ref<Object>>& parts, bool isShown) {
    for (const Ref<Object>& part : parts) SetActive(part, isShown);
}
void PlayEffect(const Ref<AudioClip>& clip) {
    if (clip) SoundEffectMgr::self->SetPlayEffectAC(clip);
}
Ref<AudioClip> Of(const List<Ref<AudioClip>>& clips, int index) {
    return index >= 0 && index < clips.Count() ? clips[index] : nullptr;
}
void ShrinkHead(const Ref<Object>& head) {
    Tween::ScaleTo(head, 0.f, headSeconds).RealTime();
}
void GrowHead(const Ref<Object>& head) {
    head->Show();
    head->SetLocalScale(Vector3::zero);
    Tween::ScaleTo(head, 1.f, headSeconds).RealTime();
}
}  // namespace

void UiRole::OnCreate() {
    gandroUI = GetInChildren<GandroUI>(true);
}

void UiRole::OnShow() {
    // Beats left over from a clip that was cut off by hiding must not fire at the next showing.
    beats.clear();
    if (BeHuangJin && IsDriver()) PlanFireworks();
    if (BeHuangJin && IsDriver() && IsDriverScreenOpen()) SetAnimParam(State::PaQi);
    for (const Ref<Object>& effect : {Tank_Win_Ani, Tank_DuoJiaoAni, Tank6_ShouAni})
        SetActive(effect, false);
    beAppearAni = beShowSpecialAni = false;
    if (BeTransformPlayer) InitRobotCarAni();
    beSpecialAudioClip = beShowAppearAni = false;
    if (IsDriverScreenOpen() || IsVehicleScreenOpen()) Run(CheckAppear());
    curAutoTransDelayTM = -1;
}

Sequence UiRole::CheckAppear() {
    beAppearAni = true;
    co_await Seconds(0.5f);
    // showRoleAppear may have been called from elsewhere during the half second; beShowAppearAni
    // then keeps the entrance from running twice.
    if (!beShowAppearAni) showRoleAppear();
}

void UiRole::showRoleAppear() {
    beShowAppearAni = beAppearAni = true;
    if (object.IsActive()) Run(ShowAppearSpecialAni());
    if (!IsDriver()) return;
    if (BeJiJia) PlayEffect(SoundEffectMgr::self->E_Role1_5);
    if (BeJiJia || BeHuangJin) SetAnimParam(State::PaQi);
}

Sequence UiRole::ShowAppearSpecialAni() {
    co_await Data::self->GameDelayTime(SpecialAniDelay);
    // Cleared before the call, since SetShowSpecialAni returns at once while it is set.
    beAppearAni = false;
    SetShowSpecialAni();
}

void UiRole::SetShowSpecialAni() {
    if (beShowSpecialAni || beAppearAni) return;
    // Further taps are locked out in two ways: here for SpecialDelayTM, while a change of form
    // sets beShowSpecialAni itself and frees it 0.2 seconds after its clip has ended.
    if (!BeTransformPlayer) Run(ShowSpecialAniDelay());
    if (BeTransformPlayer && IsDriver())
        SetTransformRobotToCar();
    else
        SetAnimParam(State::Special);
    SetShowSpecialAudioClip();
}

Sequence UiRole::ShowSpecialAniDelay() {
    beShowSpecialAni = true;
    co_await Data::self->GameDelayTime(SpecialDelayTM);
    beShowSpecialAni = beAppearAni = false;
}

void UiRole::SetShowSpecialAudioClip() {
    // The voice has its own pause. With SpecialDelayTM at 2 and soundDelayTM at 5, a second
    // show-off after 3 seconds moves but says nothing.
    if (beSpecialAudioClip) return;
    Run(SpecialAudioClipDelay());
    SoundEffectMgr& sounds = *SoundEffectMgr::self;
    sounds.SetPlaySpeakAC(Of(IsDriver() ? sounds.E_UI_Tank : sounds.E_UI_Plane, roleI));
    PlayEffect(Of(IsDriver() ? sounds.E_UI_TankCar : sounds.E_UI_PlaneAir, roleI));
}

Sequence UiRole::SpecialAudioClipDelay() {
    beSpecialAudioClip = true;
    co_await Data::self->GameDelayTime(soundDelayTM);
    beSpecialAudioClip = false;
}

void UiRole::SetAnimParam(State state) {
    if (!myAnimator) return;
    const auto scaleBody = [this](float scale) { Tween::ScaleTo(bodyTF, scale, 0.5f).RealTime(); };
    switch (state) {
        case State::Special:
            if (gandroUI) gandroUI->SetStateType(GandroUI::StateType::Pose);
            break;
        case State::Move:
            // Forward tells the robot's Move from the car's: 1 for the robot, 0 for the car.
            // beUiShowRobot must therefore be up to date before Move is asked for.
            if (BeTransformPlayer)
                myAnimator->SetFloat("Forward", BeTransformRobot || beUiShowRobot ? 1 : 0);
            break;
        case State::Transform:
            scaleBody(CarAndRobotInfo.RobotInitScale);
            break;
        case State::TransformCar:
            scaleBody(CarAndRobotInfo.CarInitScale);
            break;
        default:
            break;
    }
    myAnimator->SetInteger("StateI", static_cast<int>(state));
}

void UiRole::OnFrame() {
    if (!myAnimator) return;
    curAnimatorStateInfo = myAnimator->State();
    RunBeats();
    // This comes before the return to rest below: when a change ends away from the drivers'
    // screens, EndTransform sets beUiShowRobot, and the Move asked for afterwards then gets
    // Forward 1.
    if (IsDriver() && BeTransformPlayer) CheckTransform();
    const bool isHome = curAnimatorStateInfo.IsName(IsDriver() ? "Move" : "Stand");
    if (!isHome && curAnimatorStateInfo.normalizedTime >= 1)
        SetAnimParam(IsDriver() ? State::Move : State::Stand);
}

void UiRole::RunBeats() {
    if (!curAnimatorStateInfo.IsName(beatsOf)) return;
    // Times are fractions of the clip, and a slow frame catches up in order. With the default
    // fireworks, a step from 0.3 to 0.58 fires the beats at 0.33, 0.35 and 0.55; the one at 0.6
    // stays.
    while (!beats.empty() && curAnimatorStateInfo.normalizedTime >= beats.front().time) {
        // Taken out before it runs, so a beat may replace the plan without upsetting this loop.
        const Beat due = std::move(beats.front());
        beats.erase(beats.begin());
        due.run();
    }
}

void UiRole::CheckTransform() {
    // Counting starts when a change ends on a drivers' screen. If SetShowSpecialAni turns the call
    // away, the count goes on and asks again next frame; once a change starts, it falls back to
    // -1.
    if (curAutoTransDelayTM >= 0) {
        curAutoTransDelayTM += Tool::deltaTime;
        if (AutoTransformDelayTM != 0 && curAutoTransDelayTM > AutoTransformDelayTM &&
            beTransformAniOver)
            SetShowSpecialAni();
    }
    const bool isChanging =
        curAnimatorStateInfo.IsName("Transform") || curAnimatorStateInfo.IsName("TransformCar");
    // The finished clip can stay current for more frames, and beTransformAniOver makes sure that
    // EndTransform runs once for each change.
    if (isChanging && !beTransformAniOver && curAnimatorStateInfo.normalizedTime >= 1)
        EndTransform();
}

void UiRole::SetTransformRobotToCar() {
    const SoundEffectMgr& sounds = *SoundEffectMgr::self;
    CarRobotTF& forms = CarAndRobotInfo;
    beTransformAniOver = false;
    beShowSpecialAni = true;
    PlayEffect(Of(sounds.E_UI_Tank, 5));
    curAutoTransDelayTM = -1;
    // Decided before BeTransformRobot flips below. From the car, toCar is false: Transform plays,
    // BeTransformRobot becomes true and 1 is saved, which InitRobotCarAni reads back when the clip
    // ends on a drivers' screen.
    const bool toCar = BeTransformRobot;
    PlanChange(toCar);
    SetAnimParam(toCar ? State::TransformCar : State::Transform);
    PlayEffect(toCar ? sounds.E_TransformCar : sounds.E_TransformRobot);
    ShowAll(toCar ? forms.robotEffectObj : forms.carEffectObj, false);
    Run(TransformDelay(toCar));
    BeTransformRobot = !toCar;
    SetActive(forms.carAniHuanRao, toCar);
    if (!toCar) {
        SetActive(forms.robotAniHuanRao_SF, true);
        Run(ShowRobotLights());
    }
    Settings::SetInt(formKey, BeTransformRobot ? 1 : 0);
}

// Once for each time that he is shown, however often he stamps in.
void UiRole::PlanFireworks() {
    beatsOf = "PaQi";
    beats = {{Tank6_ShouZhuanAudioTime, [this] { PlayEffect(Tank6_ShouZhuanAudio); }},
             {Tank6_ShouZhuanAniTime, [this] { SetActive(Tank6_ShouAni, true); }},
             {TankWinAniTime, [this] { SetActive(Tank_Win_Ani, true); }},
             {0.6f, [this] { SetActive(Tank6_ShouAni, false); }},
             {TankDuoJiaoTime, [this] {
                  SetActive(Tank_DuoJiaoAni, true);
                  PlayEffect(SoundEffectMgr::self->E_Tank6DuoJiao);
              }}};
    SortBeats();
}

// The heads change places, and the robot fires up.
void UiRole::PlanChange(bool toCar) {
    // The beats hold a reference to a member of this figure, which lasts as long as they do, since
    // the figure owns both.
    const CarRobotTF& forms = CarAndRobotInfo;
    beatsOf = toCar ? "TransformCar" : "Transform";
    if (toCar) {
        beats = {{forms.RtoC_RobotHeadDisTM, [&forms] { ShrinkHead(forms.robotHeadObj); }},
                 {forms.RtoC_CarHeadShowTM, [&forms] { GrowHead(forms.carHeadObj); }}};
        return;
    }
    beats = {{forms.CtoR_CarHeadDisTM, [&forms] { ShrinkHead(forms.carHeadObj); }},
             {forms.CtoR_RobotHeadShowTM, [&forms] { GrowHead(forms.robotHeadObj); }},
             {forms.carToRobotJiGuangTM,
              [&forms] {
                  ShowAll(forms.carToRobotJiGuang, true);
                  PlayEffect(forms.jiGuangAudioClip);
              }},
             {forms.carToRobotPenQiTM, [&forms] { ShowAll(forms.carToRobotPenQi, true); }}};
    SortBeats();
}

// RunBeats looks at the front alone, so a late beat listed first would hold up earlier ones. Equal
// times keep the order they were listed in.
void UiRole::SortBeats() {
    const auto isEarlier = [](const Beat& a, const Beat& b) { return a.time < b.time; };
    std::stable_sort(beats.begin(), beats.end(), isEarlier);
}

// The new form's parts appear 0.1 seconds in while the old ones stay, until ShowCarOrRobot sorts
// them out at the end.
Sequence UiRole::TransformDelay(bool beTranscar) {
    co_await Data::self->GameDelayTime(0.1f);
    ShowAll(beTranscar ? CarAndRobotInfo.CarObjs : CarAndRobotInfo.RobotObjs, true);
}

Sequence UiRole::ShowRobotLights() {
    co_await Seconds(1);
    SetActive(CarAndRobotInfo.robotAniHuanRao_CX, true);
}

void UiRole::EndTransform() {
    Run(TransformAniOver());
    if (IsDriverScreenOpen()) {
        curAutoTransDelayTM = 0;
        InitRobotCarAni();
    } else {
        // Elsewhere the figure ends as the robot whatever form was saved, and no count towards the
        // next change is started.
        beUiShowRobot = true;
        ShowCarOrRobot(false);
    }
    beTransformAniOver = true;
}

Sequence UiRole::TransformAniOver() {
    co_await Data::self->GameDelayTime(0.2f);
    beShowSpecialAni = false;
}

void UiRole::InitRobotCarAni() {
    BeTransformRobot = Settings::GetInt(formKey) != 0;
    ShowCarOrRobot(!BeTransformRobot);
    beUiShowRobot = false;
    SetAnimParam(State::Move);
}

void UiRole::ShowCarOrRobot(bool showCar) {
    if (!BeTransformPlayer) return;
    const CarRobotTF& forms = CarAndRobotInfo;
    SetActive(forms.carHeadObj, showCar);
    SetActive(forms.robotHeadObj, !showCar);
    // A change leaves one head shrunk to 0; without this it would stay invisible when its form is
    // next shown directly.
    for (const Ref<Object>& head : {forms.carHeadObj, forms.robotHeadObj})
        head->SetLocalScale(Vector3::one);
    ShowAll(forms.CarObjs, showCar);
    ShowAll(forms.carEffectObj, showCar);
    ShowAll(forms.RobotObjs, !showCar);
    ShowAll(forms.robotEffectObj, !showCar);
    // Looked up after the parts have been switched, so the search meets the form now on show.
    gandroUI = GetInChildren<GandroUI>();
    ShowAll(forms.carToRobotJiGuang, false);
    ShowAll(forms.carToRobotPenQi, false);
    SetActive(forms.carAniHuanRao, showCar);
    bodyTF->SetLocalScale(Vector3::one * (showCar ? forms.CarInitScale : forms.RobotInitScale));
}

// Leaves BeTransformRobot and its setting alone, so a prize does not alter the form that the
// roster remembers.
void UiRole::ShowTransformCarToRobot() {
    if (!BeTransformPlayer) return;
    ShowCarOrRobot(false);
    beUiShowRobot = true;
    SetAnimParam(State::Move);
}
