/*
 * Puts made-up SDL events into SDL's queue and checks what Input and World make of them. The
 * window's Listen takes the events, then one world frame lets the game see them, so each step
 * pushes first and calls frame before it looks.
 */
#include <SDL.h>

#include "TestWindow.h"
#include "TestWorld.h"
#include "engine/Input.h"
#include "engine/picture/Camera.h"

namespace {
void Key(SDL_Keycode key, bool isDown, SDL_Scancode place = SDL_SCANCODE_UNKNOWN) {
    SDL_Event event{};
    event.type = isDown ? SDL_KEYDOWN : SDL_KEYUP;
    event.key.keysym.sym = key;
    event.key.keysym.scancode = place;
    SDL_PushEvent(&event);
}

// Fingers come in shares of the window from 0 to 1, unlike the mouse, which comes in pixels.
void Touch(SDL_FingerID id, Uint32 kind, float x, float y) {
    SDL_Event event{};
    event.type = kind;
    event.tfinger.fingerId = id;
    event.tfinger.x = x;
    event.tfinger.y = y;
    SDL_PushEvent(&event);
}

void Mouse(Uint32 kind, int x, int y) {
    SDL_Event event{};
    event.type = kind;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = x;
    event.button.y = y;
    SDL_PushEvent(&event);
}
}  // namespace

TEST(WindowTest, TellsTheGameWhatThePlayerDoes) {
    TestWindow window;
    TestWorld world;
    const auto frame = [&] {
        window->Listen();
        world.Frames();
    };
    Key(SDLK_d, true);
    Key(SDLK_RSHIFT, true);
    Key(SDLK_AC_BACK, true);
    frame();
    for (const char* const key : {"D", "Shift", "Escape"})
        EXPECT_TRUE(Input::IsPressed(key)) << key;
    Key(SDLK_d, false);
    frame();
    EXPECT_FALSE(Input::IsHeld("D"));

    // A letter outside the Latin ones, or a sign on the digit row, is named by its place on the
    // keyboard. A Latin letter goes by its own code: the French A lies at the place of Q and must
    // still be "A".
    constexpr SDL_Keycode russianD = 0x432, frenchOne = '&';
    Key(russianD, true, SDL_SCANCODE_D);
    Key(frenchOne, true, SDL_SCANCODE_1);
    Key(SDLK_a, true, SDL_SCANCODE_Q);
    frame();
    for (const char* const key : {"D", "1", "A"}) EXPECT_TRUE(Input::IsPressed(key)) << key;
    EXPECT_FALSE(Input::IsHeld("Q"));

    // Two fingers and the mouse, each with a number of its own.
    Touch(71, SDL_FINGERDOWN, 0.25f, 0.25f);
    Touch(93, SDL_FINGERDOWN, 0.5f, 1);
    Mouse(SDL_MOUSEBUTTONDOWN, 320, 180);
    frame();
    ASSERT_EQ(Input::Fingers().size(), 3u);
    // An unknown number gives an empty finger, so a missing one fails in the comparisons below.
    const auto find = [](int id) {
        for (const Input::Finger& finger : Input::Fingers())
            if (finger.id == id) return finger;
        return Input::Finger{};
    };
    // Points count from the lower edge of a 1280 by 720 window: the mouse at y 180 gives 720 - 180
    // = 540, and the finger at 0.25, 0.25 gives the same point.
    EXPECT_EQ(find(0).point, (Vector2{320, 540}));
    EXPECT_EQ(find(1).point, (Vector2{320, 540}));
    EXPECT_EQ(find(2).point, (Vector2{640, 0}));
    // One thumb leaves the stick at the moment in which another one comes down elsewhere.
    Touch(71, SDL_FINGERUP, 0.25f, 0.25f);
    Touch(55, SDL_FINGERDOWN, 0.75f, 0.5f);
    frame();
    // A lifted finger stays in the list for this frame, so the new one gets number 3 and doesn't
    // take over 1.
    EXPECT_TRUE(find(1).wentUp);
    EXPECT_EQ(find(1).point, (Vector2{320, 540}));
    EXPECT_EQ(find(3).point, (Vector2{960, 360}));
    EXPECT_TRUE(find(2).isDown);

    SDL_Event close{};
    close.type = SDL_QUIT;
    SDL_PushEvent(&close);
    frame();
    EXPECT_TRUE(World::IsQuitting());
}
