// The arc of a jump pad. Whoever uses it may move its ends.
#pragma once

#include "world/BezierPathBase.h"

class SpringPath : public BezierPathBase {
  public:
    void GetPoints() { MeasurePath(); }
    void SetStartPoint(const Object& posTF);
    void SetEndPoint(const Object& posTF);

    void OnCreate() override { GetPoints(); }
};
