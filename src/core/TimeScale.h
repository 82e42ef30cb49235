// Pauses and slow motion. Each dialog that pauses the game takes one count and gives back one; the
// game goes on when the last is given back.
#pragma once

#include "engine/Component.h"

class TimeScale {
  public:
    static void SetPause(bool isPause);
    static bool GetCurIsPause() { return pauseNum > 0; }
    static void SetNormalTimeScale(float timeScale);  // the scale outside pauses

    static inline int pauseNum = 0;
    static inline float normalTimeScale = 1;
};

// One holder's pause. It is taken once and given back once, however often either is asked for, and
// ends with its holder.
class Pause {
  public:
    Pause() = default;
    Pause(const Pause&) = delete;
    Pause& operator=(const Pause&) = delete;
    ~Pause() { Set(false); }

    void Set(bool isPause) {
        if (isHeld != isPause) TimeScale::SetPause(isPause);
        isHeld = isPause;
    }

  private:
    bool isHeld = false;
};

// Holds the world in slow motion for a moment and eases back.
class TimeManager : public Component {
  public:
    void DoSlowmotion();
    void End();  // at once; a pause goes on
    void OnFrame() override;
    void OnHide() override;
    void OnDestroy() override;  // with the game: the next one does not begin in a pause

    float slowdownFactor = 0.05f;
    float slowdownLength = 2;  // seconds of the way back
    float keepTm = 1;          // seconds of full slowness, used up by the first time
    bool isUpdate = false;

  private:
    float curScale = 1, oriTimeScale = 1;
};
