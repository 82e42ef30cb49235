/*
 * Takes a component through its life: Create, then SetShown on and off, then End. The flags
 * isCreated, isShown and isRemoved let a repeated call return at once, and the steps called here
 * run through Guarded. SetShown enters the component in StepList's lists for the steps that its
 * class overrides, and takes it out again.
 */
#include "engine/Component.h"

#include "engine/Bind.h"
#include "engine/DelayedCalls.h"
#include "engine/Graveyard.h"
#include "engine/Sequencer.h"
#include "engine/StepList.h"

BIND(Component, Thing) {}

// The object comes from BeingFitted, because make builds a component without arguments.
Component::Component() : object(Object::BeingFitted()) {}
Component::~Component() = default;

std::string Component::DescribeStep(const char* step) const {
    return info->name + " of " + object.Path() + ", " + step;
}

void Component::Create() {
    if (isCreated || isRemoved) return;
    // Set before OnCreate, so that a Create from within it does nothing.
    isCreated = true;
    Guarded([&] { OnCreate(); }, "OnCreate");
}

void Component::SetShown(bool shown) {
    if (shown == isShown || (shown && isRemoved)) return;
    isShown = shown;
    const ClassInfo::Steps& steps = info->steps;
    const auto enlist = [&](StepList::Kind kind, bool takesPart) {
        if (!takesPart) return;
        if (shown)
            StepList::lists[kind].Add(*this);
        else
            StepList::lists[kind].Remove(*this);
    };
    // A component hidden before its first frame step leaves this list and joins it again when next
    // shown.
    enlist(StepList::FirstFrame, !hadFirstFrame);
    enlist(StepList::Physics, steps.physics);
    enlist(StepList::Frame, steps.frame);
    enlist(StepList::Late, steps.lateFrame);
    if (shown)
        Guarded([&] { OnShow(); }, "OnShow");
    else
        Guarded([&] { OnHide(); }, "OnHide");
}

void Component::SetOn(bool on) {
    if (on == isOn) return;
    isOn = on;
    if (!on) Sequencer::StopAllOf(*this, true);
    // Before its creation step, the call that shows the object will show it too.
    if (isCreated && object.IsActive()) SetShown(on);
}

// Whatever its last steps do, they come once, and none can show it again.
void Component::End() {
    if (isRemoved) return;
    isRemoved = true;
    // isRemoved is set by now, but SetShown then refuses only to show, so a shown component still
    // gets its OnHide.
    SetShown(false);
    if (isCreated) Guarded([&] { OnDestroy(); }, "OnDestroy");
    // Comes last, to cover sequences begun in OnHide or OnDestroy too.
    Sequencer::StopAllOf(*this);
}

void Component::Remove() {
    if (isRemoved) return;
    End();
    Forget();
    std::erase(object.components, this);
    Graveyard::Bury(this);
}

Running Component::Run(Sequence sequence) {
    return Sequencer::Run(*this, std::move(sequence));
}

void Component::CallLater(const std::string& method, float seconds) {
    DelayedCalls::Add(*this, method, seconds, 0);
}
void Component::CallRepeating(const std::string& method, float firstAfter, float every) {
    DelayedCalls::Add(*this, method, firstAfter, every);
}
void Component::CancelCalls(const std::string& method) {
    DelayedCalls::Cancel(*this, method);
}
