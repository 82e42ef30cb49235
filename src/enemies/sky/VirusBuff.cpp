/*
 * Moves a drop through three phases, which OnFrame tells apart by isBuffing and target: waiting
 * until the craft is within trackerDis, flying to the chosen place, and counting down while it
 * sticks. OnInit puts it back into the first phase, and OnDispose takes it off the craft.
 */
#include "enemies/sky/VirusBuff.h"

#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "player/FollowC.h"
#include "world/MovePathControl.h"

BIND(VirusBuff, ObjectBase) {
    FIELDS(buffTm, trackerDis, reachDis, trackSpeed, stickAC, buffIndex, curBuffTm, isBuffing);
}

void VirusBuff::OnInit() {
    isBuffing = false;
    target = nullptr;
    curBuffTm = buffTm;
}

void VirusBuff::OnDispose() {
    if (FollowC::self) FollowC::self->RemoveVirusBuff(*this);
    object.Hide();  // also when the craft fell with it
}

void VirusBuff::OnFrame() {
    const Ref<FollowC> craft = FollowC::self;
    if (!craft || !craft->object.IsActive()) return object.Hide();
    if (isBuffing) {
        // With buffTm 6 and 0.02 seconds a frame this takes about 300 frames; ReduceTm(1) saves
        // about 50 of them.
        curBuffTm -= Clock::deltaTime;
        if (curBuffTm <= 0) object.Hide();
    } else if (!target) {
        if (Distance(object.Position(), craft->object.Position()) < trackerDis) SetTarget();
    } else if (craft->GetBuffPointUsed(buffIndex)) {
        SetTarget();  // another one was faster
    } else {
        // At a trackSpeed of 30 and 0.02 seconds a frame it moves at most 0.6 units.
        object.SetPosition(
            MoveTowards(object.Position(), target->Position(), trackSpeed * Clock::deltaTime));
        if (Distance(object.Position(), target->Position()) < reachDis) Stick();
    }
}

void VirusBuff::SetTarget() {
    buffIndex = FollowC::self->GetBuffTarget();
    // One that has all that it can carry gets another one that costs it nothing.
    if (buffIndex < 0)
        target = FollowC::self->object;
    else
        target = FollowC::self->buffPoints[buffIndex];
    if (movePathControl) movePathControl->SetTargetDead();
}

void VirusBuff::Stick() {
    isBuffing = true;
    // As a child of its target it moves along with it, so OnFrame no longer sets its position.
    object.SetParent(target);
    FollowC::self->SetVirusBuff(*this);
    SoundEffectMgr::self->SetPlayEffectAC(stickAC);
}
