// One wave of an effect: its pitch, loudness and filter over time. A shot is a burst of noise over
// a falling tone, an engine a row of soft thuds.
#pragma once

#include "engine/Value.h"

enum class Wave { Sine, Triangle, Square, Saw, Noise };
enum class Filter { Low, Band, High };  // what it lets through

struct SoundLayer {
    Wave wave = Wave::Sine;
    float at = 0;    // seconds after the clip's start
    Curve pitch;     // hertz; noise has none
    Curve loudness;  // 0 to 1, as the ear counts; its last time ends the layer
    Filter filter = Filter::Low;
    Curve cutoff;     // hertz; without it the filter is off
    float ring = 0;   // 0 to 1: how much the filter sings at its cutoff
    float drive = 0;  // rounds the peaks off, which is fuller and rougher
    int times = 1;    // how often it sounds
    float every = 0;  // seconds from one time to the next

    float End() const;  // seconds after the clip's start
};

// Plays one layer, sample by sample.
class LayerPlayer {
  public:
    // A lap is the length of a loop in samples, 0 for a sound that ends.
    LayerPlayer(const SoundLayer& layer, uint32_t seed, int rate, int lap);
    void AddTo(float* samples, int count);

  private:
    float Next();
    float Stroke(float time);
    float Oscillate(float pitch);
    float Noise();
    float Filtered(float sample, float cutoff);
    float Centred(float sample);
    float PitchThatFitsLap() const;

    const SoundLayer layer;
    const uint32_t seed;
    const int rate, lap;
    int place = 0, lastStroke = -1;
    uint32_t chance = 1;
    float pitchScale = 1, phase = 0;
    float low = 0, band = 0, drift = 0;
};
