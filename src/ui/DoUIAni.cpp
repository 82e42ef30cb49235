/*
 * Brings parts of a screen from a starting pose to their pose of rest. DoUIAni records that pose
 * once, InitAni puts the part at either end of its way, and DoAni runs it to rest. DoUIAniMgr is
 * prepared by SetInit and set going by SetDoAni; its OnFrame then starts each row when its
 * showTime has come. PanelInAni waits for an animator instead and then calls its action.
 */
#include "ui/DoUIAni.h"

#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/picture/Graphic.h"
#include "engine/screens/Rect.h"
#include "ui/PlaysOnce.h"

BIND_ENUM(UIAniEnum, 动画, 移动, 缩放, 旋转, 透明)
BIND(DoUIAni, Component) {
    FIELDS(aniTF, uiAniEnum, setAniOffestV3, aniTime);
    FIELDS(ease, beLoop, beUnscaleTime, beInitActiveSelf, beAutoSelf);
}
BIND_RECORD(DoUIAniMgr::UIAni) {
    FIELDS(showTime, doUiAni);
}
BIND(DoUIAniMgr, Component) {
    FIELD(uiAniList);
}
BIND(PanelInAni, Component) {
    FIELD(inAni);
}

void DoUIAni::TakeRestPose() {
    // Only the first call measures. A later one could catch the part halfway and take that for its
    // place of rest.
    if (beInit) return;
    beInit = true;
    if (!aniTF) aniTF = object;
    initPosV3 = aniTF->LocalPosition() - Anchor();
    initAngleV3 = aniTF->LocalEulerAngles();
    initScaleV3 = aniTF->LocalScale();
    graphic = aniTF->Get<Graphic>();
    if (graphic) initColor = graphic->colour;
    myAnimator = aniTF->Get<Animator>();
}

// What hangs at an edge of the screen moves with it when the window changes its shape.
Vector3 DoUIAni::Anchor() const {
    const Ref<Rect> rect = aniTF->Get<Rect>();
    return rect ? Vector3{rect->hungAt.x, rect->hungAt.y, 0} : Vector3{};
}

void DoUIAni::OnShow() {
    if (!beAutoSelf) return;
    // Back to the start first, or DoAni would find the part at rest from the last time and not
    // move it.
    InitAni(false);
    DoAni();
}

void DoUIAni::SetInit(bool end) {
    InitAni(end);
    // At its end a part is always seen; before its start beInitActiveSelf decides, and DoAni shows
    // it in any case.
    aniTF->SetActive(end || beInitActiveSelf);
}

void DoUIAni::InitAni(bool end) {
    TakeRestPose();
    beAniOver = end;
    // A tween still running would overwrite the pose that is set below.
    Tween::StopAll(*aniTF);
    switch (uiAniEnum) {
        case UIAniEnum::动画:
            if (myAnimator) myAnimator->SetOn(end);
            break;
        case UIAniEnum::移动:
            // Only here is the setting an offset: with rest at x 100 and -300 set, the part starts
            // at -200. Scale and angles are taken as they are.
            aniTF->SetLocalPosition(end ? RestPlace() : RestPlace() + setAniOffestV3);
            break;
        case UIAniEnum::缩放:
            aniTF->SetLocalScale(end ? initScaleV3 : setAniOffestV3);
            break;
        case UIAniEnum::旋转:
            aniTF->SetLocalEulerAngles(end ? initAngleV3 : setAniOffestV3);
            break;
        case UIAniEnum::透明:
            // The full colour comes back first, so a fade starts from the right colour and differs
            // only in alpha.
            if (graphic) graphic->colour = initColor;
            if (graphic && !end) graphic->colour.a = 0;
            break;
    }
}

void DoUIAni::Start(Tween tween) {
    const Ref<DoUIAni> self = *this;
    if (beLoop) tween.Loop();
    tween.RealTime(beUnscaleTime).Ease(ease).OnDone([self] { self->beAniOver = true; });
}

// Counts from the anchor, which may move meanwhile: the player turns the phone.
Tween DoUIAni::MoveTo(Vector3 place) {
    // The anchor is taken off on reading and put back on writing, so the place has to be given
    // without it, as initPosV3 is.
    const Ref<DoUIAni> self = *this;
    return Tween::To<Vector3>(
        aniTF, [self] { return self->aniTF->LocalPosition() - self->Anchor(); },
        [self](Vector3 now) { self->aniTF->SetLocalPosition(now + self->Anchor()); }, place,
        aniTime);
}

void DoUIAni::DoAni() {
    aniTF->Show();
    const bool isAtOnce = aniTime == 0;
    // A part that is already there, or has no time to take, is put at its end, which also sets
    // beAniOver at once. The tween comes as a function so that it is made only when needed.
    const auto arrive = [&](bool isThere, auto&& tween) {
        if (isThere || isAtOnce)
            InitAni(true);
        else
            Start(tween());
    };
    switch (uiAniEnum) {
        case UIAniEnum::动画:
            InitAni(true);
            break;
        case UIAniEnum::移动:
            arrive(aniTF->LocalPosition() == RestPlace(), [&] { return MoveTo(initPosV3); });
            break;
        case UIAniEnum::缩放:
            arrive(aniTF->LocalScale() == initScaleV3,
                   [&] { return Tween::ScaleTo(aniTF, initScaleV3.x, aniTime); });
            break;
        case UIAniEnum::旋转:
            arrive(aniTF->LocalEulerAngles() == initAngleV3,
                   [&] { return Tween::LocalTurnTo(aniTF, initAngleV3, aniTime); });
            break;
        case UIAniEnum::透明:
            if (graphic) Start(Tween::ColourTo(graphic, initColor, aniTime));
            break;
    }
}

void DoUIAni::Leave() {
    if (uiAniEnum != UIAniEnum::移动) return;
    Tween::StopAll(*aniTF);
    // Goes past Start, so beAniOver, ease and beLoop play no part on the way out.
    MoveTo(initPosV3 + setAniOffestV3).RealTime(beUnscaleTime).Ease(::Ease::InBack);
}

void DoUIAniMgr::SetInit(bool end) {
    beDoAni = false;
    doAniTM = 0;
    for (UIAni& row : uiAniList) {
        row.doUiAni->SetInit(end);
        row.beShow = false;
    }
    beDoAniOver = end || uiAniList.IsEmpty();
}

void DoUIAniMgr::SetDoAni() {
    // Only OnHide clears beSetDoAni, so calls in between change nothing.
    if (beSetDoAni) return;
    beSetDoAni = beDoAni = true;
    // OnFrame adds the time since this moment, so it has to be set before the first frame counts.
    delayTime = Clock::RealTime();
}

void DoUIAniMgr::Leave() {
    beDoAni = false;
    for (const UIAni& row : uiAniList) row.doUiAni->Leave();
}

void DoUIAniMgr::OnFrame() {
    if (!beDoAni) return;
    const double now = Clock::RealTime();
    doAniTM += static_cast<float>(now - delayTime);
    delayTime = now;
    // Taken as done until a waiting row says otherwise. With rows at 0 and 0.3, a count of 0.1
    // starts the first and leaves this false; at 0.3 the second starts and it stays true.
    beDoAniOver = true;
    for (UIAni& row : uiAniList) {
        if (row.beShow) continue;
        row.beShow = doAniTM >= row.showTime;
        if (row.beShow)
            row.doUiAni->DoAni();
        else
            beDoAniOver = false;
    }
}

void DoUIAniMgr::OnHide() {
    doAniTM = 0;
    // The rows keep their beShow; SetInit clears it, and has to run before the next SetDoAni if
    // they are to play again.
    beSetDoAni = beDoAni = beDoAniOver = false;
}

void PanelInAni::OnFrame() {
    if (!HasPlayed(inAni)) return;
    // Calls a copy, so the action may replace or clear aniOverAction while it runs.
    if (const std::function<void()> action = aniOverAction) action();
}
