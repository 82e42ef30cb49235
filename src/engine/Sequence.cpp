#include "engine/Sequence.h"

#include <algorithm>
#include <utility>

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
size_t holes = 0;
bool isEndOfFrameAwaited = false;  // by any of them; most frames need no second round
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

// Who has been stopped goes no further than this, even when there is nothing to wait for.
Sequence::promise_type::Waiting Sequence::promise_type::await_transform(Running other) {
    waitsFor = Wait::Kind::Sequence;
    awaited = other.id;
    isWaitingForOwnPart = false;
    promise_type* const running = other.IsRunning() ? Sequencer::Find(other.id) : nullptr;
    if (running) running->isAwaited = true;
    return {!running && !isStopped};
}

Sequence::promise_type::Waiting Sequence::promise_type::await_transform(Sequence other) {
    const Running started = Sequencer::Run(*owner, std::move(other));
    const Waiting waiting = await_transform(started);
    isWaitingForOwnPart = !waiting.isOver;
    return waiting;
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
    if (!owner.object.IsActive() || owner.isRemoved) {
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
    if (handle.promise().waitsFor == Wait::Kind::EndOfFrame) isEndOfFrameAwaited = true;
    if (handle.done() || handle.promise().isStopped) End(place);
}

// The code that stopped it may stand below in its own calls, so only a sequence that waits is
// freed.
void Sequencer::End(size_t place) {
    const Sequence::Handle handle = entries[place].handle;
    Promise& promise = handle.promise();
    const uint64_t id = promise.id;
    entries[place].handle = nullptr;
    ++holes;
    if (promise.error) Log::Error(promise.error, promise.owner->DescribeStep("in a sequence"));
    const bool isAwaited = promise.isAwaited;
    MarkStopped(promise);
    handle.destroy();
    if (!isAwaited) return;
    for (size_t i = 0; i < entries.size(); ++i) {
        if (!entries[i].handle) continue;
        const Promise& other = entries[i].handle.promise();
        const bool isWaiting = !other.isRunning && !other.isStopped;
        if (isWaiting && other.waitsFor == Wait::Kind::Sequence && other.awaited == id) Resume(i);
    }
}

// From now on it does without its owner, whose memory may soon be gone.
void Sequencer::MarkStopped(Promise& promise) {
    if (promise.isStopped) return;
    promise.isStopped = true;
    --promise.owner->sequenceCount;
    if (promise.isWaitingForOwnPart) Stop(promise.awaited);
}

void Sequencer::Stop(uint64_t id) {
    if (Promise* const promise = Find(id)) MarkStopped(*promise);
}

void Sequencer::StopAllOf(Component& owner, bool onlyThoseThatEndWithSwitch) {
    if (owner.sequenceCount == 0) return;
    for (const Entry& entry : entries)
        if (entry.handle && entry.handle.promise().owner == &owner &&
            (!onlyThoseThatEndWithSwitch || entry.handle.promise().endsWithSwitch))
            MarkStopped(entry.handle.promise());
}

bool Sequencer::IsDue(const Promise& promise) {
    if (Clock::frameCount < promise.notBefore) return false;
    switch (promise.waitsFor) {
        case Wait::Kind::Frame:
            return true;
        case Wait::Kind::GameTime:
            return Clock::time >= promise.due - 1e-6;
        case Wait::Kind::RealTime:
            return Clock::unscaledTime >= promise.due - 1e-6;
        case Wait::Kind::Condition:
            return promise.test(promise.condition);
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
        Promise& promise = handle.promise();
        bool isDue = false;
        // An error in its condition ends a sequence like one in its own code.
        if (!promise.isStopped &&
            !Guard([&] { isDue = IsDue(promise); },
                   [&] { return promise.owner->DescribeStep("a condition"); }))
            MarkStopped(promise);
        if (promise.isStopped)
            End(i);
        else if (isDue)
            Resume(i);
    }
    RunCalls();
    if (holes == 0) return;
    std::erase_if(entries, [](const Entry& entry) { return !entry.handle; });
    holes = 0;
}

void Sequencer::StepEndOfFrame() {
    if (!std::exchange(isEndOfFrameAwaited, false)) return;
    const size_t count = entries.size();
    for (size_t i = 0; i < count; ++i) {
        const Sequence::Handle handle = entries[i].handle;
        if (!handle) continue;
        if (handle.promise().isStopped)
            End(i);
        else if (handle.promise().waitsFor == Wait::Kind::EndOfFrame)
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
        if (calls[i].isCancelled || !calls[i].owner || Clock::time < calls[i].due - 1e-6) continue;
        const NamedCall call = calls[i];  // a copy, because the called method may add calls
        if (call.every > 0)
            calls[i].due += call.every;
        else
            calls[i].isCancelled = true;
        call.owner->Guarded([&] { call.owner->Class().Call(call.owner.Get(), call.method); },
                            call.method.c_str());
    }
    std::erase_if(calls, [](const NamedCall& call) { return call.isCancelled || !call.owner; });
}
