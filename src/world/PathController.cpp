/*
 * Collects the markers below SplineRoot once in OnCreate and, at a start, turns them into timed
 * and rotated nodes for the PathInterpolator on the same object. SetTargetParent belongs before
 * SetStartPathMove, since its flag decides how the nodes are rotated.
 */
#include "world/PathController.h"

#include "world/PathPointItem.h"

BIND(PathController, Component) {
    FIELDS(SplineRoot, pathEnum, BeMoveTime, Speed, Duration);
    FIELDS(WrapMode, AutoClose, HideOnExecute, BeRotationTargetPath);
    CALL(SetStartPathMove);
}

void PathController::OnCreate() {
    mSplineInterp = Get<PathInterpolator>();
    if (!SplineRoot) return;
    AddTransforms(*SplineRoot, mTransforms);
    if (HideOnExecute) SplineRoot->Hide();
}

// Goes depth first: a marker comes before its own children, and a hidden one leaves out everything
// below it. This order is the order of the path.
void PathController::AddTransforms(const Object& parent, List<Ref<Object>>& found) {
    for (const Ref<Object>& child : parent.Children()) {
        if (!child->IsActiveSelf()) continue;
        found.Add(child);
        AddTransforms(*child, found);
    }
}

void PathController::SetStartPathMove() {
    if (mTransforms.IsEmpty()) return;
    SetupSplineInterpolator();
    mSplineInterp->StartInterpolation(BeRotationTargetPath, WrapMode, BeMoveTime, Speed);
}

void PathController::SetupSplineInterpolator() {
    const int count = mTransforms.Count();
    // Seconds for a segment: a Duration of 10 over five markers gives 2 when closed, with five
    // segments, and 2.5 when open, with four. The max keeps a single marker from dividing by zero.
    const float step = Duration / static_cast<float>(AutoClose ? count : std::max(1, count - 1));
    mSplineInterp->Reset();
    mSplineInterp->pathEnum = pathEnum;
    // Markers below this object move with it, so their places count only from here on.
    object.SetPosition(mTransforms.First()->Position());
    for (int i = 0; i < count; ++i) {
        PathInterpolator::SplineNode node;
        node.Point = mTransforms[i]->Position();
        node.Rot = RotationAt(i);
        node.Time = step * static_cast<float>(i);
        node.pointItem = mTransforms[i]->Get<PathPointItem>();
        mSplineInterp->AddPoint(node);
    }
    // The way back to the first marker takes one more step, so the lap ends at Duration.
    if (AutoClose) mSplineInterp->SetAutoCloseMode(step * static_cast<float>(count));
}

// Towards the next marker, when who follows the path turns with it.
Quaternion PathController::RotationAt(int marker) const {
    const Ref<Object> here = mTransforms[marker];
    const bool isLast = marker == mTransforms.Count() - 1;
    // The last marker of an open path has no next one to look at, so it keeps its own rotation.
    if (!BeRotationTargetPath || (isLast && !AutoClose)) return here->Rotation();
    const Ref<Object> next = mTransforms[isLast ? 0 : marker + 1];
    return Quaternion::LookRotation(next->Position() - here->Position(), here->Up());
}

void PathController::SetOnEndCallback(PathInterpolator::OnEndCallback back) {
    mSplineInterp->SetOnEndCallback(std::move(back));
}

void PathController::SetOnPointCallBack(PathInterpolator::OnPointCallback back) {
    mSplineInterp->SetOnPointCallBack(std::move(back));
}

void PathController::SetStop(bool stop) {
    mSplineInterp->SetStop(stop);
}

void PathController::SetTargetParent(const Ref<Object>& parentT, bool beTargerPath) {
    BeRotationTargetPath = beTargerPath;
    mSplineInterp->SetTargetParent(parentT);
}
