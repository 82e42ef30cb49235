// The logo screen, first of all that is seen. It plays two short animations when the game runs for
// the first time, and loads the scene of all screens.
#pragma once

#include "ui/start/LoadingBar.h"

class Animator;

class Init : public LoadingBar {
  public:
    // Throws an Error that names what is damaged, when the game would load forever on its way to
    // the title, the map or the garage.
    static void CheckWay();

    void BtnBack();
    void OnFirstFrame() override;
    void OnFrame() override;

    Ref<Object> animation1TF, animation2TF, progress;
    Ref<Animator> animation1, animation2;

  private:
    void ShowPart(const Ref<Object>& shown);
    void Load();
};
