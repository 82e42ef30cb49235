// The root of all screens: their camera, canvases and shared pieces.
#pragma once

#include "engine/Component.h"

class Camera;
class AudioClip;
class PanelShowTips;

class UiMgr : public Component {
  public:
    static Ref<UiMgr> self;
    void OnCreate() override;

    Ref<Camera> UICamera;
    Ref<PanelShowTips> panelShowTips;
    Ref<AudioClip> BossBgAudio;
    Ref<Object> uiDebuff;  // template of the status icons
};
