/*
 * Gathers things in one list and deletes them in rounds, emptying the list before each round so
 * that destructors can add to it.
 */
#include "engine/Graveyard.h"

#include <vector>

#include "engine/Ref.h"

namespace {
std::vector<Thing*> buried;
}

void Graveyard::Bury(Thing* thing) {
    buried.push_back(thing);
}

void Graveyard::Clear() {
    // A destructor may bury more.
    while (!buried.empty()) {
        std::vector<Thing*> things;
        things.swap(buried);
        for (Thing* thing : things) delete thing;
    }
}
