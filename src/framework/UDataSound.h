// The rows of the framework's two sound tables, data/CFG/UDataSoundGroup.json and
// UDataSoundProp.json.
#pragma once

#include "core/UDataBase.h"

class AudioClip;

class UDataSoundGroup : public UDataBase {
  public:
    int count = 0;     // how many of its sounds are heard at once
    std::string path;  // what their files' paths begin with
    std::string info;
};

class UDataSoundProp : public UDataBase {
  public:
    Ref<AudioClip> GetAudioClip();  // loads it when needed; none when its file is missing

    std::string group, scene, sndName;
    bool loop = false, preload = false;
    int priority = 0;
    float volume = 0;
    int minDistance = 0, maxDistance = 0;

    std::string path;      // with its group's; known once the manager has read the tables
    Ref<AudioClip> mClip;  // while it is loaded
};
