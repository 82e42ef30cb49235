// Keys and fingers of this frame. The window feeds it, and so do scripts and tests: the game can't
// tell them apart. The mouse is finger 0. Points are pixels from the lower left corner.
#pragma once

#include <string>
#include <vector>

#include "engine/Maths.h"

class Input {
  public:
    struct Finger {
        int id = 0;
        Vector2 point;
        Vector2 moved;  // since the last frame, all motion summed
        bool isDown = false, wentDown = false, wentUp = false;  // the last two for one frame
    };

    // Keys by name: "A" to "Z", "0" to "9", "Space", "Return", "Escape" (the back key), "Left",
    // "Right", "Up", "Down", "Shift", "Backspace". A tap between two frames still counts as
    // pressed.
    static bool IsHeld(const std::string& key);
    static bool IsPressed(const std::string& key);   // went down this frame
    static bool IsReleased(const std::string& key);  // went up this frame
    static bool IsAnythingHeld();                    // a key or a finger
    static const std::vector<Finger>& Fingers();
    static const Finger* FindFinger(int id);  // null when it is not on the screen
    static const std::string& TypedText();    // this frame's, for text fields
    static float Wheel();                     // of the mouse, in steps; up is positive

    // From the window or a script; they count from the next frame on.
    static void FeedKey(const std::string& key, bool isDown);
    static void FeedFinger(int id, Vector2 point, bool isDown);
    static void FeedText(const std::string& text);
    static void FeedWheel(float steps);
    static void ReleaseAll();  // when the window loses the focus
};
