// A world with the screens' root over the game's state. The start-up panel is there only for tests
// that ask for it: at its end it starts the game.
#pragma once

#include "core/GameWorld.h"
#include "engine/Input.h"
#include "engine/picture/Camera.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Screens.h"
#include "platform/InitSet.h"
#include "ui/UiMgr.h"

class ScreenWorld : public GameWorld {
  public:
    enum class Begin { AtStartUp, Later };

    explicit ScreenWorld(Begin begin = Begin::Later, Vector2 screen = {1280, 720}) {
        Camera::screen = screen;
        for (const char* const part : {"Core/Sounds", "Core/Chapters"})
            Object::Copy(Resources::Template(part));
        Object::Make("Switches")->Add<InitSet>();
        if (begin == Begin::AtStartUp) return;
        OpenScreens();
        UiMgr::self->uiCanvas->FindChild("InitGame(Clone)")->DestroyNow();
        Frames();
    }
    ~ScreenWorld() { Camera::screen = {1280, 720}; }

    static void OpenScreens() { Object::Copy(Resources::Template("UI/Root")); }

    // In design units from the lower left corner.
    static void Finger(int id, Vector2 place, bool isDown) {
        Input::FeedFinger(id, place * (1 / Canvas::UnitsPerPixel()), isDown);
    }
    // Takes two frames.
    void Tap(const std::string& button) {
        const std::optional<Vector2> place = Screens::FindButton(button);
        ASSERT_TRUE(place) << button;
        for (const bool isDown : {true, false}) {
            Input::FeedFinger(0, *place, isDown);
            Frames();
        }
    }
    void Press(const std::string& key) {
        for (const bool isDown : {true, false}) {
            Input::FeedKey(key, isDown);
            Frames();
        }
    }
};
