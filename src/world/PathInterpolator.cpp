/*
 * Moves its object along a list of nodes, by time or by speed. Once started, mNodes has a guide
 * node at both ends, which isn't travelled to but shapes the curve and the turning; mCurrentIdx is
 * the node where the present segment begins. The calls must come as Reset, AddPoint, perhaps
 * SetAutoCloseMode, then StartInterpolation, or RequireReset throws. After that OnFrame moves the
 * object, CheckCurrentEnd steps from node to node, and CheckPointItem applies a marker's orders
 * for speed, waiting and animation.
 */
#include "world/PathInterpolator.h"

#include "combat/Biont.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/picture/Lines.h"
#include "world/MathUtils.h"
#include "world/PathPointItem.h"

BIND_ENUM(PathEnum, Path_Line, Path_Curve)
BIND_ENUM(eWrapMode, ONCE, LOOP)
BIND_ENUM(PathInterpolator::PathState, ST_Stop, ST_Reset, ST_Once, ST_Loop)
BIND(PathInterpolator, Component) {
    FIELDS(curPathState, Speed);
}

void PathInterpolator::Reset() {
    mNodes.Clear();
    isClosed = mRotations = BeSetStop = BeStopOnAniTime = false;
    curPathState = PathState::ST_Reset;
    mCurrentTime = moveRat = 0;
    mCurrentIdx = 1;
}

void PathInterpolator::RequireReset(const char* otherwise) const {
    if (curPathState != PathState::ST_Reset) throw Error(otherwise);
}

void PathInterpolator::AddPoint(const SplineNode& node) {
    RequireReset("Cannot add points after start");
    mNodes.Add(node);
}

void PathInterpolator::SetAutoCloseMode(float joiningPointTime) {
    RequireReset("Cannot change mode after start");
    isClosed = true;
    SplineNode first = mNodes.First(), end = first;
    end.Time = joiningPointTime;
    mNodes.Add(end);
    // The leading guide lies from the first marker towards the last, as far off as the second; the
    // trailing one lies towards the second, as far off as the last. With the first at 0, the
    // second 3 along x and the last 4 along z, they are at z 3 and x 4.
    const Vector3 out = mNodes[1].Point - first.Point;
    const Vector3 back = mNodes[mNodes.Count() - 2].Point - end.Point;
    first.Point += back.Normalized() * out.Length();
    end.Point += out.Normalized() * back.Length();
    mNodes.insert(mNodes.begin(), first);
    mNodes.Add(end);
}

void PathInterpolator::StartInterpolation(bool bRotations, eWrapMode mode, bool bMoveTime,
                                          float bSpeed) {
    RequireReset("First reset, add points and then call here");
    if (mNodes.Count() < 2) throw Error("Invalid number of points");
    mOnEndCallback = nullptr;
    mRotations = bRotations;
    mMoveTime = bMoveTime;
    Speed = bSpeed;
    ASpeedTime = StopTime = 0;
    // Each node turns the short way from the one before.
    for (int i = 1; mRotations && i < mNodes.Count(); ++i) {
        const Quaternion& last = mNodes[i - 1].Rot;
        Quaternion& next = mNodes[i].Rot;
        if (last.x * next.x + last.y * next.y + last.z * next.z + last.w * next.w < 0)
            next = {-next.x, -next.y, -next.z, -next.w};
    }
    // An open path repeats its end nodes as guides: four markers make six nodes, with segments
    // beginning at 1, 2 and 3.
    if (!isClosed) {
        mNodes.insert(mNodes.begin(), SplineNode(mNodes.First()));
        mNodes.Add(SplineNode(mNodes.Last()));
    }
    curPathState = mode == eWrapMode::LOOP ? PathState::ST_Loop : PathState::ST_Once;
}

void PathInterpolator::SetTargetParent(const Ref<Object>& parentTF) {
    parentBiont = parentTF ? parentTF->Get<Biont>() : nullptr;
}

void PathInterpolator::OnFrame() {
    if (curPathState != PathState::ST_Once && curPathState != PathState::ST_Loop) return;
    if (mMoveTime)
        UpdateMoveTime();
    else
        UpdateMoveSpeed();
}

// BeSetStop and a timed wait aren't asked here: they take hold at the next GetSpeed, while these
// two end the movement within the frame.
bool PathInterpolator::IsHeld() const {
    return StopTime == PathPointItem::forGood || BeStopOnAniTime;
}

void PathInterpolator::UpdateMoveTime() {
    // In this mode the speed only says whether to go on; the pace comes from the nodes' times.
    if (GetSpeed() == 0) return;
    mCurrentTime += Clock::deltaTime;
    if (mCurrentTime >= mNodes[mCurrentIdx + 1].Time && (CheckCurrentEnd() || IsHeld())) return;
    const float start = mNodes[mCurrentIdx].Time, span = mNodes[mCurrentIdx + 1].Time - start;
    // A frame may be longer than a segment.
    const float share = EaseOf(span > 0 ? Clamp01((mCurrentTime - start) / span) : 1);
    object.SetPosition(GetInternalPos(share));
    UpdateRotation(share);
}

void PathInterpolator::UpdateMoveSpeed() {
    // The way to go in this frame, carried over nodes: at speed 5 and 0.1 s it is 0.5, and if 0.2
    // finish the segment, 0.3 go into the next.
    float left = GetSpeed() * Tool::deltaTime, leftAtNode = left;
    // A lap between markers that all stand in one place is walked once in a frame, not for ever.
    int idleSegments = 0;
    while (left > 0 && !IsHeld() && idleSegments < mNodes.Count()) {
        if (moveRat >= 1) {
            moveRat = 0;
            if (CheckCurrentEnd()) return;
            if (IsHeld()) break;
        }
        left -= pathEnum == PathEnum::Path_Curve ? StepOnCurve() : StepOnLine(left);
        if (moveRat < 1) continue;
        idleSegments = left < leftAtNode ? 0 : idleSegments + 1;
        leftAtNode = left;
    }
    // Turning is eased, while the position follows moveRat itself to keep the speed even.
    UpdateRotation(EaseOf(moveRat));
}

// Both answer how far they went.
float PathInterpolator::StepOnLine(float way) {
    const float length = Distance(mNodes[mCurrentIdx].Point, mNodes[mCurrentIdx + 1].Point);
    const float rest = length * (1 - moveRat);
    // With length 10, moveRat 0.95 and a way of 2, the rest is 0.5: the node is reached and 1.5
    // stay for the caller. A segment of length 0 ends at 1 without dividing by it.
    moveRat = way < rest ? moveRat + way / length : 1;
    object.SetPosition(GetInternalPos(moveRat));
    return std::min(way, rest);
}

float PathInterpolator::StepOnCurve() {
    constexpr float step = 0.001f;  // of a segment
    const Vector3 last = object.Position();
    // The distance is measured after each small step, so the last step of a frame may go slightly
    // beyond the way that was left.
    moveRat += step;
    object.SetPosition(GetInternalPos(moveRat));
    return Distance(last, object.Position());
}

// Also runs the clocks of waiting and speeding up.
float PathInterpolator::GetSpeed() {
    if (BeSetStop || StopTime == PathPointItem::forGood) return 0;
    if (BeStopOnAniTime) {
        BeStopOnAniTime = parentBiont && parentBiont->GetCurStateType() == StopOnAniIndex;
        if (BeStopOnAniTime) return 0;
    } else if (StopTime > 0) {
        StopTime = std::max(0.f, StopTime - Tool::deltaTime);
        if (StopTime > 0) return 0;
    }
    if (ASpeedTime != 0) {
        // A negative ASpeedTime isn't counted down, so the speed then goes on changing until a
        // marker or a new start sets the time.
        if (ASpeedTime > 0) ASpeedTime = std::max(0.f, ASpeedTime - Tool::deltaTime);
        Speed += ASpeed * Tool::deltaTime;
    }
    return Speed;
}

// Goes on with the next segment; answers whether there was none.
bool PathInterpolator::CheckCurrentEnd() {
    // The last segment begins at Count - 3, since its end node and the guide come after it.
    if (mCurrentIdx < mNodes.Count() - 3) {
        ++mCurrentIdx;
        CheckPointItem();
        return false;
    }
    if (curPathState == PathState::ST_Loop) {
        mCurrentTime = 0;
        mCurrentIdx = 1;
        return false;
    }
    // Stopped before the callback, which may reset and start the path again; the answer true then
    // makes the caller leave the new state alone.
    curPathState = PathState::ST_Stop;
    const SplineNode& last = mNodes[mNodes.Count() - 2];
    object.SetPosition(last.Point);
    if (mRotations) object.SetRotation(last.Rot);
    // It may start this path anew, and so replace itself.
    if (const OnEndCallback ended = mOnEndCallback) ended();
    return true;
}

// Runs for nodes entered along the way; the node where a path or lap begins and the one where it
// ends are not checked.
void PathInterpolator::CheckPointItem() {
    const Ref<PathPointItem> item = mNodes[mCurrentIdx].pointItem;
    if (!item) return;
    const bool hasNews = item->BeChangeAni || item->BeSpecialDialogAni;
    // Comes before the state is recorded below, since the callback may change it and the wait is
    // then for the new state.
    if (const OnPointCallback reached = onPointCallBack; reached && hasNews) reached(*item);
    if (item->BeChangeSpeed) Speed = item->Speed;
    if (item->BeASpeed) {
        ASpeed = item->ASpeed;
        ASpeedTime = item->ASpeedTime;
    }
    if (item->stopTimeT == StopTimeType::Stop_Time) StopTime = item->StopTime;
    if (item->stopTimeT != StopTimeType::Stop_AniTime || !parentBiont) return;
    BeStopOnAniTime = true;
    StopOnAniIndex = parentBiont->GetCurStateType();
}

Vector3 PathInterpolator::GetInternalPos(float u) const {
    const Vector3 from = mNodes[mCurrentIdx].Point, to = mNodes[mCurrentIdx + 1].Point;
    if (pathEnum == PathEnum::Path_Line) return from + (to - from) * u;
    // Both tangents are half the chord between a node's two neighbours, which is why the ends need
    // guides. At u = 0.5 the weights below are 0.5, 0.5, 0.125 and -0.125.
    const Vector3 out = (to - mNodes[mCurrentIdx - 1].Point) * 0.5f;
    const Vector3 in = (mNodes[mCurrentIdx + 2].Point - from) * 0.5f;
    const float u2 = u * u, u3 = u2 * u;
    return from * (2 * u3 - 3 * u2 + 1) + to * (3 * u2 - 2 * u3) + out * (u3 - 2 * u2 + u) +
           in * (u3 - u2);
}

float PathInterpolator::EaseOf(float share) const {
    const Vector2 ease = mNodes[mCurrentIdx].EaseIO;
    return MathUtils::Ease(share, ease.x, ease.y);
}

void PathInterpolator::UpdateRotation(float share) {
    if (!mRotations) return;
    const Quaternion from = mNodes[mCurrentIdx].Rot, to = mNodes[mCurrentIdx + 1].Rot;
    const Quaternion out = MathUtils::GetSquadIntermediate(mNodes[mCurrentIdx - 1].Rot, from, to);
    const Quaternion in = MathUtils::GetSquadIntermediate(from, to, mNodes[mCurrentIdx + 2].Rot);
    const Quaternion turn = MathUtils::GetQuatSquad(share, from, to, out, in);
    // A result with NaN or infinity is dropped, which keeps the last rotation.
    if (std::isfinite(turn.x + turn.y + turn.z + turn.w)) object.SetRotation(turn.Normalized());
}

void PathInterpolator::OnLateFrame() {
    if (!Lines::showPaths) return;
    List<Vector3> way;
    for (int i = 1; i < mNodes.Count() - 1; ++i) way.Add(mNodes[i].Point);  // without the guides
    if (pathEnum == PathEnum::Path_Curve)
        Tool::SetDrawGizmosCurved(way);
    else
        Tool::SetDrawGizmosStraight(way);
}
