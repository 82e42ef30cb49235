// Small helpers that authors hang on scene objects.
#pragma once

#include "engine/Component.h"

class Material;

// Writes the frame rate into the text of its object, twice a second. While the game is being
// developed, the P key stops it and lets it go on.
class QuesselFPS : public Component {
  public:
    void OnFrame() override;
    void OnHide() override { SetPause(false); }

  private:
    void SetPause(bool isPause);

    bool isPaused = false;
    int count = 0;
    float time = 0;
};

// Faces its target, or else the main camera.
class QuesselLookAt : public Component {
  public:
    void OnFirstFrame() override;
    void OnFrame() override;

    Ref<Object> target;
};

// Turns on and on.
class QuesselMonoRotation : public Component {
  public:
    void Rest(Vector3 localVec);  // from there
    void Rest(Quaternion localQuat) { Rest(localQuat.EulerAngles()); }
    void OnCreate() override;
    void OnFrame() override;

    Vector3 rotSpeed;  // degrees a second

  private:
    Vector3 rotCurr;
};

// Draws its see-through shapes after all of a lower number.
class QuesselRenderQueue : public Component {
  public:
    void SetQueue();
    int GetQueue() const;  // of the first one
    Ref<Material> GetMaterial() const;
    void OnFirstFrame() override;

    int renderQueueBase = 3000;
    bool autoPlay = true;
};

// Moves the pattern of a material, on all that wear it: rivers, belts.
class QuesselUVAnim : public Component {
  public:
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroy() override;
    void SetMaterial(const Ref<Material>& material);
    static float GetOffset(float offsetVal, float min, float max);

    Ref<Material> animMaterial;  // its own shape's when it names none
    Vector2 offsetSpeed{1, 1}, offsetMin{-1, -1}, offsetMax{1, 1};

  private:
    Vector2 defOffset;
};
