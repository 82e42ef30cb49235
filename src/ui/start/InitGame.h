// The start-up panel. On its first run it tells the story in a few animated pictures; then it
// brings in the pools of the screens and opens the main menu.
#pragma once

#include "engine/List.h"
#include "ui/start/LoadingBar.h"

class Animator;

class InitGame : public LoadingBar {
  public:
    void BtnBack();
    void OnCreate() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    Ref<Object> loadProgress, loadSceneAni;
    List<Ref<Animator>> sceneAniList;
    Ref<Object> _loadingProgress, _loadingCricle;
    bool beCanClick = false;  // soon after it has come

  private:
    void HidePictures();
    void ShowNextPicture();
    void ShowBar(bool isBar);
    void AdvanceBar();
    void Finish();

    int sceneAniStep = 0;
    bool beUpdateLoad = false, beStartLoadUiScene = false, beLoadUiScene = false;
};

// Puts the panels that a scene brings with it below the main canvas, and gives them their order.
class LoadPrefabs : public Component {
  public:
    void OnCreate() override;

    List<Ref<Object>> panelRTFs, panelPrefabs;
};
