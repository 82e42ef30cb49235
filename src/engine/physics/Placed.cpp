/*
 * Watches an object's transform and copies the world shapes of its colliders when asked. However
 * often the object moves, it is noted in Space once, until RefreshShapes clears the note.
 */
#include "engine/physics/Placed.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Space.h"

Placed::Placed(Object& object, uint32_t number) : object(object), number(number) {
    object.watcher = this;
    LinkBody();
    OnMoved();
}

Placed::~Placed() {
    object.watcher = nullptr;
}

void Placed::OnMoved() {
    if (isNoted) return;
    isNoted = true;
    Space::Get().TakeNote(*this);
}

void Placed::LinkBody() {
    parent = object.Parent();
    body = object.GetInParents<Body>();
}

Bounds Placed::RefreshShapes() {
    // Another parent may bring another body, so the link is renewed before the shapes are used.
    if (parent != object.Parent()) LinkBody();
    isNoted = false;
    hasMoved = true;
    Bounds around = Bounds::Nowhere();
    for (Part& part : parts) {
        part.shape = part.collider->WorldShape();
        // A shape with broken numbers counts as nowhere and does not spoil the bounds around the
        // others.
        part.bounds = part.shape.IsFinite() ? part.shape.Around() : Bounds::Nowhere();
        around = around.With(part.bounds);
    }
    return around;
}

void Placed::RefreshFields() {
    for (Part& part : parts) part.isTrigger = part.collider->isTrigger;
    hearsContacts = hearsStays = false;
    for (const Component* component : object.Components()) {
        hearsContacts |= component->Class().steps.contacts;
        hearsStays |= component->Class().steps.contactStays;
    }
}

int Placed::TriggerLayer() const {
    return std::ranges::all_of(parts, &Part::isTrigger) ? object.layer : noLayer;
}
