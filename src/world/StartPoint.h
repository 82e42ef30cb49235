// Where a level begins. The vehicle enters from its car mark and drives to the end mark, while a
// camera of its own shows the scene and glides into the game camera's place. Then play starts. All
// of it stands below this object, which hides when the entrance is over.
#pragma once

#include "engine/Component.h"

class Player;

class StartPoint : public Component {
  public:
    // An entrance has been seen on this device: the next ones may be skipped.
    static bool HasSkip();
    static void SetHasSkip(bool value);

    void SetStartCome();
    void StartMove(float time);  // the entrance camera joins the game camera
    // The same, for as long as the hero drives to the end mark. His pet comes in meanwhile.
    static void StartMoveWith(const Player& hero);
    void Skip(bool beSkip);
    void OnFrame() override;

    Ref<Object> carTra, endTra;
    Ref<Object> comeCamera;
    Ref<Object> tryCar;  // stands in the scene, unless the hero drives the same one
    float mMoveTime = 0;
    double mDt = 0;  // when the glide began
    Vector3 startPos;
    Quaternion startRatate;
    bool isMove = false;  // the glide runs

  private:
    static void StartGameSoon();
};
