// Reaches a bound field of the running game by text, for scripts and for a look into it:
//
//     Data.isGameWin              the first component of the class, or a static field
//     Data.chapterStars[2]        a place in a list
//     Jeep/Body:Vehicle.curHp     a component of this object (see Object::IsAt)
//     Ledger.Count(Coin)          what a bound method answers
//     Data.beBtnDisable           the same, of one that takes nothing
#pragma once

#include <string>

#include "engine/ClassInfo.h"

class FieldPath {
  public:
    // Throws an Error that says which part of the path leads nowhere.
    explicit FieldPath(const std::string& text);
    std::string Read() const;
    void Write(const std::string& text) const;

    // Calls a method of the component that the part before the last point names, or a static one of
    // its class. Gives the answer.
    static std::string Call(const std::string& target, const std::string& argument);

  private:
    // One step further: to the field behind a point, or the entry behind a bracket. They return
    // where the text goes on.
    size_t EnterField(const std::string& text, size_t point, void* owner, const ClassInfo& info);
    size_t EnterEntry(const std::string& text, size_t bracket);

    void* value = nullptr;
    const ValueType* type = nullptr;
    std::string answer;  // of a call
};
