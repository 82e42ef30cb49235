/*
 * A worker thread takes the least ready recording from a locked list, calls MakeMore on it without
 * the lock, and then chooses anew, so that a newcomer can go first.
 */
#include "engine/sound/Studio.h"

#include "engine/sound/Recording.h"

Studio::Studio() : thread([this](const std::stop_token& stop) { Work(stop); }) {}

void Studio::Make(std::shared_ptr<Recording> recording) {
    const std::scoped_lock lock(mutex);
    if (std::find(unfinished.begin(), unfinished.end(), recording) != unfinished.end()) return;
    unfinished.push_back(std::move(recording));
    hasNew.notify_one();
}

std::shared_ptr<Recording> Studio::Next(const std::stop_token& stop) {
    std::unique_lock lock(mutex);
    // Whole ones must go before the wait, or it would end at once with nothing left to make. A
    // stop ends it with null.
    std::erase_if(unfinished, [](const auto& each) { return each->IsWhole(); });
    if (!hasNew.wait(lock, stop, [&] { return !unfinished.empty(); })) return nullptr;
    return *std::min_element(unfinished.begin(), unfinished.end(),
                             [](const auto& a, const auto& b) { return a->Ready() < b->Ready(); });
}

void Studio::Work(const std::stop_token& stop) {
    while (const std::shared_ptr<Recording> recording = Next(stop)) {
        if (stop.stop_requested()) return;
        recording->MakeMore();
    }
}
