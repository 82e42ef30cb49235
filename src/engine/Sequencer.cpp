/*
 * Keeps started coroutines in one list and goes on with each when its wait is over. Run takes a
 * coroutine over and runs it to its first wait; later Step and StepEndOfFrame pick those that are
 * due for Resume, which ends a sequence that is done or stopped. Stopping only marks it, and it is
 * freed once it waits. Resumed code can start further sequences and so make the list grow, which
 * is why places are indices and holes are removed only at the end of Step.
 */
#include "engine/Sequencer.h"

#include <algorithm>
#include <utility>

#include "engine/Clock.h"
#include "engine/Log.h"

namespace {
// The sequences, in the order of their ids. One that ended leaves a hole until the next step.
struct Entry {
    uint64_t id;
    Sequence::Handle handle;
};
std::vector<Entry> entries;
size_t holes = 0;
bool isEndOfFrameAwaited = false;  // by any of them; most frames need no second round
uint64_t lastId = 0;
}  // namespace

Sequencer::Promise* Sequencer::Find(uint64_t id) {
    // Works because ids only rise and new entries go to the end; a hole keeps its id, so the order
    // holds.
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
    // The entry owns the coroutine now; otherwise the parameter's destructor would destroy it as
    // well.
    sequence.handle = nullptr;
    Promise& promise = handle.promise();
    promise.id = ++lastId;
    promise.owner = &owner;
    ++owner.sequenceCount;
    entries.push_back({promise.id, handle});
    // Made before Resume, which may already end the sequence and free its promise.
    const Running running(promise.id);
    Resume(entries.size() - 1);
    return running;
}

void Sequencer::Resume(size_t place) {
    const Sequence::Handle handle = entries[place].handle;
    handle.promise().isRunning = true;
    const auto where = [&] { return handle.promise().owner->DescribeStep("in a sequence"); };
    const StepInWork step(where);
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
    // Emptied first, so that Find no longer gives this sequence to anything called below.
    entries[place].handle = nullptr;
    ++holes;
    if (promise.error) Log::Error(promise.error, promise.owner->DescribeStep("in a sequence"));
    const bool isAwaited = promise.isAwaited;
    // For one that ran to its end this takes it off its owner's count; a part that it waited for
    // has ended by then, so stopping that finds nothing.
    MarkStopped(promise);
    handle.destroy();
    if (!isAwaited) return;
    // The size is asked anew because each Resume may add entries. Those that waited go on at once,
    // in the same frame.
    for (size_t i = 0; i < entries.size(); ++i) {
        if (!entries[i].handle) continue;
        const Promise& other = entries[i].handle.promise();
        const bool isWaiting = !other.isRunning && !other.isStopped;
        if (isWaiting && other.waitsFor == Wait::Kind::Sequence && other.awaited == id) Resume(i);
    }
}

// Parts a sequence from its owner, whose memory may soon be gone.
void Sequencer::MarkStopped(Promise& promise) {
    if (promise.isStopped) return;
    promise.isStopped = true;
    --promise.owner->sequenceCount;
    // Only a part that the co_await itself started is stopped along with it; a Running that was
    // merely waited for goes on.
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
    // A wait begun in frame 10 has a notBefore of 11, so even Seconds(0) or a condition that
    // already holds takes until the next frame.
    if (Clock::frameCount < promise.notBefore) return false;
    switch (promise.waitsFor) {
        case Wait::Kind::Frame:
            return true;
        case Wait::Kind::GameTime:
            return Clock::HasCome(promise.due);
        case Wait::Kind::RealTime:
            return Clock::HasCome(promise.due, Clock::unscaledTime);
        case Wait::Kind::Condition:
            return promise.test(promise.condition);
        case Wait::Kind::Sequence:  // goes on in the moment in which the other ends
        case Wait::Kind::EndOfFrame:
            return false;
    }
    return false;
}

void Sequencer::Step() {
    // Those started during the loop have already run to their first wait in Run, so their turn
    // comes with the next step.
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
    if (holes == 0) return;
    std::erase_if(entries, [](const Entry& entry) { return !entry.handle; });
    holes = 0;
}

void Sequencer::StepEndOfFrame() {
    // Cleared before the loop, so that a sequence which waits for the end of a frame again sets it
    // for the next one.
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
