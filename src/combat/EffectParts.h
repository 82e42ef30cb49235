// Small components for effect templates: how an effect ends, turns, grows and waits.
#pragma once

#include "engine/Component.h"

class Particles;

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

// Takes another pose when the hero looks to the left.
class ParticleMirror : public Component {
  public:
    void OnShow() override { isLookRight = true; }
    void OnFrame() override;

    Vector3 origanlPt, origanlAngle, leftPt, leftAngle;

  private:
    bool isLookRight = true;
};

// Makes all particles and trails below it as large as a scaled model.
class MyParticleScaler : public Component {
  public:
    void SetParticleScale(float particleScale);

  private:
    float prevScale = 1;
};

// Keeps particles moving while the game is paused.
class DoParticle : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

  private:
    double lasttime = 0;
};

// Shows its object some time after it has first come.
class DelayEffect : public Component {
  public:
    void DelayFunc();
    void OnFirstFrame() override;

    float delayTime = 1;

  private:
    void SetAllActive(bool active);
};

// Takes one effect's place with another for as long as it is shown.
class ShowOrHideEffect : public Component {
  public:
    void OnShow() override;
    void OnHide() override;

    Ref<Object> showTF, HideTF;
};

// Keep with an effect how late and how large it was made; nothing else reads that.
class ParticleDelay : public Component {
  public:
    void OnFirstFrame() override { m_preDelay = m_delayTime; }

    float m_delayTime = 0;

  private:
    float m_preDelay = -1;
};

class ParticleScaler : public Component {
  public:
    void OnFirstFrame() override { prevScale = particleScale; }

    float particleScale = 1;
    bool alsoScaleGameobject = false;

  private:
    float prevScale = 0;
};

// Stands or is turned as another object is.
class SameTransformData : public Component {
  public:
    void OnFrame() override;

    Ref<Object> targetTF;
    bool beSameWorldPos = false, beSameLocalPos = false;
    bool beSameWorldAngle = false, beSameLocalAngle = false;
};
