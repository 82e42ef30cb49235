#include "engine/Sequence.h"

#include <algorithm>

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Sequencer.h"

namespace {
// In the order of their ids. A sequence that ended leaves a hole until the next step.
struct Entry {
    uint64_t id;
    Sequence::Handle handle;
};
std::vector<Entry> entries;
uint64_t lastId = 0;

struct NamedCall {
    Ref<Component> owner;
    std::string method;
    double due;
    float every;  // 0 for a single call
    bool isCancelled = false;
};
std::vector<NamedCall> calls;
}  // namespace

Sequence::promise_type::Waiting Sequence::promise_type::await_transform(Wait newWait) {
    wait = newWait;
    notBefore = Clock::frameCount + 1;
    if (wait.kind == Wait::Kind::GameTime) due = Clock::time + wait.seconds;
    if (wait.kind == Wait::Kind::RealTime) due = Clock::unscaledTime + wait.seconds;
    return {};
}

Sequence::promise_type::MaybeWaiting Sequence::promise_type::await_transform(Running other) {
    wait = {Wait::Kind::Sequence};
    waitsFor = other.id;
    promise_type* const awaited = other.IsRunning() ? Sequencer::Find(other.id) : nullptr;
    if (awaited) awaited->isAwaited = true;
    return MaybeWaiting(!awaited);
}

Sequence::promise_type::MaybeWaiting Sequence::promise_type::await_transform(Sequence other) {
    const Running started = Sequencer::Run(*owner, std::move(other));
    isWaitingForOwnPart = started.IsRunning();
    return await_transform(started);
}

bool Running::IsRunning() const {
    return Sequencer::IsRunning(id);
}
void Running::Stop() {
    Sequencer::Stop(id);
}

Sequencer::Promise* Sequencer::Find(uint64_t id) {
    const auto found =
        std::lower_bound(entries.begin(), entries.end(), id,
                         [](const Entry& entry, uint64_t wanted) { return entry.id < wanted; });
    return found != entries.end() && found->id == id && found->handle ? &found->handle.promise()
                                                                      : nullptr;
}

bool Sequencer::IsRunning(uint64_t id) {
    const Promise* const promise = Find(id);
    return promise && !promise->isStopped;
}

Running Sequencer::Run(Component& owner, Sequence sequence) {
    if (!owner.object.IsActive()) {
        Log::Error("a sequence was started on the hidden object " + owner.object.Path());
        return {};
    }
    const Sequence::Handle handle = sequence.handle;
    sequence.handle = nullptr;
    Promise& promise = handle.promise();
    promise.id = ++lastId;
    promise.owner = &owner;
    ++owner.sequenceCount;
    entries.push_back({promise.id, handle});
    const Running running(promise.id);
    Resume(entries.size() - 1);
    return running;
}

void Sequencer::Resume(size_t place) {
    const Sequence::Handle handle = entries[place].handle;
    handle.promise().isRunning = true;
    handle.resume();
    handle.promise().isRunning = false;
    if (handle.done() || handle.promise().isStopped) End(place);
}

// The code that stopped it may stand below in its own calls, so only a sequence that waits is
// freed.
void Sequencer::End(size_t place) {
    const Sequence::Handle handle = entries[place].handle;
    const Promise& promise = handle.promise();
    const uint64_t id = promise.id;
    entries[place].handle = nullptr;
    --promise.owner->sequenceCount;
    if (promise.error)
        Log::Error(promise.error, promise.owner->Class().name + " of " +
                                      promise.owner->object.Path() + ", in a sequence");
    const bool isAwaited = promise.isAwaited;
    handle.destroy();
    if (!isAwaited) return;
    for (size_t i = 0; i < entries.size(); ++i) {
        const Sequence::Handle waiting = entries[i].handle;
        if (waiting && !waiting.promise().isRunning && !waiting.promise().isStopped &&
            waiting.promise().wait.kind == Wait::Kind::Sequence && waiting.promise().waitsFor == id)
            Resume(i);
    }
}

void Sequencer::Stop(uint64_t id) {
    Promise* const promise = Find(id);
    if (!promise || promise->isStopped) return;
    promise->isStopped = true;
    if (promise->wait.kind == Wait::Kind::Sequence && promise->isWaitingForOwnPart)
        Stop(promise->waitsFor);
}

void Sequencer::StopAllOf(Component& owner) {
    if (owner.sequenceCount == 0) return;
    for (const Entry& entry : entries)
        if (entry.handle && entry.handle.promise().owner == &owner)
            entry.handle.promise().isStopped = true;
}

void Sequencer::StopThoseThatEndWithSwitch(Component& owner) {
    if (owner.sequenceCount == 0) return;
    for (const Entry& entry : entries)
        if (entry.handle && entry.handle.promise().owner == &owner &&
            entry.handle.promise().endsWithSwitch)
            entry.handle.promise().isStopped = true;
}

bool Sequencer::IsDue(const Promise& promise) {
    if (Clock::frameCount < promise.notBefore) return false;
    switch (promise.wait.kind) {
        case Wait::Kind::Frame:
            return true;
        case Wait::Kind::GameTime:
            return Clock::time >= promise.due - 1e-6;
        case Wait::Kind::RealTime:
            return Clock::unscaledTime >= promise.due - 1e-6;
        case Wait::Kind::Condition:
            return promise.wait.test(promise.wait.condition);
        case Wait::Kind::Sequence:  // goes on in the moment in which the other ends
        case Wait::Kind::EndOfFrame:
            return false;
    }
    return false;
}

void Sequencer::Step() {
    const size_t count = entries.size();
    for (size_t i = 0; i < count; ++i) {
        const Sequence::Handle handle = entries[i].handle;
        if (!handle) continue;
        if (handle.promise().isStopped) {
            End(i);
            continue;
        }
        bool isDue = false;
        const Component& owner = *handle.promise().owner;
        owner.Guarded([&] { isDue = IsDue(handle.promise()); }, "a condition");
        if (isDue) Resume(i);
    }
    RunCalls();
    std::erase_if(entries, [](const Entry& entry) { return !entry.handle; });
}

void Sequencer::StepEndOfFrame() {
    const size_t count = entries.size();
    for (size_t i = 0; i < count; ++i) {
        const Sequence::Handle handle = entries[i].handle;
        if (!handle) continue;
        if (handle.promise().isStopped)
            End(i);
        else if (handle.promise().wait.kind == Wait::Kind::EndOfFrame)
            Resume(i);
    }
}

void Sequencer::Call(Component& owner, const std::string& method, float after, float every) {
    if (!owner.Class().FindMethod(method))
        throw Error(owner.Class().name + " has no call " + method);
    calls.push_back({owner, method, Clock::time + after, every});
}

void Sequencer::CancelCalls(Component& owner, const std::string& method) {
    for (NamedCall& call : calls)
        if (call.owner == &owner && (method.empty() || call.method == method))
            call.isCancelled = true;
}

void Sequencer::RunCalls() {
    const size_t count = calls.size();
    for (size_t i = 0; i < count; ++i) {
        // A copy, because the called method may add calls.
        const NamedCall call = calls[i];
        if (call.isCancelled || !call.owner || Clock::time < call.due - 1e-6) continue;
        if (call.every > 0)
            calls[i].due += call.every;
        else
            calls[i].isCancelled = true;
        call.owner->Guarded([&] { call.owner->Class().Call(call.owner.Get(), call.method); },
                            call.method.c_str());
    }
    std::erase_if(calls, [](const NamedCall& call) { return call.isCancelled || !call.owner; });
}
