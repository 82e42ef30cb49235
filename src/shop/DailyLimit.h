// How often the player may do something in a day, such as turn the lucky wheel: the wheel and each
// treasure hunt count against InitSet::LimitLuckNum on their own.
#pragma once

#include <string>

#include "engine/Ref.h"

class Object;

class DailyLimit {
  public:
    // What is counted, for the words, and the keys of the count and of its day.
    DailyLimit(const char* what, const char* countKey, const char* dayKey)
        : what(what), countKey(countKey), dayKey(dayKey) {}

    bool IsReached() const;
    void Add() const;
    std::string Words() const;                   // how often it still may be, or that it may not
    void ShowOn(const Ref<Object>& note) const;  // hidden without a limit

  private:
    int Count() const;  // today
    const char *what, *countKey, *dayKey;
};
