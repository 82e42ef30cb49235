// A short arc through three markers, along which something flies: a hop, or somebody who is flown
// in.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/Tween.h"

class BezierPathBase : public Component {
  public:
    static constexpr int samples = 11;

    // The curve passes through the first and the last of the three points.
    static List<Vector3> GetBezier(const List<Vector3>& controlPoints);
    // With two markers the way is straight.
    static List<Vector3> GetThreePoint(const List<Ref<Object>>& points);

    void MeasurePath();
    Tween SetPathMove(const Ref<Object>& moveTF) const;  // from where that stands

    void OnLateFrame() override;

    List<Ref<Object>> pathPointTFs;
    float speed = 0;  // units a second
    Ease ease = Ease::Linear;

    List<Vector3> threePoints, realPoints;
};
