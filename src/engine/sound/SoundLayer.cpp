/*
 * Turns the curves of one layer into samples. A sample starts as a wave or as noise, passes
 * through the filter, the drive and the loudness, and at last loses its slow drift. The place, the
 * phase, the filter and the drift carry over from one sample to the next, so samples come strictly
 * in order, and a caller may ask for them in blocks of any size.
 */
#include "engine/sound/SoundLayer.h"

#include "engine/Bind.h"

BIND_ENUM(Wave, Sine, Triangle, Square, Saw, Noise)
BIND_ENUM(Filter, Low, Band, High)
BIND_RECORD(SoundLayer) {
    FIELDS(wave, at, pitch, loudness, filter, cutoff, ring, drive, times, every);
}

namespace {
// Rounds a jump in a wave off, which would otherwise whistle. `phase` is the distance from it.
float Smoothing(float phase, float step) {
    // The result climbs from -1 to 0 just after the jump and from 0 to 1 just before it. Taken
    // from a saw, which jumps from 1 to -1, it makes both sides meet at 0.
    if (phase < step) {
        const float part = phase / step - 1;
        return -part * part;
    }
    if (phase > 1 - step) {
        const float part = (phase - 1) / step + 1;
        return part * part;
    }
    return 0;
}
}  // namespace

float SoundLayer::End() const {
    const float stroke = loudness.points.empty() ? 0 : loudness.points.back().time;
    // With at 1, times 3, every 0.5 and a loudness that ends at 0.2, this is 1 + 2 * 0.5 + 0.2 =
    // 2.2.
    return at + static_cast<float>(times - 1) * every + stroke;
}

LayerPlayer::LayerPlayer(const SoundLayer& layer, uint32_t seed, int rate, int lap)
    : layer(layer), seed(seed), rate(rate), lap(lap) {
    if (lap > 0) pitchScale = PitchThatFitsLap();
}

void LayerPlayer::AddTo(float* samples, int count) {
    for (int i = 0; i < count; ++i) samples[i] += Next();
}

float LayerPlayer::Next() {
    // Only the time and the stroke begin again at the seam. The filter and the drift run on, as
    // setting them back would be heard as a click.
    if (lap > 0 && place == lap) {
        place = 0;
        lastStroke = -1;
    }
    const float time = static_cast<float>(place++) / static_cast<float>(rate) - layer.at;
    if (time < 0) return 0;
    // The last stroke has no end here: with every 0.5 and times 3, time 1.7 gives 3, which is held
    // at 2. An every of 0 means a single stroke and must not be divided by.
    const int stroke =
        layer.every > 0 ? std::min(static_cast<int>(time / layer.every), layer.times - 1) : 0;
    if (stroke != lastStroke) phase = 0;
    // Later strokes go on with the row of chance numbers and so differ from each other, while each
    // lap repeats the same noise.
    if (stroke != lastStroke && stroke == 0) chance = seed;
    lastStroke = stroke;
    return Centred(Stroke(time - static_cast<float>(stroke) * layer.every));
}

float LayerPlayer::Stroke(float time) {
    float sample =
        layer.wave == Wave::Noise ? Noise() : Oscillate(layer.pitch.At(time) * pitchScale);
    if (!layer.cutoff.points.empty()) sample = Filtered(sample, layer.cutoff.At(time));
    if (layer.drive > 0) {
        // A drive of 1 gives a gain of 10. Dividing by tanh(gain) keeps a full sample of 1 at 1.
        const float gain = 1 + 9 * layer.drive;
        sample = std::tanh(sample * gain) / std::tanh(gain);
    }
    const float loudness = layer.loudness.At(time);
    // Squared, so a loudness of 0.5 leaves a quarter of the height.
    return sample * loudness * loudness;
}

// Takes out what is too slow to be heard and would only move the speaker off its rest.
float LayerPlayer::Centred(float sample) {
    // The drift follows the sample by a small part each time, so what is left has lost roughly
    // what lies below 25 hertz.
    drift += (sample - drift) * 160 / static_cast<float>(rate);
    return sample - drift;
}

float LayerPlayer::Oscillate(float pitch) {
    const float step = pitch / static_cast<float>(rate), at = phase;
    phase += step;
    phase -= std::floor(phase);
    switch (layer.wave) {
        case Wave::Triangle:
            return at < 0.25f ? 4 * at : at < 0.75f ? 2 - 4 * at : 4 * at - 4;
        case Wave::Square: {
            const float half = at < 0.5f ? at + 0.5f : at - 0.5f;
            // The square jumps up at 0 and down at 0.5; half is the phase as seen from the second
            // jump.
            return (at < 0.5f ? 1.f : -1.f) + Smoothing(at, step) - Smoothing(half, step);
        }
        case Wave::Saw:
            return 2 * at - 1 - Smoothing(at, step);
        default:
            return std::sin(2 * Pi * at);
    }
}

float LayerPlayer::Noise() {
    chance = chance * 1664525 + 1013904223;
    return static_cast<float>(static_cast<int32_t>(chance)) / 2147483648.f;
}

// A state-variable filter, which stays calm while its cutoff moves.
float LayerPlayer::Filtered(float sample, float cutoff) {
    const float highest = 0.45f * static_cast<float>(rate);
    // The tangent grows without bound towards half the rate, so the cutoff stays below that.
    const float slope = std::tan(Pi * std::clamp(cutoff, 10.f, highest) / static_cast<float>(rate));
    // Even a ring of 1 leaves a damping of 0.05, so the ringing dies away.
    const float damping = 2 - 1.95f * layer.ring;
    const float newBand = (band + slope * (sample - low)) / (1 + slope * (slope + damping));
    const float newLow = low + slope * newBand;
    band = 2 * newBand - band;
    low = 2 * newLow - low;
    switch (layer.filter) {
        case Filter::Band:
            // The factor keeps the peak at the cutoff equally high for any ring.
            return damping * newBand;
        case Filter::High:
            return sample - damping * newBand - newLow;
        default:
            return newLow;
    }
}

// Whole waves fit into a lap, so that a steady tone runs on over the seam.
float LayerPlayer::PitchThatFitsLap() const {
    double waves = 0;
    for (int i = 0; i < lap; ++i)
        waves += layer.pitch.At(static_cast<float>(i) / static_cast<float>(rate)) / rate;
    // For 2.6 waves the scale is 3 / 2.6, about 1.15. Below one wave the pitch stays as it is,
    // since rounding could give 0 and no waves at all can't be divided by.
    return waves < 1 ? 1 : static_cast<float>(std::round(waves) / waves);
}
