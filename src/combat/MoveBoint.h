// The motion of a curved shot: a list of segments played one after another, each straight ahead,
// towards a target, in waves, or falling.
#pragma once

#include "combat/Biont.h"

// A way that goes up and down along a sine curve.
struct SineWave {
    float height = 0, cycle = 0, phase = 0;  // cycle: radians for each unit of the way
    float middle = 0;
    bool isPositive = true, isLookAt = false;

    Vector3 Next(const Object& shot, float speed) const;
    void Move(Object& shot, float speed) const;
};

// How far a shot tips to point at a place before or behind it; without a place, the way that the
// hero looks.
float PitchTo(const Object& shot, Vector3 target);

// Shows for some seconds which way a shot has come from this place, and takes the new one.
void ShowWay(const Object& shot, Vector3& before);

// How far along the road a shot has come that strikes some units early, whichever way it flies.
float ReachOf(const Object& shot, float early);

class MoveBointClip {
  public:
    // Straight, homing, spiral, arch.
    enum class MoveType { 直线 = 0, 追踪 = 1, 螺旋 = 2, 抛物线 = 3 };

    void StartMove(Ref<Object> moveTF, Ref<Biont> target);
    // A tracking segment stands still until it has been given one.
    void SetTarget(Ref<Biont> target);
    void UpdateMove();
    bool BeMoveEnd() const { return _beMoveEnd; }
    // Also speeds it up: the growth counts only where somebody asks.
    float GetCurMoveSpeed();

    MoveType _moveType = MoveType::直线;
    float _moveSpeed = 100, _moveASpeed = 0;
    float _delayToMove = 0;
    float _moveAllTime = -1;  // seconds; -1 is endless
    // Tracking.
    bool _beLookRotation = false;
    float _lookRotationTime = 0;
    // Waves.
    float _amplitude = 3, _cycle = 0.25f, _delaySpiralZ = 0;
    bool isPositive = true;
    float _offestOriginY = 0;
    bool isLookAt = false;
    // Falling.
    Vector3 MoveSpeed;
    float _parabolaGravity = -10;

    bool showLine = false;  // behind it, to see the way that it takes

  private:
    void MoveStraight();
    void Track();
    void AimTarget();
    void Weave();
    void Fall();
    void Move();

    Ref<Object> _moveTF;
    Live<Biont> _targetTF;
    float _liveTime = 0, _curMoveSpeed = 0, dTime = 0;
    Vector3 initPosV3, prePosV3;
    bool _beMoveEnd = false;
    bool beSetTrackerTarget = false, beRotating = false, beRotationEnd = false;
};

class MoveBointController : public Component {
  public:
    void SetTarget(Ref<Biont> target);
    float CurMoveSpeed();  // 0 past the end of the list
    MoveBointClip::MoveType GetCurMoveType();

    void OnShow() override;
    void OnFrame() override;

    List<MoveBointClip> _moveClipList;
    int _moveClipIndex = 0;
    Live<Biont> _targetTF;

  private:
    MoveBointClip* Current();
};
