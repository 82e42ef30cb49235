// The bar of the start-up screens: its percentage, and a spark that rides on its edge.
#pragma once

#include "engine/Component.h"
#include "engine/Scenes.h"

class Image;
class Text;

class LoadingBar : public Component {
  public:
    Ref<Image> progaressIma;
    Ref<Text> ProgressText;
    Ref<Object> particle_load, particle_end;  // the bar's left and right ends
    Ref<Object> progressparticle;
    Ref<Object> btnBack;  // skips the animations
    bool ShowAniAgain = false;
    float DisplayProgress = 0.05f;
    int loadState = 0;  // which step of theirs runs

  protected:
    void MeasureBar();
    void ShowProgress();
    void updateParticleLoad();

    SceneLoad SceneAsyncOperation;
    bool beShowAnimation = false;  // they were seen before

  private:
    Vector3 initPoint, disPoint;
};
