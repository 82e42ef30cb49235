// The samples of a clip. They are made bit by bit on the studio's thread, while what is ready may
// already be heard on the device's.
#pragma once

#include <atomic>
#include <cstdint>

#include "engine/sound/SoundLayer.h"

class AudioClip;
class Orchestra;
struct Score;

class Recording {
  public:
    static constexpr int rate = 44100;  // samples a second, for each of two ears

    explicit Recording(const AudioClip& clip);
    ~Recording();

    void MakeMore();  // for the studio: half a second of sound

    int Length() const { return length; }
    int Size() const { return size; }  // with what rings on after the length
    int Ready() const { return ready.load(std::memory_order_acquire); }
    bool IsWhole() const { return Ready() == size; }
    // Pairs of samples, left and right; those below Ready() stay as they are.
    const int16_t* Samples() const { return samples.data(); }

  private:
    void Begin();

    const List<SoundLayer> layers;
    const std::shared_ptr<const Score> notes;
    const float volume;
    const bool loops;
    const int length, size;
    std::vector<int16_t> samples;
    std::atomic<int> ready = 0;
    std::vector<LayerPlayer> players;
    std::unique_ptr<Orchestra> orchestra;
};
