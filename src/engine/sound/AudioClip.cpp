/*
 * Turns the fields read from a clip's text into a checked length, reading the score first because
 * a missing length becomes the longest of the tune and the layers.
 */
#include "engine/sound/AudioClip.h"

#include "engine/sound/Recording.h"
#include "engine/sound/Score.h"

BIND(AudioClip, Resource) {
    FIELDS(length, volume, variety, loops, layer, tempo, beats, order, voice, section);
}

namespace {
constexpr float longest = 600;  // seconds: all of it is kept in memory
}

AudioClip::AudioClip() = default;
AudioClip::~AudioClip() = default;

void AudioClip::OnLoaded() {
    if (!order.empty()) notes = std::make_shared<Score>(Score::Read(*this));
    if (length <= 0) {
        if (notes) length = static_cast<float>(notes->length);
        for (const SoundLayer& each : layer) length = std::max(length, each.End());
    }
    // A NaN length fails this test and is refused too.
    if (length >= 0 && length <= longest) return;
    length = 0;
    throw Error("no sound lasts that long");
}
