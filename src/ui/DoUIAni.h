// How screens bring in their parts: each part knows its place of rest and one way to get there, and
// the panel starts them one after another.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/Ease.h"

class Animator;
class Graphic;

// By animator, or by a tween: move, scale, turn, fade.
enum class UIAniEnum { 动画 = 0, 移动 = 1, 缩放 = 2, 旋转 = 3, 透明 = 4 };

class DoUIAni : public Component {
  public:
    void SetInit(bool end);  // at its end, or ready to start
    void InitAni(bool end);
    void DoAni();
    void Leave();  // moves back to where it came from
    bool BeAniOver() const { return beAniOver; }

    void OnCreate() override { TakeRestPose(); }
    void OnShow() override;

    Ref<Object> aniTF;
    UIAniEnum uiAniEnum = UIAniEnum::动画;
    Vector3 setAniOffestV3;  // where it starts: away from its place, or its scale or angles
    float aniTime = 0;
    ::Ease ease = ::Ease::Linear;
    bool beLoop = false;
    bool beUnscaleTime = true;     // also in a paused game
    bool beInitActiveSelf = true;  // seen before it starts
    bool beAutoSelf = false;       // starts whenever it is shown

  private:
    void TakeRestPose();
    Vector3 Anchor() const;
    Vector3 RestPlace() const { return initPosV3 + Anchor(); }
    class Tween MoveTo(Vector3 place);
    void Start(class Tween tween);

    bool beAniOver = false, beInit = false;
    Vector3 initPosV3;  // from its anchor
    Vector3 initAngleV3, initScaleV3;
    Colour initColor;
    Ref<Animator> myAnimator;
    Ref<Graphic> graphic;
};

class DoUIAniMgr : public Component {
  public:
    struct UIAni {
        float showTime = 0;  // after the start
        Ref<DoUIAni> doUiAni;
        bool beShow = false;  // started
    };

    void SetInit(bool end);
    void SetDoAni();                                  // once, until the panel is hidden
    void Leave();                                     // all at once
    bool BeDoAniOver() const { return beDoAniOver; }  // all have started

    void OnFrame() override;
    void OnHide() override;

    List<UIAni> uiAniList;

  private:
    bool beSetDoAni = false, beDoAni = false, beDoAniOver = false;
    double delayTime = 0;
    float doAniTM = 0;
};

// Runs an action in each frame from the end of a panel's entry animation on; it is expected to hide
// the panel or to take itself away.
class PanelInAni : public Component {
  public:
    void SetInAni(std::function<void()> action) { aniOverAction = std::move(action); }
    void OnFrame() override;

    Ref<Animator> inAni;

  private:
    std::function<void()> aniOverAction;
};
