// The window of the game and its graphics context. It turns what the player does into Input. Where
// there is no screen, an unseen one still draws pictures; without any, the game runs blind.
#pragma once

#include <memory>

#include "engine/Maths.h"

class Window {
  public:
    enum class Kind { Seen, Unseen };
    // Throws an Error when there is no display or no graphics driver.
    explicit Window(Kind kind = Kind::Seen);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // Feeds keys, fingers, texts and focus to the game. Closing the window quits the world.
    void Listen();
    // While nobody types, no input method keeps the letters that steer for itself.
    void SetTyping(bool isTyping);
    // Puts the drawn picture on the screen, at the display's own rate.
    void Show();

    static bool IsOpen();      // any: only then is there something to draw with
    static bool IsSoftware();  // the driver draws without a graphics card

  private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};
