#include "engine/Sequence.h"

#include <utility>

#include "engine/Sequencer.h"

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
