// Turns the markers that a level designer laid out into a spline path, and starts it: the
// PathInterpolator beside it then moves this object from marker to marker.
#pragma once

#include "world/PathInterpolator.h"

class PathController : public Component {
  public:
    void SetStartPathMove();
    // After the start, which clears the first one.
    void SetOnEndCallback(PathInterpolator::OnEndCallback back);
    void SetOnPointCallBack(PathInterpolator::OnPointCallback back);
    void SetStop(bool stop);
    // Whose states the path waits for, and whether it turns along the path.
    void SetTargetParent(const Ref<Object>& parentT, bool beTargerPath);

    void OnCreate() override;

    Ref<Object> SplineRoot;  // all that is shown below it is a marker
    PathEnum pathEnum = PathEnum::Path_Line;
    bool BeMoveTime = false;  // by Duration, else by Speed
    float Speed = 5;          // units a second
    float Duration = 10;
    eWrapMode WrapMode = eWrapMode::ONCE;
    bool AutoClose = true;      // back to the first marker
    bool HideOnExecute = true;  // the markers
    bool BeRotationTargetPath = false;

  private:
    static void AddTransforms(const Object& parent, List<Ref<Object>>& found);
    void SetupSplineInterpolator();
    Quaternion RotationAt(int marker) const;

    List<Ref<Object>> mTransforms;
    Ref<PathInterpolator> mSplineInterp;
};
