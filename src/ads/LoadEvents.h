// Hears from the phone how ads are loaded and shown, and passes it on to the ad module.
#pragma once

#include "ads/AdUnit.h"
#include "engine/Component.h"

struct EventData {
    std::string channel, unit;  // which one it is about
    AdType type = AdType::AD, poolType = AdType::AD;
    int code = 0;
    std::string message;
    int show = 0;  // the number that the show was started with

    std::string Reason() const { return std::to_string(code) + "_" + message; }
};

class LoadEvents : public Component {
  public:
    // Each takes the event as JSON.
    void onLoadSuccess(std::string data) { RaiseLoad(true, data); }
    void onLoadFail(std::string data) { RaiseLoad(false, data); }
    void onStartShow(std::string data);
    void onClose(std::string data);
    void onPlaySuccess(std::string data) { RaisePlay(true, data); }
    void onPlayFail(std::string data) { RaisePlay(false, data); }

    static EventData parse(const std::string& data);

    template <class... Arguments>
    using Event = std::vector<std::function<void(Arguments..., const EventData&)>>;
    static Event<bool> LoadResultEvent;
    static Event<int> ShowEvent, CloseEvent;  // with the position
    static Event<bool, int> PlayResultEvent;
    static void Clear();  // nobody listens any more

  private:
    static void RaiseLoad(bool isLoaded, const std::string& data);
    static void RaisePlay(bool isWatched, const std::string& data);
};
