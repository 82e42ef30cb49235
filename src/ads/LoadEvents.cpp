/*
 * Turns the JSON texts that the phone sends into EventData and hands them to static lists of
 * listeners, which InternalHelper and LoaderManager fill at their start. Load, start and close
 * events go straight through, while the end of a show is passed on only if InternalHelper still
 * waits for it. EventData holds no position, so that is looked up from the unit's last show.
 */
#include "ads/LoadEvents.h"

#include <nlohmann/json.hpp>

#include "ads/InternalHelper.h"
#include "engine/JsonExtension.h"

BIND(LoadEvents, Component) {
    CALL(onLoadSuccess);
    CALL(onLoadFail);
    CALL(onStartShow);
    CALL(onClose);
    CALL(onPlaySuccess);
    CALL(onPlayFail);
}

LoadEvents::Event<bool> LoadEvents::LoadResultEvent;
LoadEvents::Event<int> LoadEvents::ShowEvent, LoadEvents::CloseEvent;
LoadEvents::Event<bool, int> LoadEvents::PlayResultEvent;

namespace {
template <class Listeners, class... Arguments>
void Raise(const Listeners& listeners, Arguments... arguments) {
    // A listener may add or clear listeners while it runs, which would break a loop over the list
    // itself.
    const Listeners called = listeners;
    for (const auto& listener : called)
        Guard([&] { listener(arguments...); }, [] { return std::string("an event of the ads"); });
}

int PositionOf(const EventData& event) {
    return InternalHelper::getPos(event.channel, event.unit);
}
}  // namespace

void LoadEvents::Clear() {
    LoadResultEvent.clear();
    ShowEvent.clear();
    CloseEvent.clear();
    PlayResultEvent.clear();
}

EventData LoadEvents::parse(const std::string& data) {
    EventData event;
    const nlohmann::json json = JsonExtension::Parse(data);
    if (json.is_null()) {
        Log::Warning("an ad event is no JSON object and counts for nobody");
        return event;
    }
    event.code = JsonExtension::optInt(json, "code", 0);
    event.message = JsonExtension::optString(json, "msg");
    if (const nlohmann::json* const revert = JsonExtension::optJson(json, "revert")) {
        event.channel = JsonExtension::optString(*revert, "channel");
        event.unit = JsonExtension::optString(*revert, "unit");
        // A missing pool becomes -1, none of those that LoaderManager counts from 0. Without
        // "revert" the defaults of EventData stay.
        event.type = static_cast<AdType>(JsonExtension::optInt(*revert, "unitType", -1));
        event.poolType = static_cast<AdType>(JsonExtension::optInt(*revert, "pool", -1));
        event.show = JsonExtension::optInt(*revert, "show", 0);
    }
    return event;
}

void LoadEvents::RaiseLoad(bool isLoaded, const std::string& data) {
    Raise(LoadResultEvent, isLoaded, parse(data));
}

// IsAwaited has to be asked before Raise, whose first listener removes the waiting entry through
// End.
void LoadEvents::RaisePlay(bool isWatched, const std::string& data) {
    const EventData event = parse(data);
    // A second answer, or one that comes after its show was given up, must not pay or count.
    if (!InternalHelper::IsAwaited(event)) {
        Log::Warning("nobody waits for the end of the ad " + event.channel + "_" + event.unit);
        return;
    }
    Raise(PlayResultEvent, isWatched, PositionOf(event), event);
}

void LoadEvents::onStartShow(std::string data) {
    const EventData event = parse(data);
    Raise(ShowEvent, PositionOf(event), event);
}

void LoadEvents::onClose(std::string data) {
    const EventData event = parse(data);
    Raise(CloseEvent, PositionOf(event), event);
}
