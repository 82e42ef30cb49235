#include "engine/sound/AudioClip.h"

#include "engine/sound/Recording.h"
#include "engine/sound/Score.h"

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
    if (!order.empty()) notes = std::make_shared<Score>(Score::Read(*this));
    if (length > 0) return;
    if (notes) length = static_cast<float>(notes->length);
    for (const SoundLayer& each : layer) length = std::max(length, each.End());
}
