// Writes into a WAV file what the player would hear, as long as it lives.
#pragma once

#include <fstream>

#include "engine/sound/Audio.h"

class SoundFile {
  public:
    explicit SoundFile(const std::string& file);
    ~SoundFile();
    void AddFrame();  // after each frame of the game

  private:
    void WriteHeader();

    const Audio audio{Audio::Kind::Unheard};
    std::ofstream stream;
    uint32_t bytes = 0;  // of sound
};
