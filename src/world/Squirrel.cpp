/*
 * Takes a caged squirrel from waiting through its rescue to its escape. SetDown frees it and Fall
 * lowers it to the ground; otherwise the animator's present state decides whether OnFrame calls
 * Fidget, Thank or RunAway. For the escape the animated body is parted from this object and runs
 * off, leaving coins, until both are hidden. While it is still caged and left behind, the hud
 * shows its call for help.
 */
#include "world/Squirrel.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/Random.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"
#include "world/Cage.h"
#include "world/CameraMgr.h"

BIND(Squirrel, Component) {
    FIELDS(downSpeed, escapeSpeed);
    FIELDS(escapeTm, perCreatCoinTime);
    FIELDS(coinObj, thankAC);
    FIELDS(isDown, beHasEscape);
}

void Squirrel::OnCreate() {
    animator = GetInChildren<Animator>(true);
    cage = GetInParents<Cage>();
}

void Squirrel::OnHide() {
    // OnFrame may no longer run to withdraw the call.
    AskForHelp(false);
}

void Squirrel::SetDown() {
    isDown = beHasEscape = true;
    // The cage no longer carries it along, but the reference from OnCreate stays, and Fall and
    // Thank need it.
    object.SetParent(nullptr);
    // The cage may have swung.
    object.SetEulerAngles({0, object.EulerAngles().y, 0});
}

void Squirrel::OnFrame() {
    if (!Data::self->CurPlayer) return;
    CheckShowHelpAni();
    // The clip checks wait until it has landed, where Fall starts the clip that they go on from.
    if (isDown) return Fall();
    const StateInfo state = animator->State();
    const bool isOver = state.normalizedTime >= 1;
    if (isOver && (state.IsName("Idle") || state.IsName("IdleSpecial"))) Fidget();
    if (state.IsName("Rescued")) Thank(state.normalizedTime);
    if (state.IsName("Escape")) RunAway();
}

void Squirrel::Fall() {
    object.MoveOwn(Vector3::up * (-downSpeed * Clock::deltaTime));
    const Ref<Object> shadow = Data::self->CurPlayer->shadowTF;
    // The shadow gives the height of the ground; without one the hero's own height serves.
    const float ground = shadow ? shadow->Position().y : Data::self->CurPlayer->object.Position().y;
    if (object.Position().y > ground) return;
    isDown = false;
    cage->SetPlayBom();
    animator->Play("Rescued");
    animator->object.SetLocalY(0);
}

void Squirrel::Fidget() {
    animator->Play(Random::game.Below(0, 2) == 0 ? "IdleSpecial" : "Idle");
}

void Squirrel::Thank(float clipTime) {
    // Clip time is a share of the length: in a clip of 2 seconds the thanks come at 0.8, and the
    // flag keeps them to one time.
    if (clipTime >= 0.4f && !isPlaySavedAC) {
        isPlaySavedAC = true;
        cage->SetSaved();
        SoundEffectMgr::self->SetPlayEffectAC(thankAC);
    }
    if (clipTime >= 1) Escape();
}

void Squirrel::Escape() {
    animator->Play("Escape");
    endEscapeTm = Clock::time + escapeTm;
    cage->object.SetEulerAngles({0, 270, 0});
    // Once parted, the body is no longer hidden along with this object, so RunAway hides both.
    animator->object.SetParent(nullptr);
    animator->object.SetLocalEulerAngles({0, 90, 0});
    coinTm = 0;
}

void Squirrel::RunAway() {
    Object& body = animator->object;
    coinTm += Clock::deltaTime;
    // The overshoot is dropped: with perCreatCoinTime 0.5 and frames of 0.2 seconds, a coin comes
    // every 0.6 seconds.
    if (coinTm > perCreatCoinTime) {
        coinTm = 0;
        const Vector3 hero = Data::self->CurPlayer->object.Position();
        // The coin takes the hero's x and the body's z, so that it lies in line with him.
        Data::self->objectPool->SetSpawn(coinObj, {hero.x, hero.y + 2.3f, body.Position().z});
    }
    body.MoveOwn(Vector3::right * (-escapeSpeed * Clock::deltaTime));
    if (Clock::time < endEscapeTm) return;
    object.Hide();
    body.Hide();
}

void Squirrel::CheckShowHelpAni() {
    constexpr float farBehind = 20;
    const float z = object.Position().z;
    // With the hero at z 50, a squirrel at 25 counts as left behind and one at 35 does not.
    const bool isLeftBehind = Data::self->CurPlayer->object.Position().z - z > farBehind;
    AskForHelp(!beHasEscape && isLeftBehind && CameraMgr::self &&
               !CameraMgr::self->IsInCameraView(z));
}

void Squirrel::AskForHelp(bool isAsking) {
    if (GamePanel::self) GamePanel::self->SetShowRabbitHelpAni(object, isAsking);
}
