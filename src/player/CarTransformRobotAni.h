// Takes a car apart and puts a robot together, piece by piece, while its vehicle plays the change.
// It stands below that vehicle, hidden until then.
#pragma once

#include "combat/Biont.h"

class CarTransformRobotAni : public Component {
  public:
    struct TransformAni {
        List<Ref<Object>> objTF;  // the pieces of this step
        float aniTime = 0;        // of the clip, when it is due
        Vector3 initScale = Vector3::one, endScale = Vector3::one;
        float aniScaleTM = 0;            // seconds from one to the other; 0: it stays at the first
        bool beScaleEndDispose = false;  // hides them at the end
        // Copies from the pool appear instead of the pieces themselves.
        bool beCreatObj = false;
        Ref<Object> initPosTF, createParentTF;
        bool isChangeRotate = false;
    };

    void UpdateLogic();  // one step a frame at most

    void OnCreate() override { biont = GetInParents<Biont>(); }
    void OnShow() override { aniIndex = 0; }

    List<TransformAni> objAniList;  // in the order of their times
    Ref<Biont> biont;
    int aniIndex = 0;

  private:
    void Fire(const TransformAni& step) const;
};
