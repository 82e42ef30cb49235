/*
 * Drives the station's animator from its landing through a cycle of rest and play.
 * Station::OnFrame reads the current state, counts time in it and answers with triggers and flags;
 * StationAni sits on the states themselves, takes those flags back and lets the hero go on. State
 * and parameter names link the two to the animator's graph, so a renamed one has to change in each
 * place.
 */
#include "world/Station.h"

#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"
#include "world/EndLessModeMgr.h"

BIND(Station, Component) {
    FIELDS(idle1ExistTime, idle2ExistTime, toShowTime, toShowRate, toWelcomeTime, toWelcomeRate);
    FIELD(effect);
    CALL(ShowWindows);
}
BIND(StationAni, StateBehaviour) {
    FIELD(enterAudio);
}

namespace {
bool IsArriving(const StateInfo& state) {
    return state.IsName("ComeIn") || state.IsName("Transform");
}
}  // namespace

void Station::OnCreate() {
    myAnimator = GetInChildren<Animator>(true);
}

void Station::OnShow() {
    myAnimator->Play("Null");
    isPlayShowEnd = isPlayWelcomeEnd = false;
    Idle1ToIdle2time = jumpTime = 0;
    SetActive(effect, false);
}

void Station::SetComeIn() {
    myAnimator->SetTrigger("beTransform");
}

void Station::ShowWindows(bool show) {
    Log::Passing(show ? "SHOW" : "HIDE");
}

void Station::OnFrame() {
    const StateInfo state = myAnimator->State();
    if (state.IsName("Null") || IsArriving(state)) return;
    SetActive(effect, true);
    const bool isResting = state.IsName("Idle1"), isPlaying = state.IsName("Idle2");
    // Show and Welcome stop this clock, so a trick doesn't shorten the play.
    if (isResting || isPlaying) Idle1ToIdle2time += Clock::deltaTime;
    if (isPlaying) jumpTime += Clock::deltaTime;
    if (!isResting && Idle1ToIdle2time > idle2ExistTime) {
        myAnimator->SetTrigger("beTakeUp");
        isPlayShowEnd = isPlayWelcomeEnd = false;
        Idle1ToIdle2time = jumpTime = 0;
    } else if (isResting && Idle1ToIdle2time > idle1ExistTime) {
        myAnimator->SetTrigger("beThrow");
        myAnimator->SetBool("beIdle2", true);
        Idle1ToIdle2time = jumpTime = 0;
    } else if (isPlaying) {
        PlayInIdle2();
    }
}

// Both clocks start from zero together and OnFrame checks idle2ExistTime first, so a trick comes
// only if its time lies below that. The draw is made anew each frame: at 60 frames a second, a
// rate of 0.01 takes about 1.7 seconds on average.
void Station::PlayInIdle2() {
    const float chance = Random::effects.Fraction();
    if (jumpTime > toShowTime && chance < toShowRate && !isPlayShowEnd) {
        myAnimator->SetBool("beShow", true);
        isPlayShowEnd = true;
    }
    if (jumpTime > toWelcomeTime && chance < toWelcomeRate && !isPlayWelcomeEnd) {
        myAnimator->SetBool("beWelcome", true);
        isPlayWelcomeEnd = true;
    }
}

void StationAni::OnEnter() {
    aniTime = 0;
    SoundEffectMgr::self->SetPlayEffectAC(enterAudio);
    if (clip.IsName("Idle1")) EndLessModeMgr::Instance()->SetIsStationAni(false);
    // Entering one of these answers the request, so the flags are cleared before they can call for
    // it again.
    if (clip.IsName("Idle2") || clip.IsName("Show") || clip.IsName("Welcome"))
        for (const char* const wish : {"beShow", "beIdle2", "beWelcome"})
            animator->SetBool(wish, false);
}

void StationAni::OnUpdate() {
    if (!IsArriving(clip)) return;
    aniTime += Clock::deltaTime;
    EndLessModeMgr& run = *EndLessModeMgr::Instance();
    // Ends the hero's wait after stationAniCanMove seconds, even if Idle1 hasn't been reached.
    if (aniTime > run.stationAniCanMove && run.GetIsStationAni()) run.SetIsStationAni(false);
}
