/*
 * Makes up the steps of a script by chance, with a wait before each touch or key. NextStep takes
 * the buttons in reach, lets LookForAWayOn compare them with the last time, and then draws what to
 * do. It plays nothing itself: the caller runs the words, and frames have to go by between the
 * calls or the patience never runs out.
 */
#include "engine/play/RandomPlayer.h"

#include "engine/picture/Camera.h"

namespace {
// As scripts write it: whole pixels from the upper left corner.
void AddPoint(std::vector<std::string>& step, Vector2 point) {
    step.push_back(std::to_string(std::lround(point.x)));
    step.push_back(std::to_string(std::lround(Camera::screen.y - point.y)));
}

// A static inside a function is made at its first use, so AskForWay works even while other static
// constants are still being set up.
std::function<std::string()>& DescribeWay() {
    static std::function<std::string()> describe;
    return describe;
}
}  // namespace

bool RandomPlayer::AskForWay(std::function<std::string()> describe) {
    DescribeWay() = std::move(describe);
    return true;
}

// One draw from the game's chance seeds a chance of its own; the player's later draws then leave
// the game's alone.
RandomPlayer::RandomPlayer(int patience)
    : chance(static_cast<uint64_t>(Random::game.Below(0, 1 << 30))),
      patience(patience),
      isNewSince(Clock::frameCount) {}

std::vector<std::string> RandomPlayer::NextStep() {
    isResting = !isResting;
    if (isResting) return {"wait", std::to_string(chance.Below(0, 30)) + "f"};
    const Buttons buttons = Screens::Buttons();
    LookForAWayOn(buttons);
    // Of 0 to 9, 0 presses Escape, 1 and 2 swipe, 3 and 4 hold, and the other five tap.
    const int choice = chance.Below(0, 10);
    if (choice == 0) return {"press", "Escape"};
    const bool isSwipe = choice <= 2, isHeld = choice == 3 || choice == 4;
    Vector2 point = AnyPoint(buttons);
    // The arrows of a pad lie beside its middle.
    constexpr float besideIt = 100;
    if (isHeld) point.x += chance.Between(-besideIt, besideIt);
    std::vector<std::string> step{isSwipe || isHeld ? "drag" : "tap"};
    AddPoint(step, point);
    if (!isSwipe && !isHeld) return step;
    // A hold is a drag that ends where it began, and lasts longer than a swipe.
    AddPoint(step, isSwipe ? AnyPoint(buttons) : point);
    step.push_back(std::to_string(isSwipe ? chance.Below(1, 30) : chance.Below(30, 100)) + "f");
    return step;
}

void RandomPlayer::LookForAWayOn(const Buttons& buttons) {
    std::string inReach;
    for (const Screens::Button& button : buttons) inReach += "\n" + button.object->Path();
    const std::string now = inReach + (DescribeWay() ? DescribeWay()() : "");
    // Any change of buttons or way starts the patience anew.
    if (std::exchange(situation, now) != now) isNewSince = Clock::frameCount;
    if (Clock::frameCount - isNewSince > static_cast<uint64_t>(patience))
        throw Error("there is no way on from here; in reach are" +
                    (inReach.empty() ? " none" : inReach));
}

// Mostly on something that answers.
Vector2 RandomPlayer::AnyPoint(const Buttons& buttons) {
    // Seven times in eight a button, if there is one.
    if (!buttons.empty() && chance.Below(0, 8) > 0)
        return buttons[static_cast<size_t>(chance.Below(0, static_cast<int>(buttons.size())))]
            .point;
    return {chance.Between(0, Camera::screen.x), chance.Between(0, Camera::screen.y)};
}
