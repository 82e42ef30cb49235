/*
 * Carries a platform from its place to its target in a fixed time while keeping the hero between
 * the doors. ElevatorStart, which sits below the platform, begins the ride when the hero enters:
 * it shows the doors, hands over what is to happen on arrival, ties hero and object pool to the
 * platform and hides itself.
 */
#include "world/ElevatorMove.h"

#include "core/Data.h"
#include "core/MoveWithPlatform.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "player/Player.h"

BIND(ElevatorMove, Component) {
    FIELDS(target, speed, halfLength, squadRoom, isStartMove);
}
BIND(ElevatorStart, Component) {
    FIELDS(doors, others, isEnter);
    CALL(SetMove);
}

void ElevatorMove::OnCreate() {
    myTF = object;
    from = object.Position();
    to = target->Position();
    // Length over speed: 40 units at 5 a second take 8 seconds. Without a speed moveTm keeps its
    // default.
    if (speed > 0) moveTm = (to - from).Length() / speed;
}

float ElevatorMove::GetSpeedZ() const {
    return moveTm > 0 ? (to - from).z / moveTm : 0;
}

void ElevatorMove::Active(std::function<void()> afterMove) {
    isStartMove = true;
    riddenTm = 0;
    afterMoveAction = std::move(afterMove);
    SoundEffectMgr::self->SetPlayloopAC(SoundEffectMgr::self->platMoveAC);
}

// A ride waits for a hero who has fallen, and always ends at its target.
void ElevatorMove::OnFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!isStartMove || Data::self->isGameWin || !hero || hero->isDead) return;
    // The offer to go on has silenced it, or a helicopter that was heard meanwhile.
    SoundEffectMgr& sounds = *SoundEffectMgr::self;
    if (!sounds.IsLoopPlaying()) sounds.SetPlayloopAC(sounds.platMoveAC);
    riddenTm += Tool::deltaTime;
    // Tested before the division below, so a target at the starting place, with a moveTm of 0, is
    // simply reached. On arrival the exact target is set, without rounding.
    const bool isThere = riddenTm >= moveTm;
    object.SetPosition(isThere ? to : Lerp(from, to, riddenTm / moveTm));
    if (!isThere) return;
    // Cleared before the callback, so the ride already counts as over when that runs.
    isStartMove = false;
    SoundEffectMgr::self->SetLoopAudioStop();
    if (afterMoveAction) afterMoveAction();
}

void ElevatorMove::OnLateFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!isStartMove || !hero) return;
    // With a halfLength of 30, a squadRoom of 8 and a hero 2 wide, he may be 20 from the middle.
    // The floor of 0 keeps the clamp's lower bound from passing its upper one on a short platform.
    const float reach = std::max(0.f, halfLength - squadRoom - hero->myTFWidth);
    const float middle = object.Position().z;
    hero->object.SetZ(std::clamp(hero->object.Position().z, middle - reach, middle + reach));
}

void ElevatorStart::OnCreate() {
    move = GetInParents<ElevatorMove>();
    // Hidden until the ride, so that the hero can drive on.
    for (const Ref<Object>& part : doors) part->Hide();
    for (const Ref<Object>& part : others) part->Hide();
}

void ElevatorStart::OnTriggerEnter(Object& other) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (isEnter || !hero || !hero->isComeEnd || !Player::IsHero(other)) return;
    isEnter = true;
    SetMove();
}

void ElevatorStart::SetMove() {
    for (const Ref<Object>& part : others) part->Show();
    for (const Ref<Object>& part : doors) part->Show();
    // Null with fewer than two doors. Picked out here so that the callback holds the door itself
    // and not this trigger, which is hidden by then.
    const Ref<Object> exit = doors.Count() > 1 ? doors[1] : nullptr;
    move->Active([exit] {
        SetActive(exit, false);
        // Looked up on arrival, because the hero may have gone since the start.
        if (Data::self->CurPlayer) Data::self->CurPlayer->SetAboutPlane(false, nullptr);
    });
    Data::self->CurPlayer->SetAboutPlane(true, move);
    Data::self->objectPool->move->SetMove(move->object);
    object.Hide();
}
