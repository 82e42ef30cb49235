/*
 * Runs the packet from tap to screen: a coroutine flies it to the middle, plays its opening and
 * then opens PanelGiftYSQ. While that runs it owns the position; otherwise OnFrame puts the packet
 * back in its corner every frame. Rest restores the closed look and serves showing, hiding and the
 * end of the opening alike.
 */
#include "shop/BtnYSQ.h"

#include "ads/ADManager.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Rect.h"
#include "shop/PanelGiftYSQ.h"
#include "ui/EventTriggerListener.h"
#include "ui/PlaysOnce.h"
#include "ui/teach/PanelTeach.h"

BIND(BtnYSQ, Component) {
    FIELDS(background, openParticle, myAnimator);
}

bool BtnYSQ::beShowYSQBtn() {
    const ADManager& ads = *ADManager::instance;
    return ads.CheckHasADByServer(ADSite::犀犀王的大红包) &&
           ads.CheckHasWatchVideo(WatchVideoType::犀犀王的大红包);
}

void BtnYSQ::OnCreate() {
    self = *this;
    trans = Get<Rect>();
    partentTrans = object.Parent()->Get<Rect>();
    // Taken before anything moves it, as every later place is reckoned from here.
    initPos = trans->AnchoredPosition();
    // The listener holds a Ref of its own and tests it, in case the packet is gone when the tap
    // arrives.
    const Ref<BtnYSQ> packet = *this;
    EventTriggerListener::Get(object)->onClick = [packet](Object&) {
        SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
        if (packet) packet->SetOpen();
    };
}

void BtnYSQ::OnShow() {
    Rest();
    if (!beShowYSQBtn()) object.Hide();
}

// Left in mid-flight, it neither stays in the middle nor opens its screen later.
void BtnYSQ::OnHide() {
    Tween::StopAll(object);
    Rest();
}

// The window may get another shape at any time.
void BtnYSQ::OnFrame() {
    if (!opening.IsRunning()) ReturnToPlace();
}

// It hangs in the middle, where it flies to, but belongs to the upper right corner.
void BtnYSQ::ReturnToPlace() {
    constexpr Vector2 design{960, 540};
    // Half of what the canvas has beyond the design size: at 1200 by 540 it moves 120 to the right
    // and not at all upwards.
    trans->SetAnchoredPosition(initPos + (Canvas::Size() - design) * 0.5f);
}

void BtnYSQ::Rest() {
    ReturnToPlace();
    background->Hide();
    openParticle->Hide();
    myAnimator->SetBool("Open", false);
}

void BtnYSQ::SetOpen() {
    // Further taps during the flight or the opening are ignored.
    if (opening.IsRunning()) return;
    if (PanelTeach::bePanelActive() && PanelTeach::self->teachEnum == TeachEnum::Teach_YSQ)
        PanelTeach::self->SetEndTeach(TeachEnum::Teach_YSQ);
    opening = Run(Open());
}

Sequence BtnYSQ::Open() {
    background->Show();
    SoundEffectMgr::Play(&SoundEffectMgr::E_Open_ReadPacket);
    constexpr float flight = 0.5f;
    Tween::To<Vector2>(
        object, [this] { return trans->AnchoredPosition(); },
        [this](Vector2 place) { trans->SetAnchoredPosition(place); },
        partentTrans->AnchoredPosition(), flight)
        .RealTime();
    // Tween and wait share one length and both run on real time, so the opening starts on arrival
    // even if game time stands still.
    co_await RealSeconds(flight);
    myAnimator->SetBool("Open", true);
    openParticle->Show();
    const auto isOpen = [this] {
        // The name is tested as well, since the animator may still be in its former state, with
        // that one played out.
        return myAnimator->State().IsName("RedParket_Open") && HasPlayed(myAnimator);
    };
    co_await Until(isOpen);
    Rest();
    PanelGiftYSQ::OpenPanel(nullptr);
}
