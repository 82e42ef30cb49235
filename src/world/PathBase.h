// A way through markers that something is moved along at an even pace.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/Tween.h"

class PathBase : public Component {
  public:
    Tween SetPathMove(const Ref<Object>& moveTF) const;  // from the first marker on

    void OnLateFrame() override;

    List<Ref<Object>> pathPointTFs;
    bool isClosePath = false;
    PathType pathType = PathType::CatmullRom;
    float duation = 0;  // seconds

  private:
    List<Vector3> Places() const;
};
