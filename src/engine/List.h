// The lists of game code. List is a vector whose places are checked; LiveList holds fighters and
// other pooled things, and may change in any way while it is walked.
#pragma once

#include <algorithm>
#include <iterator>
#include <vector>

#include "engine/Ref.h"

namespace lists {
[[noreturn]] void ThrowNoPlace(long long place, size_t count);
}

template <class T>
class List : public std::vector<T> {
  public:
    using Base = std::vector<T>;
    using Base::Base;

    int Count() const { return static_cast<int>(Base::size()); }
    bool IsEmpty() const { return Base::empty(); }
    // Throws for a place outside the list.
    T& operator[](long long place) { return Base::operator[](Check(place)); }
    const T& operator[](long long place) const { return Base::operator[](Check(place)); }
    T& First() { return (*this)[0]; }
    T& Last() { return (*this)[Count() - 1]; }

    void Add(T value) { Base::push_back(std::move(value)); }
    bool Contains(const T& value) const { return IndexOf(value) >= 0; }
    int IndexOf(const T& value) const {  // -1 when it is not there
        const auto found = std::find(Base::begin(), Base::end(), value);
        return found == Base::end() ? -1 : static_cast<int>(found - Base::begin());
    }
    bool Remove(const T& value) {
        const int place = IndexOf(value);
        if (place >= 0) RemoveAt(place);
        return place >= 0;
    }
    void RemoveAt(long long place) { Base::erase(Base::begin() + static_cast<long>(Check(place))); }
    void Clear() { Base::clear(); }

  private:
    size_t Check(long long place) const {
        if (place < 0 || place >= static_cast<long long>(Base::size()))
            lists::ThrowNoPlace(place, Base::size());
        return static_cast<size_t>(place);
    }
};

// `for (Ref<Enemy> enemy : enemies)` visits what was in the list when the walk began and is still
// shown when its turn comes; entries that are gone are never seen.
template <class T>
class LiveList {
  public:
    void Add(const Live<T>& thing) {
        if (thing && !Contains(thing.Get())) things.push_back(thing);
    }
    // Also takes out a thing that was hidden a moment ago.
    void Remove(const T* thing) {
        std::erase_if(things, [&](const Live<T>& each) { return !each || each == thing; });
    }
    void Clear() { things.clear(); }

    int Count() const {
        return static_cast<int>(std::count_if(things.begin(), things.end(),
                                              [](const Live<T>& each) { return bool(each); }));
    }
    bool IsEmpty() const { return Count() == 0; }
    bool Contains(const T* thing) const {
        return thing && std::any_of(things.begin(), things.end(),
                                    [&](const Live<T>& each) { return each == thing; });
    }

    // Walks a copy, so that the list may change meanwhile.
    class Walk {
      public:
        explicit Walk(const std::vector<Live<T>>& list) : things(list) {}
        Ref<T> operator*() const { return things[place]; }
        void operator++() { ++place; }
        // The last round may have hidden what comes next, so the look is taken here.
        bool operator!=(std::default_sentinel_t) {
            while (place < things.size() && !things[place]) ++place;
            return place < things.size();
        }

      private:
        std::vector<Live<T>> things;
        size_t place = 0;
    };
    Walk begin() const { return Walk(things); }
    std::default_sentinel_t end() const { return {}; }

  private:
    std::vector<Live<T>> things;
};
