// What the templates of the endless run's road carry: where a piece ends, what calls for the next
// one, and the signs beside it.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

// The hero drives into a piece, and another is laid at the road's end.
class RoadCreatTrigger : public Component {
  public:
    void OnTriggerEnter(Object& other) override;

    bool isTrigger = false;  // it has been done
};

class SingleRoad : public Component {
  public:
    void OnFirstFrame() override;

    Ref<Object> lastRoad;  // where the next piece begins
    Ref<RoadCreatTrigger> trigger;
};

// A number of painted bars, seven to a digit, and a letter behind the last one.
class RoadNumber : public Component {
  public:
    void SetNumber(int number);

    List<Ref<Object>> digits;  // from the last one on; their children are the bars
    Ref<Object> unit;
    float width = 1;  // of a digit
};

class RoadSigns : public Component {
  public:
    void SetData(int dis);
    void OnShow() override;
    void OnFrame() override;

    List<Ref<Object>> icon;  // one of them is on it
    Ref<RoadNumber> num;
    bool isHide = false;  // it is on its way back to the pool
};
