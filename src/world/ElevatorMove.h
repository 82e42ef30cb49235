// A platform that carries the hero and its squad to a place, once. Its trigger, a child, starts the
// ride when the hero drives onto it.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/List.h"

class ElevatorMove : public Component {
  public:
    void Active(std::function<void()> afterMove);
    float GetSpeedZ() const;
    bool IsAtFrontDoor(float front) const { return object.Position().z + halfLength <= front; }

    void OnCreate() override;
    void OnFrame() override;
    void OnLateFrame() override;  // nobody drives through its closed doors

    Ref<Object> myTF;  // who rides along stands below it
    Ref<Object> target;
    float speed = 5;        // units a second
    float halfLength = 30;  // from its middle to a door
    float squadRoom = 0;    // between the hero and a door
    bool isStartMove = false;

  private:
    Vector3 from, to;
    float moveTm = 5, riddenTm = 0;
    std::function<void()> afterMoveAction;
};

class ElevatorStart : public Component {
  public:
    void SetMove();

    void OnCreate() override;
    void OnTriggerEnter(Object& other) override;

    List<Ref<Object>> doors;  // closed for the ride; the second one opens at its end
    List<Ref<Object>> others;
    bool isEnter = false;

  private:
    Ref<ElevatorMove> move;
};
