// Moves its object along the nodes of a spline path, by a time table or at a speed, with what their
// markers ask for. A PathController on the same object lays out the nodes and starts it.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/List.h"

class Biont;
class PathPointItem;

enum class PathEnum { Path_Line = 0, Path_Curve = 1 };
enum class eWrapMode { ONCE = 0, LOOP = 1 };

class PathInterpolator : public Component {
  public:
    using OnEndCallback = std::function<void()>;
    using OnPointCallback = std::function<void(const PathPointItem&)>;
    enum class PathState { ST_Stop = 0, ST_Reset = 1, ST_Once = 3, ST_Loop = 4 };

    struct SplineNode {
        Vector3 Point;
        Quaternion Rot;
        float Time = 0;  // from the start of the path
        Vector2 EaseIO{
            0, 1};  // of the segment that begins here: where it is up to speed, and where it brakes
        Ref<PathPointItem> pointItem;
    };

    // First Reset, then the nodes, then the start.
    void Reset();
    void AddPoint(const SplineNode& node);
    void SetAutoCloseMode(float joiningPointTime);  // back to the first node
    void StartInterpolation(bool bRotations, eWrapMode mode, bool bMoveTime, float bSpeed);

    void SetTargetParent(const Ref<Object>& parentTF);
    void SetStop(bool stop) { BeSetStop = stop; }
    // A start clears this one.
    void SetOnEndCallback(OnEndCallback endback) { mOnEndCallback = std::move(endback); }
    void SetOnPointCallBack(OnPointCallback pointback) { onPointCallBack = std::move(pointback); }

    void OnFrame() override;
    void OnLateFrame() override;

    PathEnum pathEnum = PathEnum::Path_Line;
    PathState curPathState = PathState::ST_Stop;
    float Speed = 0;

  private:
    void UpdateMoveTime();
    void UpdateMoveSpeed();
    float StepOnLine(float way);
    float StepOnCurve();
    float GetSpeed();
    bool IsHeld() const;
    bool CheckCurrentEnd();
    void CheckPointItem();
    Vector3 GetInternalPos(float param) const;
    void UpdateRotation(float param);
    float EaseOf(float share) const;
    void RequireReset(const char* otherwise) const;

    // A guide before the first and after the last node gives the curve its direction there.
    List<SplineNode> mNodes;
    bool isClosed = false;
    bool mRotations = false, mMoveTime = false;
    int mCurrentIdx = 1;  // the node that begins the present segment
    float moveRat = 0;    // how much of it is done
    float mCurrentTime = 0;

    Ref<Biont> parentBiont;  // who follows the path
    float ASpeed = 0, ASpeedTime = 0;
    bool BeSetStop = false, BeStopOnAniTime = false;
    float StopTime = 0;
    int StopOnAniIndex = 0;
    OnEndCallback mOnEndCallback;
    OnPointCallback onPointCallBack;
};
