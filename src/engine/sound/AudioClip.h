// A sound by name, described in a text file of data/. Its length is known at once; the sound itself
// is made when it is first heard.
#pragma once

#include "engine/Resources.h"

class AudioClip : public Resource {
  public:
    float length = 0;  // seconds
    std::string Name() const { return path.substr(path.rfind('/') + 1); }
};
