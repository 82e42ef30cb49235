/*
 * Keeps what has been fed apart from what the frame shows. The Feed methods gather news, and the
 * queries read only the shown state. A step in the world's input turn carries the news over and
 * empties whatever counts for a single frame, so answers change only there.
 */
#include "engine/Input.h"

#include <map>
#include <set>

#include "engine/World.h"

namespace {
// What has been fed since the last frame, beside what the frame shows.
struct Keys {
    std::set<std::string> held, pressed, released;
};
Keys now, fed;
std::vector<Input::Finger> fingers;
std::map<int, Input::Finger> fedFingers;
std::string text, fedText;
float wheel = 0, fedWheel = 0;

Input::Finger NewFinger(int id) {
    Input::Finger finger;
    finger.id = id;
    return finger;
}

Input::Finger* Find(int id) {
    const auto found = std::find_if(fingers.begin(), fingers.end(),
                                    [id](const Input::Finger& finger) { return finger.id == id; });
    return found == fingers.end() ? nullptr : &*found;
}

void TakeFingers() {
    // A lifted finger stays visible for one frame and goes here in the next, unless it has come
    // down again.
    std::erase_if(fingers,
                  [](const Input::Finger& finger) { return finger.wentUp && !finger.isDown; });
    for (Input::Finger& finger : fingers) {
        finger.wentDown = finger.wentUp = false;
        finger.moved = {};
    }
    for (auto& [id, news] : fedFingers) {
        Input::Finger* const known = Find(id);
        // Measured from the point last shown, so feeds in between add up: shown at x 10, then fed
        // 12 and 17, it moved 7.
        news.moved = known ? news.point - known->point : Vector2{};
        if (known)
            *known = news;
        else
            fingers.push_back(news);
    }
    fedFingers.clear();
}

const bool isInFrame = World::At(World::Turn::Input, [] {
    now = fed;
    // `held` is not cleared, since a key stays down until it is fed as up.
    fed.pressed.clear();
    fed.released.clear();
    text = std::exchange(fedText, "");
    wheel = std::exchange(fedWheel, 0);
    TakeFingers();
});
}  // namespace

bool Input::IsHeld(const std::string& key) {
    // A key tapped between two frames has already left `held`, but counts as held for this one
    // frame.
    return now.held.contains(key) || now.pressed.contains(key);
}
bool Input::IsPressed(const std::string& key) {
    return now.pressed.contains(key);
}
bool Input::IsReleased(const std::string& key) {
    return now.released.contains(key);
}
bool Input::IsAnythingHeld() {
    return !now.held.empty() || std::any_of(fingers.begin(), fingers.end(),
                                            [](const Finger& finger) { return finger.isDown; });
}
const std::vector<Input::Finger>& Input::Fingers() {
    return fingers;
}
const Input::Finger* Input::FindFinger(int id) {
    return Find(id);
}
const std::string& Input::TypedText() {
    return text;
}

float Input::Wheel() {
    return wheel;
}

void Input::FeedKey(const std::string& key, bool isDown) {
    // Only a real change counts: a repeated "down" finds the key in the set and doesn't press it
    // again.
    if (isDown && fed.held.insert(key).second) fed.pressed.insert(key);
    if (!isDown && fed.held.erase(key)) fed.released.insert(key);
}

void Input::FeedFinger(int id, Vector2 point, bool isDown) {
    const Finger* const shown = Find(id);
    const Finger before = shown ? *shown : NewFinger(id);
    const auto [place, isNew] = fedFingers.try_emplace(id, before);
    Finger& finger = place->second;
    // Flags copied from the shown finger belong to the old frame. From here on they add up, so a
    // quick tap ends with both set and `isDown` false.
    if (isNew) finger.wentDown = finger.wentUp = false;
    finger.wentDown = finger.wentDown || (isDown && !finger.isDown);
    finger.wentUp = finger.wentUp || (!isDown && finger.isDown);
    finger.isDown = isDown;
    finger.point = point;
}

void Input::FeedText(const std::string& typed) {
    fedText += typed;
}

void Input::FeedWheel(float steps) {
    fedWheel += steps;
}

void Input::ReleaseAll() {
    fed.released.insert(fed.held.begin(), fed.held.end());
    fed.held.clear();
    // It must also be a copy because FeedFinger may add to `fedFingers` during the last loop.
    std::map<int, Finger> last(fedFingers);  // what was fed is newer than what the frame shows
    for (const Finger& finger : fingers) last.try_emplace(finger.id, finger);
    for (const auto& [id, finger] : last)
        if (finger.isDown) FeedFinger(id, finger.point, false);
}
