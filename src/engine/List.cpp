/*
 * Builds the error for a bad place outside the list templates.
 */
#include "engine/List.h"

#include "engine/Log.h"

void lists::ThrowNoPlace(long long place, size_t count) {
    throw Error("place " + std::to_string(place) + " of a list with " + std::to_string(count));
}
