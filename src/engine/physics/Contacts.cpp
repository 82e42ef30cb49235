#include "engine/physics/Contacts.h"

#include "engine/physics/Body.h"
#include "engine/physics/Space.h"

namespace {
// Solid things that rest on each other stay this close.
constexpr float touchingDistance = 0.1f;

bool Listens(const Object& object) {
    for (const Component* component : object.Components())
        if (component->Class().steps.contacts) return true;
    return false;
}
}  // namespace

void Contacts::Step(const std::vector<Placed>& colliders) {
    Find(colliders);
    Compare();
    for (const Event& event : events) Tell(event);
}

void Contacts::Find(const std::vector<Placed>& colliders) {
    newTouches.clear();
    for (size_t i = 0; i < colliders.size(); ++i) {
        if (!Listens(*colliders[i].object)) continue;
        for (size_t j = 0; j < colliders.size(); ++j)
            if (j > i || !Listens(*colliders[j].object)) Test(colliders[i], colliders[j]);
    }
    const auto isBefore = [](const Touch& p, const Touch& q) { return p.Key() < q.Key(); };
    const auto isSame = [](const Touch& p, const Touch& q) { return p.Key() == q.Key(); };
    std::sort(newTouches.begin(), newTouches.end(), isBefore);
    newTouches.erase(std::unique(newTouches.begin(), newTouches.end(), isSame), newTouches.end());
}

void Contacts::Test(const Placed& one, const Placed& other) {
    if (one.contactNumber == other.contactNumber || one.body == other.body) return;
    const bool isTrigger = one.isTrigger || other.isTrigger;
    const float distance = isTrigger ? 0 : touchingDistance;
    if (!one.bounds.Grown(distance).Meets(other.bounds)) return;
    if (!one.shape.IsWithin(other.shape, distance)) return;
    const Placed& a = one.contactNumber < other.contactNumber ? one : other;
    const Placed& b = &a == &one ? other : one;
    newTouches.push_back({a.contactNumber, b.contactNumber, isTrigger, a.object, b.object});
}

void Contacts::Compare() {
    events.clear();
    auto old = touches.begin();
    for (const Touch& touch : newTouches) {
        for (; old != touches.end() && old->Key() < touch.Key(); ++old)
            events.push_back({Kind::Exit, *old});
        const bool isOld = old != touches.end() && old->Key() == touch.Key();
        events.push_back({isOld ? Kind::Stay : Kind::Enter, touch});
        if (isOld) ++old;
    }
    for (; old != touches.end(); ++old) events.push_back({Kind::Exit, *old});
    touches.swap(newTouches);
}

// What one callback hides, moves or destroys, the rest must not meet any more; but both sides of a
// contact hear of it, whatever the first one does.
void Contacts::Tell(const Event& event) {
    const Touch& touch = event.touch;
    Object* const a = touch.objectA.Get();
    Object* const b = touch.objectB.Get();
    if (!a || !b || !Space::Get().IsThere(*a, touch.a) || !Space::Get().IsThere(*b, touch.b))
        return;
    TellOne(*a, *b, event.kind, touch.isTrigger);
    const bool isOtherLife = a->IsForgotten() || (!touch.objectA && a->IsActive());
    if (touch.objectB && !isOtherLife) TellOne(*b, *a, event.kind, touch.isTrigger);
}

void Contacts::TellOne(Object& receiver, Object& other, Kind kind, bool isTrigger) {
    struct Step {
        const char* name;
        void (Component::*call)(Object&);
    };
    static constexpr Step triggerSteps[] = {{"OnTriggerEnter", &Component::OnTriggerEnter},
                                            {"OnTriggerStay", &Component::OnTriggerStay},
                                            {"OnTriggerExit", &Component::OnTriggerExit}};
    static constexpr Step solidSteps[] = {{"OnContactEnter", &Component::OnContactEnter},
                                          {"OnContactStay", &Component::OnContactStay}};
    if (!isTrigger && kind == Kind::Exit) return;
    const Step& step = (isTrigger ? triggerSteps : solidSteps)[static_cast<int>(kind)];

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
