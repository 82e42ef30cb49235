// The root of all screens. It owns their three canvases, finds or makes panels by name, gives the
// phone's back key to the panel on top, lets go of the HUD's controls when no finger is left, and
// pauses the level when the program goes to the background.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;
class Camera;
class ControlShowNum;
class GetBossRobotDialog;
class Image;
class PanelLoading;
class PanelShowTips;
enum class FaceEnum;

class UiMgr : public Component {
  public:
    using Action = std::function<void()>;
    struct SkillAudio {
        List<Ref<AudioClip>> audioClips;
    };

    static Ref<UiMgr> self;

    // Layer 0 lies behind the main canvas, 1 is the main one, all others lie above it. A panel that
    // is no child of its canvas is made anew at each call: screens keep theirs.
    Ref<Object> GetPanel(const std::string& panelName, int layer);
    // Until its owner takes it off again; others may come and go meanwhile.
    void PushBackAction(Object& owner, Action action);
    void PopBackAction(const Object& owner);
    void loadGameData();  // then the chapter map
    void SetPlayerFace(FaceEnum faceEnum, float showTM);
    void SetShowPay(bool show);
    static void SetSpriteCustom(const Ref<Image>& im, const std::string& sp);
    static void setShadowColor(Object& trans, bool isDone);  // greys what is done with

    void OnCreate() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnProgramPause(bool isPaused) override;
    static void PauseLevel();  // unless it stands still anyway
    void OnProgramQuit() override;

    Ref<Object> uiCanvas;
    Ref<ControlShowNum> uiCanvas_BG, uiCanvas_UP;
    Ref<Object> uiPay;  // shown while a purchase is on its way
    struct BackAction {
        const Object* owner;
        Action run;
    };
    List<BackAction> PanelAction;  // what the back key does; the last one counts
    Ref<PanelLoading> panelLoading;
    Ref<PanelShowTips> panelShowTips;
    Ref<Object> mapBackGround, mapBG;
    Ref<Object> roleFaceAniObj, uiDebuff;  // templates of what floats over fighters
    Ref<GetBossRobotDialog> getBossRobotDialog;
    Ref<Object> bossBrkSlideAni;  // a villain slides down the screen
    List<SkillAudio> playerSkillAudios;
    Ref<AudioClip> gameBgAudio, BossBgAudio;
    Ref<Camera> UICamera;
    bool isOriresolution = true;  // the screen is at least as wide as 16:9

  private:
    void CheckBackKey();
    void ReleaseControls();
};
