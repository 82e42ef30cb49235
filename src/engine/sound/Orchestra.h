// Plays a score on real instruments from the system's sound font.
#pragma once

#include "engine/sound/Score.h"

class Orchestra {
  public:
    static bool HasInstruments();  // without them it plays silence

    Orchestra(const Score& score, int rate);
    ~Orchestra();
    // The next samples, on top of what is there.
    void AddTo(float* left, float* right, int count);

  private:
    struct Event {
        double at;                 // seconds
        int voice, key, loudness;  // 0 ends the note
    };
    struct Synthesizer;
    void Seat(int place, const TuneVoice& voice);

    std::unique_ptr<Synthesizer> synthesizer;
    std::vector<Event> events;
    size_t nextEvent = 0;
    int64_t played = 0;
    int rate;
};
