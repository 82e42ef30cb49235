#include "core/UGameEventDispatcher.h"

#include <mutex>

namespace {
using OnEvent = UGameEventDispatcher::OnEvent;
using Change = std::pair<std::string, OnEvent>;

std::map<std::string, std::vector<OnEvent>> events;
std::vector<Change> cacheadd, cacheRemove;
bool isDispatching = false;
// A handler may register, leave and dispatch again on its own thread.
std::recursive_mutex lockObj;

void Add(const Change& change) {
    std::vector<OnEvent>& handlers = events[change.first];
    if (std::find(handlers.begin(), handlers.end(), change.second) == handlers.end())
        handlers.push_back(change.second);
}

void Remove(const Change& change) {
    const auto found = events.find(change.first);
    if (found != events.end()) std::erase(found->second, change.second);
}

void ApplyChanges() {
    for (const Change& change : cacheadd) Add(change);
    cacheadd.clear();
    for (const Change& change : cacheRemove) Remove(change);
    cacheRemove.clear();
    isDispatching = false;
}
}  // namespace

void UGameEventDispatcher::addListener(const std::string& tag, const OnEvent& evt) {
    const std::lock_guard lock(lockObj);
    if (isDispatching)
        cacheadd.emplace_back(tag, evt);
    else
        Add({tag, evt});
}

void UGameEventDispatcher::removeListener(const std::string& tag, const OnEvent& evt) {
    const std::lock_guard lock(lockObj);
    if (isDispatching)
        cacheRemove.emplace_back(tag, evt);
    else
        Remove({tag, evt});
}

void UGameEventDispatcher::dispatcherEvent(const void* sender, const UGameEvent* evt) {
    const std::lock_guard lock(lockObj);
    if (!evt) return;
    isDispatching = true;
    const auto found = events.find(evt->_TAG);
    if (found != events.end()) {
        const size_t count = found->second.size();
        for (size_t i = 0; i < count && i < found->second.size(); ++i)
            if (const OnEvent handler = found->second[i]; handler && *handler)
                (*handler)(sender, *evt);
    }
    ApplyChanges();
}
