// The screen over every change of the scene: it loads the next one and shows how far it is.
#pragma once

#include "engine/Component.h"
#include "engine/Scenes.h"

class Image;
class Text;

class PanelLoading : public Component {
  public:
    static Ref<PanelLoading> Self;

    void openPanel();
    void exitPanel() { object.Hide(); }
    // The caller waits for its end.
    Sequence LoadScene(std::string sceneStr);
    Sequence StartLoadScene(std::string sceneStr);
    void SetLoadGamePool();  // the pool of a level's objects, and then the chapter map

    void OnCreate() override { Self = *this; }
    void OnShow() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    Ref<Image> progressImg;
    Ref<Text> progressNum;
    Ref<Object> particle_load, particle_end;  // the spark, and where it ends

  private:
    void Display(float progress);
    void StepGamePool();
    bool IsPoolReady() const;

    Vector3 initPoint, disPoint;
    bool beLoadGamePool = false;
    float loadprogress = 0;
    SceneLoad SceneAsyncOperation_loadpool;
};
