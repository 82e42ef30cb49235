// Small components for effect templates: how an effect ends, turns, grows and waits.
#pragma once

#include "engine/Component.h"

// Gives an effect back, or hides it, once its last particle has gone.
class ParticleAutoRecycleOrDestroy : public Component {
  public:
    void OnShow() override;
    void OnFirstFrame() override;

    Ref<Object> TargetObj;  // instead of its own object
    bool isOnlyHide = false;

  protected:
    virtual float CheckEvery() const { return 0; }  // seconds; 0: each frame

  private:
    Sequence Check();
    bool isStarted = false;
};

// The same for effects that nobody waits for: it looks less often.
class ParticleAutoDestroy : public ParticleAutoRecycleOrDestroy {
  protected:
    float CheckEvery() const override { return 0.25f; }
};

// Makes all particles and trails below it as large as a scaled model.
class MyParticleScaler : public Component {
  public:
    void SetParticleScale(float particleScale);

  private:
    float prevScale = 1;
};
