#include "engine/sound/AudioClip.h"

#include "engine/sound/Recording.h"

BIND(AudioClip, Resource) {
    FIELD(length);
    FIELD(volume);
    FIELD(variety);
    FIELD(loops);
    FIELD(layer);
    FIELD(tempo);
    FIELD(beats);
    FIELD(order);
    FIELD(voice);
    FIELD(section);
}

AudioClip::AudioClip() = default;
AudioClip::~AudioClip() = default;

void AudioClip::OnLoaded() {
    const auto tune = static_cast<float>(Score::Read(*this).length);
    if (length > 0) return;
    length = tune;
    for (const SoundLayer& each : layer) length = std::max(length, each.End());
}
