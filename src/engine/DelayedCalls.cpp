/*
 * Keeps calls by method name in one list and makes them once game time has reached them. Add
 * appends and Cancel only marks; entries leave the list at the end of Step alone, so its indexes
 * hold while called methods add or cancel.
 */
#include "engine/DelayedCalls.h"

#include <vector>

#include "engine/Clock.h"
#include "engine/Component.h"

namespace {
struct DelayedCall {
    Ref<Component> owner;
    std::string method;
    double due;
    float every;  // 0 for a single call
    bool isCancelled = false;
};
std::vector<DelayedCall> calls;
}  // namespace

void DelayedCalls::Add(Component& owner, const std::string& method, float after, float every) {
    if (!owner.Class().FindMethod(method))
        throw Error(owner.Class().name + " has no call " + method);
    calls.push_back({owner, method, Clock::time + after, every});
}

void DelayedCalls::Cancel(Component& owner, const std::string& method) {
    for (DelayedCall& call : calls)
        if (call.owner == &owner && (method.empty() || call.method == method))
            call.isCancelled = true;
}

void DelayedCalls::Step() {
    // Calls added meanwhile wait for the next Step. A repeated call moves on from its due time,
    // not from now: due at 10 and every 2 gives 12.
    const size_t count = calls.size();
    for (size_t i = 0; i < count; ++i) {
        if (calls[i].isCancelled || !calls[i].owner || !Clock::HasCome(calls[i].due)) continue;
        const DelayedCall call = calls[i];  // a copy, because the called method may add calls
        if (call.every > 0)
            calls[i].due += call.every;
        else
            calls[i].isCancelled = true;
        call.owner->Guarded([&] { call.owner->Class().Call(call.owner.Get(), call.method); },
                            call.method.c_str());
    }
    std::erase_if(calls, [](const DelayedCall& call) { return call.isCancelled || !call.owner; });
}
