/*
 * Keeps two callbacks for each screen, sorted by order; screens with equal order keep that in
 * which they were added.
 */
#include "garage/RosterScreens.h"

namespace {
struct Screen {
    std::function<bool()> isOpen;
    std::function<void()> redraw;
};
// Made at the first call, so Add works even while other static objects are being initialised.
std::multimap<int, Screen>& Screens() {
    static std::multimap<int, Screen> screens;
    return screens;
}
}  // namespace

void RosterScreens::Add(int order, std::function<bool()> isOpen, std::function<void()> redraw) {
    Screens().emplace(order, Screen{std::move(isOpen), std::move(redraw)});
}

bool RosterScreens::AreOpen() {
    return std::ranges::any_of(Screens(), [](const auto& row) { return row.second.isOpen(); });
}

void RosterScreens::Refresh() {
    for (const auto& [order, screen] : Screens())
        if (screen.isOpen()) screen.redraw();
}
