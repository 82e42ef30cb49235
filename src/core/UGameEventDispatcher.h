// Tells everyone who asked for a tag when an event of that tag happens. Handlers may register and
// leave while they are told; that counts from the next event on.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

class UGameEvent {
  public:
    explicit UGameEvent(std::string tag) : _TAG(std::move(tag)) {}
    virtual ~UGameEvent() = default;
    std::string _TAG;
};

class UGameDataChanedEvent : public UGameEvent {
  public:
    static constexpr const char* EVENT_TAG = "LGameDataChanedEvent";
    explicit UGameDataChanedEvent(int dataId) : UGameEvent(EVENT_TAG), dataId(dataId) {}
    int dataId;
};

class UGameEventDispatcher {
  public:
    // Handlers are told apart by this pointer: the same one counts once for a tag.
    using OnEvent = std::shared_ptr<std::function<void(const void* sender, const UGameEvent& evt)>>;

    static void addListener(const std::string& tag, const OnEvent& evt);
    static void removeListener(const std::string& tag, const OnEvent& evt);
    static void dispatcherEvent(const void* sender, const UGameEvent* evt);
};
