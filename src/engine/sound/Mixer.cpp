/*
 * Sums the sounds in the air into one block of stereo samples and softens the sum. Add() leaves a
 * sound among the newcomers, and the next Mix() takes it over under the lock, after which the list
 * being mixed belongs to the mixing thread alone. AddSound() moves each sound on from its own
 * place, and a sound that it marks as over leaves the list at the end of that mix.
 */
#include "engine/sound/Mixer.h"

#include "engine/sound/Recording.h"

namespace {
// Many loud sounds at once grow denser instead of breaking up.
float Soften(float sample) {
    constexpr float knee = 0.7f;
    // Up to 0.7 nothing changes; above it the curve nears 1 without passing it, so that 1.0
    // becomes about 0.93.
    const float over = std::abs(sample) - knee;
    if (over <= 0) return sample;
    return std::copysign(knee + (1 - knee) * std::tanh(over / (1 - knee)), sample);
}

// The sample between two, and in later laps of a loop what still rings from its end.
float SampleAt(const Recording& recording, double place, int side, bool ringsOn) {
    const int16_t* const samples = recording.Samples();
    const auto at = [&](int index) {
        return static_cast<float>(
            samples[2 * static_cast<size_t>(index) + static_cast<size_t>(side)]);
    };
    const int index = static_cast<int>(place), last = recording.Size() - 1;
    const auto part = static_cast<float>(place - index);
    float sample = at(index) * (1 - part) + (part > 0 ? at(std::min(index + 1, last)) * part : 0);
    // Sample 100 of a later lap also gets sample Length() + 100. A recording without a tail has
    // nothing there and adds nothing.
    const int after = index + recording.Length();
    if (ringsOn && after <= last) sample += at(after);
    return sample / 32768;
}
}  // namespace

void Mixer::Add(std::shared_ptr<PlayingSound> sound) {
    const std::scoped_lock lock(mutex);
    newcomers.push_back(std::move(sound));
}

void Mixer::Mix(float* samples, int count) {
    {
        const std::scoped_lock lock(mutex);
        std::move(newcomers.begin(), newcomers.end(), std::back_inserter(sounds));
        newcomers.clear();
    }
    std::fill_n(samples, 2 * count, 0.f);
    for (const std::shared_ptr<PlayingSound>& sound : sounds) AddSound(*sound, samples, count);
    std::erase_if(sounds, [](const auto& sound) { return sound->isOver.load(); });
    std::transform(samples, samples + 2 * count, samples, Soften);
}

void Mixer::AddSound(PlayingSound& sound, float* samples, int count) {
    const Recording& recording = *sound.recording;
    // Knobs turn over the length of a mix, since a jump would click.
    const bool isSilent = sound.isPaused || sound.isStopped;
    const float left = isSilent ? 0 : sound.left.load(), right = isSilent ? 0 : sound.right.load();
    // Below 0 means never mixed. A sound that does not loop starts at its full level, which keeps
    // its attack sharp.
    if (sound.heardLeft < 0) {
        // A loop begins in the middle of its sound.
        sound.heardLeft = sound.loops ? 0 : left;
        sound.heardRight = sound.loops ? 0 : right;
    }
    const float leftStep = (left - sound.heardLeft) / static_cast<float>(count);
    const float rightStep = (right - sound.heardRight) / static_cast<float>(count);
    // A paused sound runs on for one mix while it fades, and then keeps its place.
    const bool stands = sound.isPaused && sound.heardLeft == 0 && sound.heardRight == 0;

    const int ready = recording.Ready();
    for (int i = 0; i < count && !stands; ++i) {
        if (sound.loops && sound.place >= recording.Length()) {
            // Subtracting keeps the fraction: at a length of 100, place 100.5 becomes 0.5.
            sound.place -= recording.Length();
            sound.isInFirstLap = false;
        }
        if (sound.place >= ready) break;  // over, or still being made
        sound.heardLeft += leftStep;
        sound.heardRight += rightStep;
        const bool ringsOn = sound.loops && !sound.isInFirstLap;
        samples[2 * i] += sound.heardLeft * SampleAt(recording, sound.place, 0, ringsOn);
        samples[2 * i + 1] += sound.heardRight * SampleAt(recording, sound.place, 1, ringsOn);
        sound.place += sound.speed;
    }
    // Set outright, because summed steps may miss the goal by a rounding error and the test for a
    // standing sound needs an exact 0.
    sound.heardLeft = left;
    sound.heardRight = right;
    // Measured against the full size, so a sound that waits for samples is not over.
    sound.isOver = sound.isStopped || (sound.place >= recording.Size() && !sound.loops);
}
