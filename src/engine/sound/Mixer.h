// Adds up all sounds that are in the air. The game's thread starts them and turns their knobs, the
// device's thread asks for the mix.
#pragma once

#include <atomic>
#include <mutex>

class Recording;

// One sound in the air.
struct PlayingSound {
    std::shared_ptr<const Recording> recording;
    double place = 0;  // in samples; then the mixer's alone
    float speed = 1;   // 2 is an octave higher

    std::atomic<float> left = 0, right = 0;
    std::atomic<bool> loops = false, isPaused = false, isStopped = false;
    std::atomic<bool> isOver = false;  // told by the mixer

  private:
    friend class Mixer;
    float heardLeft = -1, heardRight = -1;  // at the end of the last mix
    bool isInFirstLap = true;
};

class Mixer {
  public:
    void Add(std::shared_ptr<PlayingSound> sound);
    // For the device: pairs of samples, left and right.
    void Mix(float* samples, int count);

  private:
    static void AddSound(PlayingSound& sound, float* samples, int count);

    std::mutex mutex;  // of the newcomers alone: nobody waits for a mix
    std::vector<std::shared_ptr<PlayingSound>> newcomers, sounds;
};
