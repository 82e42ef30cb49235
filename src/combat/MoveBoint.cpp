/*
 * Plays the segments of a shot's path in order. The controller holds the index of the current
 * segment, starts it with the shot and the latest target, and updates it each frame until it
 * reports its end; past the last one the shot is no longer moved. A segment counts its own time,
 * waits out its delay, then moves the shot in the manner of its type. StartMove has to come before
 * UpdateMove, since it supplies the object to move and clears the flags of an earlier run.
 */
#include "combat/MoveBoint.h"

#include "core/Data.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "engine/picture/Lines.h"
#include "player/Player.h"

BIND_ENUM(MoveBointClip::MoveType, 直线, 追踪, 螺旋, 抛物线)
BIND_RECORD(MoveBointClip) {
    FIELDS(_moveType, _moveSpeed);
    FIELDS(_moveASpeed, _delayToMove, _moveAllTime);
    FIELDS(_beLookRotation, _lookRotationTime);
    FIELDS(_amplitude, _cycle);
    FIELDS(_delaySpiralZ, isPositive, _offestOriginY, isLookAt);
    FIELDS(MoveSpeed, _parabolaGravity, showLine);
}
BIND(MoveBointController, Component) {
    FIELD(_moveClipList);
}

// Height depends on the place along z, not on time: with a cycle of 0.25, one full wave takes
// about 25 units. The result lies between the present place and the point on the curve at the
// hero's x, so the shot eases towards both. The test for a cycle of 0 prevents a division by zero.
Vector3 SineWave::Next(const Object& shot, float speed) const {
    const Vector3 place = shot.Position();
    const float z = place.z + speed * shot.Forward().z * Clock::deltaTime;
    const float shift = isPositive || cycle == 0 ? 0 : Pi / (2 * cycle);
    const float y = height * std::sin(z * cycle + phase + shift) + middle;
    return Slerp(place, {Data::self->CurPlayer->object.Position().x, y, z}, 0.5f);
}

// Next comes first because it reads the direction that the turn below changes. Without isLookAt
// the shot is levelled to 0 or 180 degrees, which keeps the way it flies along z.
void SineWave::Move(Object& shot, float speed) const {
    const Vector3 next = Next(shot, speed);
    if (isLookAt)
        shot.LookAt(next);
    else if (shot.LocalEulerAngles() != Vector3::zero)
        shot.SetEulerAngles({0, shot.Forward().z < 0 ? 180.f : 0.f, 0});
    shot.SetPosition(next);
}

// Angle has no sign, so the height difference supplies it: a target one unit ahead and one up
// gives -45, one ahead and one down gives 45. The zero vector stands for no target.
float PitchTo(const Object& shot, Vector3 target) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (target == Vector3::zero) return hero && !hero->IsLookRight() ? 180.f : 0.f;
    const Vector3 way = target - shot.Position();
    return Angle(Vector3::forward, way) * (way.y >= 0 ? -1.f : 1.f);
}

void ShowWay(const Object& shot, Vector3& before) {
    constexpr Colour green{0, 1, 0, 1};
    constexpr float seconds = 10;
    Lines::Draw(before, shot.Position(), green, seconds);
    before = shot.Position();
}

// At z 20 with early 2, a shot flying forward gives 22 and one flying back gives 18.
float ReachOf(const Object& shot, float early) {
    return shot.Position().z + std::copysign(early, shot.Forward().z);
}

// Segments are used again when a pooled shot is shown again, so everything from the last run is
// reset. The target is only stored here; a tracking segment still waits for SetTarget.
void MoveBointClip::StartMove(Ref<Object> moveTF, Ref<Biont> target) {
    _moveTF = moveTF;
    _targetTF = target;
    _beMoveEnd = beSetTrackerTarget = beRotating = beRotationEnd = false;
    _liveTime = dTime = 0;
    _curMoveSpeed = _moveSpeed;
    initPosV3 = prePosV3 = moveTF->Position();
    if (_moveType == MoveType::抛物线) moveTF->LookAt(initPosV3 + MoveSpeed * Clock::step);
}

// A null target also releases a waiting tracking segment, which then flies the way the hero looks.
void MoveBointClip::SetTarget(Ref<Biont> target) {
    _targetTF = target;
    if (_moveType == MoveType::追踪) beSetTrackerTarget = true;
}

void MoveBointClip::UpdateMove() {
    _liveTime += Clock::deltaTime;
    if (_liveTime < _delayToMove) return;
    // The delay counts towards the whole time: with a delay of 1 and a total of 3, the shot moves
    // for 2 seconds.
    if (_moveAllTime != -1 && _liveTime > _moveAllTime) {
        _beMoveEnd = true;
        return;
    }
    Move();
    if (showLine) ShowWay(*_moveTF, prePosV3);
}

void MoveBointClip::Move() {
    switch (_moveType) {
        case MoveType::直线:
            return MoveStraight();
        case MoveType::追踪:
            return Track();
        case MoveType::螺旋:
            return Weave();
        case MoveType::抛物线:
            return Fall();
    }
}

void MoveBointClip::MoveStraight() {
    _moveTF->MoveOwn({0, 0, _moveSpeed * Clock::deltaTime});
}

// Aims once, when a target has been given, and flies straight from then on without following it.
// It stays in place until the turn is finished.
void MoveBointClip::Track() {
    if (!beSetTrackerTarget) return;
    if (!beRotating) {
        beRotating = true;
        AimTarget();
    }
    if (beRotationEnd) MoveStraight();
}

void MoveBointClip::AimTarget() {
    const float pitch = PitchTo(*_moveTF, _targetTF ? _targetTF->object.Position() : Vector3{});
    if (_beLookRotation) {
        Tween::TurnTo(_moveTF, {pitch, 0, 0}, _lookRotationTime).OnDone([this] {
            beRotationEnd = true;
        });
    } else {
        _moveTF->SetEulerAngles({pitch, 0, 0});
        beRotationEnd = true;
    }
}

void MoveBointClip::Weave() {
    // In a pause the blend in SineWave would still pull the shot towards the curve, so nothing may
    // run while deltaTime is 0.
    if (Clock::deltaTime == 0 || !Data::self->CurPlayer) return;
    const SineWave wave{_amplitude, _cycle,  _delaySpiralZ, _offestOriginY + initPosV3.y,
                        isPositive, isLookAt};
    wave.Move(*_moveTF, _curMoveSpeed);
}

// MoveSpeed stays the launch velocity and dTime holds the time fallen: at a gravity of -10, half a
// second adds -5 to the vertical speed.
void MoveBointClip::Fall() {
    if (Clock::deltaTime == 0) return;
    dTime += Clock::step;
    const Vector3 fall{0, _parabolaGravity * dTime, 0};
    const Vector3 next = _moveTF->Position() + (MoveSpeed + fall) * Clock::step;
    _moveTF->LookAt(next);
    _moveTF->SetPosition(next);
}

// Each call adds a frame's growth, so asking twice in one frame speeds it up twice. Of the four
// motions only the wave uses this speed.
float MoveBointClip::GetCurMoveSpeed() {
    return _curMoveSpeed += _moveASpeed * Clock::deltaTime;
}

MoveBointClip* MoveBointController::Current() {
    return _moveClipIndex < _moveClipList.Count() ? &_moveClipList[_moveClipIndex] : nullptr;
}

void MoveBointController::SetTarget(Ref<Biont> target) {
    _targetTF = target;
    if (MoveBointClip* const current = Current()) current->SetTarget(target);
}

float MoveBointController::CurMoveSpeed() {
    MoveBointClip* const current = Current();
    return current ? current->GetCurMoveSpeed() : 0;
}

MoveBointClip::MoveType MoveBointController::GetCurMoveType() {
    const MoveBointClip* const current = Current();
    return current ? current->_moveType : MoveBointClip::MoveType::直线;
}

void MoveBointController::OnShow() {
    _moveClipIndex = 0;
    if (MoveBointClip* const first = Current()) first->StartMove(object, nullptr);
}

void MoveBointController::OnFrame() {
    MoveBointClip* current = Current();
    if (!current) return;
    // The next segment starts and moves in the same frame, so the shot does not rest for a frame
    // between two.
    if (current->BeMoveEnd()) {
        ++_moveClipIndex;
        current = Current();
        if (!current) return;
        current->StartMove(object, _targetTF);
    }
    current->UpdateMove();
}
