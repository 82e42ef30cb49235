// An unseen window for tests that look at pixels. What the graphics driver keeps to itself is not
// held against the game.
#pragma once

#include "engine/picture/Window.h"

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

class TestWindow {
  public:
    Window* operator->() { return &window; }

  private:
#ifdef __SANITIZE_ADDRESS__
    __lsan::ScopedDisabler driverMayLeak;
#endif
    Window window{Window::Kind::Unseen};
};
