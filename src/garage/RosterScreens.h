// All screens that show roles, in the order in which a change of the roster refreshes them.
#pragma once

#include <functional>

class RosterScreens {
  public:
    // A screen says once how it redraws; it is asked only while it is open.
    static void Add(int order, std::function<bool()> isOpen, std::function<void()> redraw);
    static void Refresh();
    static bool AreOpen();  // any of them
};
