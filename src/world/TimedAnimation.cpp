/*
 * Plays clips by the clock, in coroutines that start when their object is shown, or from a
 * behaviour on an animator's state. Progress is read from normalizedTime, which counts passes of a
 * clip: 2.5 is halfway through the third.
 */
#include "world/TimedAnimation.h"

#include "core/Data.h"
#include "engine/animation/Animator.h"

BIND_ENUM(AnimatorShowType, ALWAYS, INTERVAL_PLAY, INTERVAL_APPEAR)
BIND(DoAnimator, Component) {
    FIELDS(thisAni, aniShowType, startTime, continueTimes, intervalTime, beAlwaysShow);
}
BIND(DoAnimatorIdleToSpecial, Component) {
    FIELDS(thisAni, beHasAniAppear, startSpecialTime, continueSpecialLoopTimes, intervalIdleTime,
           beShowSpecialAni);
}
BIND(AnimatorStateChange, StateBehaviour) {
    FIELDS(loopTm, curAni, toAni);
}

void DoAnimator::OnShow() {
    Run(Play());
}

Sequence DoAnimator::Play() {
    if (startTime != 0) {
        thisAni->object.SetActive(beAlwaysShow);
        // The animator gets one frame to put a visible thing into its pose before it is stopped.
        co_await NextFrame();
        thisAni->SetOn(false);
        co_await Data::self->GameDelayTime(startTime);
    }
    thisAni->SetOn(true);
    thisAni->object.Show();
    if (aniShowType == AnimatorShowType::ALWAYS) co_return;
    const bool isHeld = aniShowType == AnimatorShowType::INTERVAL_PLAY;
    int played = 0;
    // A held animator keeps its count, so the passes already played are added: with continueTimes
    // 2 it stops at 2, then at 4. For a hidden one played stays 0, which relies on the clip
    // beginning anew when shown.
    const auto hasPlayed = [&] {
        return thisAni->State().normalizedTime >= static_cast<float>(continueTimes + played);
    };
    while (true) {
        co_await Until(hasPlayed);
        if (isHeld)
            thisAni->SetOn(false);
        else
            thisAni->object.Hide();
        co_await Data::self->GameDelayTime(intervalTime);
        if (isHeld) played = static_cast<int>(thisAni->State().normalizedTime);
        thisAni->SetOn(true);
        thisAni->object.Show();
    }
}

void DoAnimatorIdleToSpecial::OnShow() {
    beShowSpecialAni = false;
    Run(Play());
}

Sequence DoAnimatorIdleToSpecial::Play() {
    thisAni->Play(beHasAniAppear ? "Appear" : "Idle");
    co_await Data::self->GameDelayTime(startSpecialTime);
    // The name is checked too, as the state read right after Play may still be Idle with many
    // passes behind it.
    const auto isOver = [this] {
        const StateInfo state = thisAni->State();
        return state.IsName("Special") &&
               state.normalizedTime >= static_cast<float>(continueSpecialLoopTimes);
    };
    while (true) {
        thisAni->Play("Special");
        beShowSpecialAni = true;
        co_await Until(isOver);
        beShowSpecialAni = false;
        thisAni->Play("Idle");
        co_await Data::self->GameDelayTime(intervalIdleTime);
    }
}

void AnimatorStateChange::OnUpdate() {
    if (clip.IsName(curAni) && clip.normalizedTime >= loopTm) animator->Play(toAni);
}
