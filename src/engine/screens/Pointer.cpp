/*
 * Turns the state of the fingers in a frame into events for objects on the screens. Route keeps
 * one Touch for each finger id and steps it; Nearest picks the receiver by walking up the parents,
 * and Send calls the handlers there. The receivers of up, click and drag events are chosen at the
 * press and kept, so they are still served when the finger has moved off them.
 */
#include "engine/screens/Pointer.h"

#include <map>

#include "engine/Input.h"
#include "engine/screens/Screens.h"

BIND(PointerHandler, Component) {}

namespace {
constexpr float pixelsToDrag = 10;

struct Event {
    const char* name;
    void (PointerHandler::*step)(const Pointer&);
};
// The events, in the order of the bits of PointerHandler::OwnSteps.
constexpr Event events[] = {{"OnPointerDown", &PointerHandler::OnPointerDown},
                            {"OnPointerUp", &PointerHandler::OnPointerUp},
                            {"OnPointerEnter", &PointerHandler::OnPointerEnter},
                            {"OnPointerExit", &PointerHandler::OnPointerExit},
                            {"OnPointerClick", &PointerHandler::OnPointerClick},
                            {"OnBeginDrag", &PointerHandler::OnBeginDrag},
                            {"OnDrag", &PointerHandler::OnDrag},
                            {"OnEndDrag", &PointerHandler::OnEndDrag}};
// Send uses a kind as index into `events`, and as the bit to test: Click is 4, so its bit is 16.
// This order, that table and OwnSteps must change together.
enum Kind : unsigned { Down, Up, Enter, Exit, Click, BeginDrag, Drag, EndDrag };

bool Handles(const PointerHandler& handler, unsigned kinds) {
    return handler.IsActive() && (handler.Class().steps.own & kinds) != 0;
}

// One of the kinds is enough: for Up and Click the mask is 2 + 16 = 18. Empty when no object up to
// the root handles one.
Live<Object> Nearest(Ref<Object> from, std::initializer_list<Kind> kinds) {
    unsigned wanted = 0;
    for (const Kind kind : kinds) wanted |= 1u << kind;
    for (; from; from = from->Parent())
        for (const Ref<PointerHandler>& handler : from->GetAll<PointerHandler>())
            if (Handles(*handler, wanted)) return from;
    return {};
}

void Send(Kind kind, const Live<Object>& to, const Pointer& pointer) {
    if (!to) return;
    const Event& event = events[kind];
    for (const Ref<PointerHandler>& handler : to->GetAll<PointerHandler>())
        if (handler && Handles(*handler, 1u << kind))
            Guard([&] { (handler.Get()->*event.step)(pointer); },
                  [&] { return ReadableName(typeid(*handler)) + "::" + event.name; });
}

// What one finger does on the screens, from its first touch until it has left.
class Touch {
  public:
    // The order of the checks lets one frame hold several changes. A finger that was held, let go
    // and put down again gets Release, then Press; a tap that begins and ends within the frame
    // gets Press, then Release from the last check.
    void Step(const Input::Finger& finger) {
        pointer.finger = finger.id;
        pointer.point = finger.point;
        pointer.moved = finger.moved;
        pointer.over = Screens::ObjectAt(finger.point);
        Hover(Nearest(pointer.over, {Enter, Exit}));
        if (isDown) Move();
        if (isDown && finger.wentUp) Release();
        if (!isDown && finger.wentDown) Press();
        if (isDown && !finger.isDown) Release();
    }

    void Hover(const Live<Object>& next) {
        if (next == hovered) return;
        // `hovered` holds the new object before any handler runs.
        Send(Exit, std::exchange(hovered, next), pointer);
        Send(Enter, next, pointer);
    }

  private:
    void Press() {
        isDown = true;
        isDragging = false;
        pointer.pressed = pointer.over;
        pointer.pressPoint = pointer.point;
        released = Nearest(pointer.over, {Up});
        clicked = Nearest(pointer.over, {Click});
        dragged = Nearest(pointer.over, {BeginDrag, Drag, EndDrag});
        Send(Down, Nearest(pointer.over, {Down}), pointer);
    }

    void Move() {
        if (!dragged) return;
        // Measured from the press point, so slow motion adds up: steps of 4 pixels one way begin
        // the drag in the third frame, at 12. Drag follows in that same frame.
        if (!isDragging && (pointer.point - pointer.pressPoint).Length() >= pixelsToDrag) {
            isDragging = true;
            Send(BeginDrag, dragged, pointer);
        }
        if (isDragging && pointer.moved != Vector2{}) Send(Drag, dragged, pointer);
    }

    void Release() {
        isDown = false;
        Send(Up, released, pointer);
        // A drag rules out the click. Without a drag receiver `isDragging` stays false, so a
        // finger may wander and still click if it ends over the same click receiver.
        if (isDragging)
            Send(EndDrag, dragged, pointer);
        else if (clicked && clicked == Nearest(pointer.over, {Click}))
            Send(Click, clicked, pointer);
    }

    Pointer pointer;
    Live<Object> hovered, released, clicked, dragged;
    bool isDown = false, isDragging = false;
};
std::map<int, Touch> touches;

void Route() {
    const std::vector<Input::Finger> fingers = Input::Fingers();
    for (auto touch = touches.begin(); touch != touches.end();) {
        const bool isThere = Input::FindFinger(touch->first) != nullptr;
        // A finger that is gone leaves what it hovered over before its Touch is erased.
        if (!isThere) touch->second.Hover(nullptr);
        touch = isThere ? std::next(touch) : touches.erase(touch);
    }
    for (const Input::Finger& finger : fingers) touches[finger.id].Step(finger);
}

// Fingers reach the screens after they were read, and after new objects are ready for them.
const bool isInFrame = World::At(World::Turn::FirstFrame, Route);
}  // namespace

Ref<Object> PointerHandler::Above(const Ref<Object>& touched) {
    // Enter and Exit are left out, so an object that answers only to hovering is passed over.
    return Nearest(touched, {Down, Up, Click, BeginDrag, Drag, EndDrag});
}
