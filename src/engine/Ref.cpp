/*
 * Hands a Thing a slot and that slot's present number; a Ref copies both and reads as none once
 * the number has moved on.
 */
#include "engine/Ref.h"

#include <vector>

#include "engine/Log.h"

namespace refs {
uint32_t* generations = nullptr;

namespace {
struct Slots {
    std::vector<uint32_t> generations, free;
};
// The slots are never destroyed: things of static life still ask for them at the program's end.
Slots& TheSlots() {
    static Slots& slots = *new Slots;
    return slots;
}
}  // namespace

void ThrowNone(const std::type_info& wanted) {
    throw Error("there is no " + ReadableName(wanted) + " where one is needed");
}
}  // namespace refs

Thing::Thing() {
    refs::Slots& slots = refs::TheSlots();
    if (slots.free.empty()) {
        slot = static_cast<uint32_t>(slots.generations.size());
        slots.generations.push_back(0);
        // Growing may move the array, and Refs read through this pointer.
        refs::generations = slots.generations.data();
    } else {
        // A reused slot keeps its raised number, so old Refs to it stay none.
        slot = slots.free.back();
        slots.free.pop_back();
    }
    generation = refs::generations[slot];
}

Thing::~Thing() {
    Forget();
    refs::TheSlots().free.push_back(slot);
}

void Thing::Forget() {
    if (!IsForgotten()) ++refs::generations[slot];
}

bool Thing::IsForgotten() const {
    return refs::generations[slot] != generation;
}
