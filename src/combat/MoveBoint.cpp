#include "combat/MoveBoint.h"

#include "core/Data.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "player/Player.h"

BIND_ENUM(MoveBointClip::MoveType, 直线, 追踪, 螺旋, 抛物线)
BIND_RECORD(MoveBointClip) {
    FIELDS(_moveType, _moveSpeed);
    FIELDS(_moveASpeed, _delayToMove, _moveAllTime);
    FIELDS(_beLookRotation, _lookRotationTime);
    FIELDS(_amplitude, _cycle);
    FIELDS(_delaySpiralZ, isPositive, _offestOriginY, isLookAt);
    FIELDS(MoveSpeed, _parabolaGravity);
}
BIND(MoveBointController, Component) {
    FIELD(_moveClipList);
}

void MoveBointClip::StartMove(Ref<Object> moveTF, Ref<Biont> target) {
    _moveTF = moveTF;
    _targetTF = target;
    _beMoveEnd = beSetTrackerTarget = beRotating = beRotationEnd = false;
    _liveTime = dTime = 0;
    _curMoveSpeed = _moveSpeed;
    initPosV3 = moveTF->Position();
    if (_moveType == MoveType::抛物线) moveTF->LookAt(initPosV3 + MoveSpeed * Clock::step);
}

void MoveBointClip::SetTarget(Ref<Biont> target) {
    _targetTF = target;
    if (_moveType == MoveType::追踪) beSetTrackerTarget = true;
}

void MoveBointClip::UpdateMove() {
    _liveTime += Clock::deltaTime;
    if (_liveTime < _delayToMove) return;
    if (_moveAllTime != -1 && _liveTime > _moveAllTime) {
        _beMoveEnd = true;
        return;
    }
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

void MoveBointClip::Track() {
    if (!beSetTrackerTarget) return;
    if (!beRotating) {
        beRotating = true;
        AimTarget();
    }
    if (beRotationEnd) MoveStraight();
}

void MoveBointClip::AimTarget() {
    const Ref<Player> hero = Data::self->CurPlayer;
    float pitch = hero && !hero->IsLookRight() ? 180.f : 0.f;
    if (_targetTF && _targetTF->object.Position() != Vector3::zero) {
        const Vector3 way = _targetTF->object.Position() - _moveTF->Position();
        pitch = Angle(Vector3::forward, way) * (way.y >= 0 ? -1.f : 1.f);
    }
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
    const Ref<Player> hero = Data::self->CurPlayer;
    if (Clock::deltaTime == 0 || !hero) return;
    const Vector3 place = _moveTF->Position();
    const float side = _moveTF->Forward().z;
    const float z = place.z + _curMoveSpeed * side * Clock::deltaTime;
    const float phase = isPositive || _cycle == 0 ? 0 : Pi / (2 * _cycle);
    const float y =
        _amplitude * std::sin(z * _cycle + _delaySpiralZ + phase) + _offestOriginY + initPosV3.y;
    const Vector3 next = Slerp(place, {hero->object.Position().x, y, z}, 0.5f);
    if (isLookAt)
        _moveTF->LookAt(next);
    else if (_moveTF->LocalEulerAngles() != Vector3::zero)
        _moveTF->SetEulerAngles({0, side < 0 ? 180.f : 0.f, 0});
    _moveTF->SetPosition(next);
}

void MoveBointClip::Fall() {
    if (Clock::deltaTime == 0) return;
    dTime += Clock::step;
    const Vector3 fall{0, _parabolaGravity * dTime, 0};
    const Vector3 next = _moveTF->Position() + (MoveSpeed + fall) * Clock::step;
    _moveTF->LookAt(next);
    _moveTF->SetPosition(next);
}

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
    if (current->BeMoveEnd()) {
        ++_moveClipIndex;
        current = Current();
        if (!current) return;
        current->StartMove(object, _targetTF);
    }
    current->UpdateMove();
}
