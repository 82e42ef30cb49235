// The instruments that a tune can name, and where the sound font keeps them.
#pragma once

#include <string>

struct Instrument {
    const char* name;
    int program;
    int drumKey = 0;  // a drum sounds this key whatever the note is

    static const Instrument& Find(const std::string& name);  // throws an Error when there is none
};
