/*
 * Plays the main menu's entrance on the first call, and on later calls goes straight to its final
 * state. Touch is closed while the logo and the button groups come in, and opened at the end on
 * either path.
 */
#include "menus/MainMenuInitAni.h"

#include "engine/screens/Group.h"
#include "ui/DoUIAni.h"
#include "ui/PlaysOnce.h"

BIND(MainMenuInitAni, Component) {
    FIELDS(logoAni, btnGroups, touch);
}

Sequence MainMenuInitAni::ShowInitAni() {
    // The flag is cleared before the first wait, so a call that follows an interrupted entrance
    // skips it.
    if (std::exchange(showInitAni, false)) {
        touch->isTouchable = false;
        for (const Ref<DoUIAni>& group : btnGroups) group->object.Hide();
        // A missing logo counts as finished; otherwise the wait would have nothing to end it.
        const auto isLogoThere = [this] { return !logoAni || HasPlayed(logoAni); };
        co_await Until(isLogoThere);
        for (const Ref<DoUIAni>& group : btnGroups) {
            group->InitAni(false);
            group->DoAni();
        }
        co_await RealSeconds(0.5);
    }
    // Whoever left in its middle finds all there, too.
    for (const Ref<DoUIAni>& group : btnGroups) group->SetInit(true);
    touch->isTouchable = true;
    if (logoAni) logoAni->Play("covor1");
}
