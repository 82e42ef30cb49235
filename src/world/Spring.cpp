/*
 * Flies an object along a SpringPath and sets the hero down at its end. A contact or ToGround
 * stops the hero's body and then calls SetPlayerMove, which starts the tween; Land gives back
 * gravity and shadow. A board on the path's object is called before the flight and after it, and
 * may change who flies or who the hero is. OnFrame holds the steering while the tween runs.
 */
#include "world/Spring.h"

#include "core/Data.h"
#include "engine/physics/Body.h"
#include "player/Player.h"
#include "world/Boards.h"
#include "world/CameraMgr.h"
#include "world/SpringPath.h"

BIND(Spring, Component) {
    FIELDS(springPath, mSpeed, playerScale, isCollider);
    CALL(SetPlayerMove);
}

void Spring::OnCreate() {
    initScale = object.LocalScale();
    if (!springPath && object.Parent()) springPath = object.Parent()->Get<SpringPath>();
    if (springPath) board = springPath->Get<IBoard>();
}

void Spring::OnTriggerEnter(Object& other) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (isCollider || !hero || hero->isDead || !Player::IsHero(other)) return;
    isCollider = true;
    Pop();
    HoldHero();
    SetPlayerMove();
}

void Spring::Pop() {
    const Ref<Object> pad = object;
    Tween::ScaleTo(pad, initScale * 1.2f, 0.1f).OnDone([pad, rest = initScale] {
        Tween::ScaleTo(pad, rest, 0.5f);
    });
}

void Spring::HoldHero() {
    Body& body = *Data::self->CurPlayer->thisRigidbody;
    // Gravity would pull the body off the arc; Land turns it on again.
    body.useGravity = false;
    body.velocity = {};
}

void Spring::ToGround(OnMoveEnd whenLanded) {
    callBack = std::move(whenLanded);
    HoldHero();
    SetPlayerMove();
}

void Spring::SetPlayerMove() {
    // Must come before moveTF is read, so that a board can first name another flyer through
    // SetMoveTF.
    if (board) board->BeforeBoard();
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!moveTF) {
        moveTF = hero->object;
        hero->SetState(Player::StateEnum::Board);  // which leaves the player no control
        SetActive(hero->shadowTF, false);
    }
    // Must come before the new tweens, which it would otherwise stop as well.
    Tween::StopAll(*moveTF);
    Tween::ScaleTo(moveTF, playerScale, 1);
    springPath->speed = mSpeed;
    flight = springPath->SetPathMove(moveTF).OnDone([this] { Land(); });
}

// Neither a blow nor a revival in the air lets the hero steer there. A flight also ends when
// another vehicle takes the place of who flies.
void Spring::OnFrame() {
    // The hold is taken in each frame of the flight, but released once, when flying turns to not
    // flying.
    const bool wasFlying = std::exchange(isFlying, flight.IsRunning());
    if (isFlying)
        Data::self->controls.steering.Take(Hold::Grip);
    else if (wasFlying)
        Data::self->controls.steering.Release(Hold::Grip);
}

void Spring::OnHide() {
    // Gives back a hold that OnFrame may no longer get to release.
    if (std::exchange(isFlying, false) && Data::self)
        Data::self->controls.steering.Release(Hold::Grip);
}

void Spring::Land() {
    if (const Ref<Player> hero = Data::self->CurPlayer) {
        hero->object.SetEulerAngles({});
        hero->thisRigidbody->velocity = {};
    }
    if (board) board->AfterBoard();
    // The board may have put another hero in place.
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    if (hero->isComeEnd || hero->IsShiYong) CameraMgr::self->SetFollowTarget(hero->object);
    hero->thisRigidbody->useGravity = true;
    SetActive(hero->shadowTF, true);
    // A hero whose state has changed in the air keeps the new one.
    const bool isStillFlying = hero->curStateType == Player::StateEnum::Board ||
                               hero->curStateType == Player::StateEnum::BoardLoop;
    if (isStillFlying) hero->SetState(Player::StateEnum::BoardEnd);
    // Emptied before the call, so that the callback can start another ToGround without losing its
    // new callback.
    if (const OnMoveEnd landed = std::exchange(callBack, nullptr)) landed();
}
