/*
 * Runs a modal screen over the paused game, at most one at a time: the static open holds it and
 * blocks another Open. OnShow and OnHide are a pair that take and give back the pause and the back
 * action, and Close leads through Fade to destruction.
 */
#include "platform/PhoneScreen.h"

#include "core/TimeScale.h"
#include "engine/Input.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Group.h"
#include "ui/UiMgr.h"

BIND(PhoneScreen, Component) {
    FIELDS(window, all);
}

Ref<PhoneScreen> PhoneScreen::open;

Ref<Object> PhoneScreen::Open(const std::string& name) {
    if (open) return nullptr;
    const Ref<Object> screen = Object::Copy(Resources::Template("UI/Phone/" + name));
    screen->KeepAcrossScenes();
    open = screen->Get<PhoneScreen>();
    return screen;
}

bool PhoneScreen::CanOpen() {
    return UiMgr::self && !open;
}

void PhoneScreen::OnShow() {
    TimeScale::SetPause(true);
    if (UiMgr::self) UiMgr::self->PushBackAction(object, [] {});  // nothing behind it hears the key
    Fade(0, 1, nullptr);
}

void PhoneScreen::OnHide() {
    TimeScale::SetPause(false);
    if (UiMgr::self) UiMgr::self->PopBackAction(object);
}

void PhoneScreen::OnFrame() {
    if (!isClosing && Input::IsPressed("Escape")) OnBackKey();
}

void PhoneScreen::Fade(float from, float to, std::function<void()> done) {
    constexpr float seconds = 0.2f, least = 0.85f;
    const Ref<PhoneScreen> screen = *this;
    // Real time is needed, as OnShow has paused the game's. The window's scale runs from 0.85 to
    // 1: at share 0.5 it is 0.925.
    Tween::Count(
        object, from, to, seconds,
        [screen](float share) {
            screen->all->alpha = share;
            if (screen->window)
                screen->window->SetLocalScale(Vector3::one * (least + (1 - least) * share));
        })
        .RealTime()
        .OnDone(std::move(done));
}

void PhoneScreen::Close(std::function<void()> closed) {
    if (isClosing) return;
    // Set before the fade, so that neither a second Close nor Escape acts during its 0.2 seconds.
    isClosing = true;
    const Ref<PhoneScreen> screen = *this;
    Fade(1, 0, [screen, closed] {
        screen->object.Hide();
        screen->object.Destroy();
        if (closed) closed();
    });
}
