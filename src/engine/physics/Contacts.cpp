/*
 * Each step files the shown objects into groups of one kin, sweeps the groups that may meet for
 * touching pairs, and compares these with the pairs of the step before. The events are told only
 * when all are known, since callbacks may change what is shown; each event therefore looks its
 * objects up in Space again. Groups of still things are kept between steps until StillChanged is
 * called.
 */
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

bool Contacts::Kin::MayMeet(const Kin& other) const {
    const bool isHeard = hearsContacts || other.hearsContacts;
    const bool areShots = triggerLayer != Placed::noLayer && triggerLayer == other.triggerLayer;
    return isHeard && !areShots && !(isStill && other.isStill);
}

// The reference holds only until another group is added, which may move the groups in memory.
std::vector<Contacts::Span>& Contacts::SpansOf(const Kin& kin) {
    for (Group& group : groups)
        if (group.kin == kin) return group.spans;
    return groups.emplace_back(Group{kin, {}}).spans;
}

void Contacts::Sort(const PlacedList& placed) {
    const auto isStale = [&](const Group& group) { return isStillStale || !group.kin.isStill; };
    for (Group& group : groups)
        if (isStale(group)) group.spans.clear();
    for (const auto& [number, bounds, each] : placed) {
        const bool isStill = !each->body;
        // Their spans from an earlier step are used again. These hold pointers, so StillChanged
        // has to come before the next step when a still object appears or goes.
        if (isStill && !isStillStale) continue;
        const Kin kin{isStill, each->hearsContacts,
                      isStill ? Placed::noLayer : each->TriggerLayer()};
        // Each side grows by half, so that solid things 0.1 apart still meet here and reach the
        // exact test.
        SpansOf(kin).push_back({bounds.Grown(touchingDistance / 2), each.get()});
    }
    for (Group& group : groups)
        if (isStale(group)) std::ranges::sort(group.spans, {}, &Span::Begin);
    isStillStale = false;
}

void Contacts::Find() {
    newTouches.clear();
    for (size_t i = 0; i < groups.size(); ++i)
        for (size_t j = i; j < groups.size(); ++j)
            if (groups[i].kin.MayMeet(groups[j].kin)) Find(groups[i].spans, groups[j].spans);
    std::ranges::sort(newTouches, {}, &Touch::key);
}

// Of each pair, the one that begins later is found by the other.
void Contacts::Find(const std::vector<Span>& ones, const std::vector<Span>& others) {
    const bool areSame = &ones == &others;
    size_t next = 0;
    for (const Span& one : ones) {
        // Within one list the search starts behind the span itself, so that it never meets itself
        // and no pair comes up twice.
        if (areSame) ++next;
        while (next < others.size() && others[next].Begin() < one.Begin()) ++next;
        // A span from 2 to 5 is tested with those that begin between 2 and 5; as the list is
        // sorted, the first one beyond 5 ends the search.
        for (size_t i = next; i < others.size() && others[i].Begin() <= one.End(); ++i)
            Test(one, others[i]);
    }
    if (areSame) return;
    // Now the other way round. Spans that begin at the same place were paired above and are passed
    // over here, or their touch would be listed twice.
    next = 0;
    for (const Span& other : others) {
        while (next < ones.size() && ones[next].Begin() <= other.Begin()) ++next;
        for (size_t i = next; i < ones.size() && ones[i].Begin() <= other.End(); ++i)
            Test(other, ones[i]);
    }
}

void Contacts::Test(const Span& one, const Span& other) {
    if (!one.bounds.Meets(other.bounds)) return;
    // The lower number goes first, whichever span found the other, so that a pair has the same key
    // in every step.
    const Placed& a = one.placed->number < other.placed->number ? *one.placed : *other.placed;
    const Placed& b = &a == one.placed ? *other.placed : *one.placed;
    if (a.body == b.body) return;
    bool isTriggered = false, isHit = false;
    for (const Placed::Part& part : a.parts)
        for (const Placed::Part& otherPart : b.parts) {
            const bool isSolid = !part.isTrigger && !otherPart.isTrigger;
            // One pair can touch in both ways at once and then gives two touches, whose keys
            // differ in the last bit. Once a way is found, its shapes are tested no more.
            bool& isFound = isSolid ? isHit : isTriggered;
            if (!isFound)
                isFound = part.shape.IsWithin(otherPart.shape, isSolid ? touchingDistance : 0);
        }
    const bool isHeard = a.hearsStays || b.hearsStays;
    if (isTriggered) newTouches.push_back({a.number, b.number, false, isHeard});
    if (isHit) newTouches.push_back({a.number, b.number, true, isHeard});
}

// Both lists are sorted by key, so one pass through them is enough. Old keys 3 and 5 against new
// keys 5 and 8 give an exit for 3, a stay for 5 if somebody hears it, and an enter for 8.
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
    // An object gets a new number each time it is shown, so one that was hidden and shown again is
    // not taken for the old one.
    if (!placedA || !placedB) return;
    const Live<Object> a = placedA->object, b = placedB->object;
    const Ref<Object> hiddenA = a;
    TellOne(*a, *b, event.kind, event.touch.IsSolid());
    // The first side is destroyed, or was hidden and is already shown again in a new role. If it
    // is merely hidden, the other side still hears of it.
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
    // Solid contacts have no exit callback, and their table has no third entry to read.
    if (isSolid && kind == Kind::Exit) return;
    const Step& step = (isSolid ? solidSteps : triggerSteps)[static_cast<int>(kind)];

    const Live<Object> shown = receiver;
    // A copy, because a callback may add or remove components during the loop.
    const std::vector<Component*> components = receiver.Components();
    for (Component* component : components) {
        if (!component->Class().steps.contacts || component->IsForgotten()) continue;
        Guard(
            [&] { (component->*step.call)(other); },
            [&] { return component->Class().name + " of " + receiver.Path() + ", " + step.name; });
        if (!shown) return;
    }
}
