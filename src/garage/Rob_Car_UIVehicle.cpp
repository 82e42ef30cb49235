/*
 * Turns a menu figure from car to robot and back by hanging timed steps on the progress of an
 * animator clip. SetState names the clip in change and has beats filled; SubUpdate waits until the
 * animator is in that state, runs the beats whose time has come and lets EndChange settle parts
 * and animator. Scaling runs apart from this in growths, which move on even when no clip is
 * awaited. SubOnEnable and SetRobotShow drop change, beats and growths together before they set a
 * finished form, so nothing of a change cut short can still happen.
 */
#include "garage/Rob_Car_UIVehicle.h"

#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"
#include "engine/picture/Layer.h"
#include "engine/sound/AudioClip.h"
#include "garage/Figures.h"
#include "garage/PanelCarport.h"
#include "garage/UiDriver.h"

BIND(Rob_Car_UIVehicle, UiVehicle) {
    FIELDS(robDriverPosTF, robotDriverParentInfoLst, scaleChangeTarget, carInitScale,
           robotInitScale, changeScaleToRobotTime, carObjs, robotObjs);
    FIELDS(hideCarTime, hideRobotTime, showCarTime, showRobotTime, carDriverParent,
           robDriverParent);
    FIELDS(hideCarDriverParentTime, showRobDriverParentTime, hideRobDriverParentTime,
           showCarDriverParentTime, hideCarDriverParentLastTime, showRobDriverParentLastTime,
           hideRobDriverParentLastTime, showCarDriverParentLastTime);
    FIELDS(lunTaiEffect, jiGuangEffects, robotHandEffect, wingEffects, bianXingEffect,
           showJiGuangEffectTime, showBianXingEffectTime, carToRobAC, robToCarAC, gunAC);
    CALL(SetRobotShow);
    CALL(SetRobotShowRole);
}

namespace {
void ShowAll(const List<Ref<Object>>& parts, bool isShown) {
    for (const Ref<Object>& part : parts) SetActive(part, isShown);
}
}  // namespace

void Rob_Car_UIVehicle::SubOnEnable() {
    PlaceSeat(robDriverPosTF, robotDriverParentInfoLst);
    change = nullptr;
    beats.clear();
    growths.clear();
    ShowForm(false);
    // ShowForm leaves these alone, so a change that was cut short could have left them on.
    for (const auto* effects : {&jiGuangEffects, &robotHandEffect, &wingEffects})
        ShowAll(*effects, false);
    SetActive(bianXingEffect, false);
}

// At once. Only the seat of this form holds anybody who can be seen: screens put a driver on each.
void Rob_Car_UIVehicle::ShowForm(bool isRobot) {
    myAnimator->SetBool("IsRobot", isRobot);
    ShowAll(carObjs, !isRobot);
    ShowAll(lunTaiEffect, !isRobot);
    ShowAll(robotObjs, isRobot);
    // The seats are hidden by scale, not switched off, so that Grow can bring them back gradually
    // from 0.
    carDriverParent->SetLocalScale(Vector3::one * (isRobot ? 0.f : 1.f));
    robDriverParent->SetLocalScale(Vector3::one * (isRobot ? 1.f : 0.f));
    scaleChangeTarget->SetLocalScale(Vector3::one * (isRobot ? robotInitScale : carInitScale));
}

void Rob_Car_UIVehicle::SetRobotShow() {
    change = nullptr;
    beats.clear();
    growths.clear();
    ShowForm(true);
    ShowAll(robotHandEffect, true);
    ShowAll(wingEffects, true);
}

void Rob_Car_UIVehicle::SetRobotShowRole(int roleI) {
    // A row outside the list leaves the seat where it is.
    if (roleI >= 0 && roleI < robotDriverParentInfoLst.Count())
        robotDriverParentInfoLst[roleI].Place(*robDriverPosTF);
}

void Rob_Car_UIVehicle::SetState(int state, bool toIdleAfterwards) {
    needBackToIdle = toIdleAfterwards;
    switch (state) {
        case ToRobot:
            change = "car_Transform";
            BecomeRobot();
            break;
        case ToCar:
            change = "rob_Transform";
            BecomeCar();
            break;
        case Come:
            Speak();
            break;
        case GiftCome:
            change = "GiftCome";
            // EndChange may have left this at 1 after an earlier entrance, so each new one sets it
            // back to 0.
            myAnimator->SetInteger("transformStep", 0);
            myAnimator->Play(change);
            BecomeRobot();
            break;
        case OfferCome:
            change = "LiBao_Come";
            myAnimator->SetInteger("transformStep", 0);
            BecomeRobot();
            break;
        default:
            break;
    }
    myAnimator->SetInteger("StateI", state);
}

// IsRobot is set at once because EndChange reads it to decide which parts stay. The new list
// replaces whatever an earlier change still had to do. Its order matters only for beats that fall
// due in the same frame: they run from first to last.
void Rob_Car_UIVehicle::BecomeRobot() {
    myAnimator->SetBool("IsRobot", true);
    ShowAll(lunTaiEffect, false);
    ShowAll(robotHandEffect, true);
    // Grow starts from the scale it finds, so the seat has to be at 0 before its beat comes.
    robDriverParent->SetLocalScale(Vector3::zero);
    PlayChangeSound(carToRobAC);
    beats = {
        {showRobotTime,
         [this] {
             ShowAll(robotObjs, true);
             Grow(scaleChangeTarget, robotInitScale, changeScaleToRobotTime);
         }},
        {hideCarTime, [this] { ShowAll(carObjs, false); }},
        {showJiGuangEffectTime,
         [this] {
             for (const auto* effects : {&jiGuangEffects, &wingEffects})
                 for (const Ref<Object>& effect : *effects) Figures::Restart(effect);
             PlayChangeSound(gunAC);
         }},
        {showBianXingEffectTime, [this] { Figures::Restart(bianXingEffect); }},
        {hideCarDriverParentTime, [this] { Grow(carDriverParent, 0, hideCarDriverParentLastTime); },
         true},
        {showRobDriverParentTime,
         [this] {
             // The driver moves over before the seat starts to grow, so he comes into view with
             // it.
             TakeSeat(robDriverPosTF);
             Grow(robDriverParent, 1, showRobDriverParentLastTime);
         },
         true},
    };
}

// The way back has no beat for lunTaiEffect: EndChange turns it on when the clip is over.
void Rob_Car_UIVehicle::BecomeCar() {
    myAnimator->SetBool("IsRobot", false);
    ShowAll(robotHandEffect, false);
    ShowAll(wingEffects, false);
    PlayChangeSound(robToCarAC);
    beats = {
        {showCarTime,
         [this] {
             ShowAll(carObjs, true);
             Grow(scaleChangeTarget, carInitScale, 0.3f);
         }},
        {hideRobotTime, [this] { ShowAll(robotObjs, false); }},
        {hideRobDriverParentTime, [this] { Grow(robDriverParent, 0, hideRobDriverParentLastTime); },
         true},
        {showCarDriverParentTime,
         [this] {
             TakeSeat(driverPosTF);
             Grow(carDriverParent, 1, showCarDriverParentLastTime);
         },
         true},
    };
}

void Rob_Car_UIVehicle::SubUpdate() {
    StepGrowths();
    const StateInfo state = myAnimator->State();
    // Until the animator has entered the awaited state, its time belongs to another clip and would
    // set off beats too early.
    if (!change || !state.IsName(change)) return;
    // What is due may hide this figure, and with it all that was to follow.
    for (size_t i = 0; i < beats.size();) {
        // Times are shares of the clip: a beat at 0.4 runs in the first frame that stands at 0.4
        // or later, even if a long frame jumped past it. The index moves on only over beats not
        // yet due, since erasing one brings the next into its place.
        if (state.normalizedTime < beats[i].time) {
            ++i;
            continue;
        }
        // Taken out of the list before it runs, because running it may clear beats and would then
        // destroy the function in the middle of its own call.
        const Beat due = std::move(beats[i]);
        beats.erase(beats.begin() + static_cast<long>(i));
        due.run();
    }
    if (state.normalizedTime >= 1 && needBackToIdle) EndChange();
}

// Both sets of parts are set again from IsRobot, so the form is right even if a beat was placed
// beyond the end of the clip.
void Rob_Car_UIVehicle::EndChange() {
    needBackToIdle = false;
    const bool isRobot = myAnimator->GetBool("IsRobot");
    ShowAll(carObjs, !isRobot);
    ShowAll(robotObjs, isRobot);
    if (!isRobot) ShowAll(lunTaiEffect, true);
    if (PanelCarport* const garage = Garage()) garage->isShowingSpeciualAnim = false;
    const bool isEntrance =
        myAnimator->State().IsName("GiftCome") || myAnimator->State().IsName("LiBao_Come");
    // An entrance moves on through transformStep and leaves StateI as it is; the other changes
    // send StateI back to Idle.
    myAnimator->SetInteger(isEntrance ? "transformStep" : "StateI", isEntrance ? 1 : Idle);
    change = nullptr;
}

// Only beats still to come are dropped; a seat already growing or shrinking finishes.
void Rob_Car_UIVehicle::SetDriverParamsFalse() {
    std::erase_if(beats, [](const Beat& beat) { return beat.isForDriver; });
}

// The garage has one driver for both seats; screens have one for each.
void Rob_Car_UIVehicle::TakeSeat(const Ref<Object>& seat) {
    PanelCarport* const garage = Garage();
    if (!garage) return;
    garage->SetDriverParent(seat, false);
    garage->SetCurDriverAnim(UiDriver::IdleOnCar, false);
}

// A node has one growth at most: a new one replaces the old and goes on from the present scale, so
// there is no jump. Only x is read, as the scale is the same on all axes.
void Rob_Car_UIVehicle::Grow(const Ref<Object>& node, float to, float seconds) {
    std::erase_if(growths, [&](const Growth& growth) { return growth.node == node; });
    growths.push_back({node, node->LocalScale().x, to, seconds});
}

void Rob_Car_UIVehicle::StepGrowths() {
    const float passed = Layer::PassedFor(object);
    for (Growth& growth : growths) {
        growth.passed += passed;
        // With seconds at 0 the share is 1 straight away, which also avoids dividing by zero.
        const float share = growth.passed < growth.seconds ? growth.passed / growth.seconds : 1;
        // Fast first, then slower: at half the time the share is 0.5 and eased is 0.75, so a seat
        // shrinking from 1 to 0 is already at 0.25.
        const float eased = 1 - (1 - share) * (1 - share);
        growth.node->SetLocalScale(Vector3::one *
                                   (growth.from + (growth.to - growth.from) * eased));
    }
    // A finished growth has just been set to its exact end value, so it can go.
    std::erase_if(growths, [](const Growth& growth) { return growth.passed >= growth.seconds; });
}

void Rob_Car_UIVehicle::PlayChangeSound(const Ref<AudioClip>& clip) const {
    const Ref<Object> holder = object.Parent();
    const bool isInGarage = holder && holder->name == "CarPos";
    // A figure standing under CarPos stays silent while an offer is open; anywhere else the clip
    // plays if there is one.
    if (clip && !(isInGarage && Figures::IsOfferOpen()))
        SoundEffectMgr::self->SetPlayEffectAC(clip);
}
