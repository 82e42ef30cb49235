#include "engine/physics/Contacts.h"

#include "engine/physics/Space.h"

namespace {
// Solid things that rest on each other stay this close.
constexpr float touchingDistance = 0.1f;
}  // namespace

void Contacts::Step(const PlacedList& placed) {
    Sort(placed);
    Find();
    Compare();
    for (const Event& event : events) Tell(event);
}

void Contacts::Sort(const PlacedList& placed) {
    const auto sort = [](std::vector<Span>& spans) {
        std::sort(spans.begin(), spans.end(),
                  [](const Span& p, const Span& q) { return p.bounds.low.z < q.bounds.low.z; });
    };
    moving.clear();
    if (isStillStale) still.clear();
    for (const auto& [number, bounds, each] : placed) {
        if (!each->body && !isStillStale) continue;
        (each->body ? moving : still)
            .push_back({bounds.Grown(touchingDistance / 2), each->hearsContacts, each.get()});
    }
    sort(moving);
    if (isStillStale) sort(still);
    isStillStale = false;
}

void Contacts::Find() {
    newTouches.clear();
    const auto begins = [](const Span& span) { return span.bounds.low.z; };
    const auto ends = [](const Span& span) { return span.bounds.high.z; };
    for (size_t i = 0; i < moving.size(); ++i)
        for (size_t j = i + 1; j < moving.size() && begins(moving[j]) <= ends(moving[i]); ++j)
            Test(moving[i], moving[j]);
    // Of each pair of a moving and a still thing, the one that begins later is found by the other.
    size_t next = 0;
    for (const Span& mover : moving) {
        while (next < still.size() && begins(still[next]) < begins(mover)) ++next;
        for (size_t i = next; i < still.size() && begins(still[i]) <= ends(mover); ++i)
            Test(mover, still[i]);
    }
    next = 0;
    for (const Span& standing : still) {
        while (next < moving.size() && begins(moving[next]) <= begins(standing)) ++next;
        for (size_t i = next; i < moving.size() && begins(moving[i]) <= ends(standing); ++i)
            Test(standing, moving[i]);
    }
    std::sort(newTouches.begin(), newTouches.end(),
              [](const Touch& p, const Touch& q) { return p.key < q.key; });
}

void Contacts::Test(const Span& one, const Span& other) {
    if (!one.hearsContacts && !other.hearsContacts) return;
    if (!one.bounds.Meets(other.bounds)) return;
    const Placed& a = one.placed->number < other.placed->number ? *one.placed : *other.placed;
    const Placed& b = &a == one.placed ? *other.placed : *one.placed;
    if (a.body == b.body) return;
    bool isTriggered = false, isHit = false;
    for (const Placed::Part& part : a.parts)
        for (const Placed::Part& otherPart : b.parts) {
            const bool isSolid = !part.isTrigger && !otherPart.isTrigger;
            bool& isFound = isSolid ? isHit : isTriggered;
            if (!isFound)
                isFound = part.shape.IsWithin(otherPart.shape, isSolid ? touchingDistance : 0);
        }
    const bool isHeard = a.hearsStays || b.hearsStays;
    if (isTriggered) newTouches.push_back({a.number, b.number, false, isHeard});
    if (isHit) newTouches.push_back({a.number, b.number, true, isHeard});
}

void Contacts::Compare() {
    events.clear();
    auto old = touches.begin();
    for (const Touch& touch : newTouches) {
        for (; old != touches.end() && old->key < touch.key; ++old)
            events.push_back({Kind::Exit, *old});
        const bool isOld = old != touches.end() && old->key == touch.key;
        if (!isOld || touch.isHeard) events.push_back({isOld ? Kind::Stay : Kind::Enter, touch});
        if (isOld) ++old;
    }
    for (; old != touches.end(); ++old) events.push_back({Kind::Exit, *old});
    touches.swap(newTouches);
}

// What one callback hides, moves or destroys, the rest must not meet any more; but both sides of a
// contact hear of it, whatever the first one does.
void Contacts::Tell(const Event& event) {
    const Placed* const placedA = Space::Get().Find(event.touch.A());
    const Placed* const placedB = Space::Get().Find(event.touch.B());
    if (!placedA || !placedB) return;
    const Live<Object> a = placedA->object, b = placedB->object;
    const Ref<Object> hiddenA = a;
    TellOne(*a, *b, event.kind, event.touch.IsSolid());
    const bool isSomebodyElse = !hiddenA || (!a && hiddenA->IsActive());
    if (b && !isSomebodyElse) TellOne(*b, *hiddenA, event.kind, event.touch.IsSolid());
}

void Contacts::TellOne(Object& receiver, Object& other, Kind kind, bool isSolid) {
    struct Step {
        const char* name;
        void (Component::*call)(Object&);
    };
    static constexpr Step triggerSteps[] = {{"OnTriggerEnter", &Component::OnTriggerEnter},
                                            {"OnTriggerStay", &Component::OnTriggerStay},
                                            {"OnTriggerExit", &Component::OnTriggerExit}};
    static constexpr Step solidSteps[] = {{"OnContactEnter", &Component::OnContactEnter},
                                          {"OnContactStay", &Component::OnContactStay}};
    if (isSolid && kind == Kind::Exit) return;
    const Step& step = (isSolid ? solidSteps : triggerSteps)[static_cast<int>(kind)];

    const Live<Object> shown = receiver;
    const std::vector<Component*> components = receiver.Components();
    for (Component* component : components) {
        if (!component->Class().steps.contacts || component->IsForgotten()) continue;
        Guard(
            [&] { (component->*step.call)(other); },
            [&] { return component->Class().name + " of " + receiver.Path() + ", " + step.name; });
        if (!shown) return;
    }
}
