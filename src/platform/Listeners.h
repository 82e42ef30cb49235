// Those who want to hear of something. They are told in the order in which they came, and one that
// fails harms no other.
#pragma once

#include <functional>
#include <map>

#include "engine/Log.h"

template <class... Values>
class Listeners {
  public:
    using Listener = std::function<void(Values...)>;

    int Add(Listener listener) {  // the number takes it off again
        all[++last] = std::move(listener);
        return last;
    }
    void Remove(int number) { all.erase(number); }
    void Clear() { all.clear(); }

    void Tell(const Values&... values) const {
        const std::map<int, Listener> told = all;  // one may add or remove others
        for (const auto& [number, listener] : told)
            Guard([&] { listener(values...); }, [] { return std::string("a listener"); });
    }

  private:
    std::map<int, Listener> all;
    int last = 0;
};
