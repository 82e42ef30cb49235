// A hard thing in the way of the craft. It hurts at the first touch, and again and again while the
// craft stays against it.
#pragma once

#include "combat/ObjectBase.h"

class Obstacle : public ObjectBase {
  public:
    void OnInit() override { attackTm = 0; }
    void OnTriggerEnter(Object& other) override;
    void OnTriggerStay(Object& other) override;

    float attackCD = 0;  // seconds between two hits on who stays

  private:
    double attackTm = 0;
};
