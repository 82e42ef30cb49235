#include "engine/sound/Recording.h"

#include "engine/sound/AudioClip.h"
#include "engine/sound/Orchestra.h"

namespace {
constexpr int portion = Recording::rate / 2;
constexpr int ringOut = 2 * Recording::rate;  // for the last notes of a tune

int16_t ToSample(float value) {
    return static_cast<int16_t>(std::lround(std::clamp(value, -1.f, 1.f) * 32767));
}
}  // namespace

Recording::Recording(const AudioClip& clip)
    : layers(clip.layer),
      notes(clip.Notes()),
      volume(clip.volume),
      loops(clip.loops),
      length(static_cast<int>(std::lround(clip.length * rate))),
      size(length + (notes ? ringOut : 0)) {}

Recording::~Recording() = default;

void Recording::Begin() {
    samples.resize(2 * static_cast<size_t>(size));
    for (uint32_t i = 0; const SoundLayer& layer : layers)
        players.emplace_back(layer, ++i, rate, loops ? length : 0);
    if (notes) orchestra = std::make_unique<Orchestra>(*notes, rate);
    if (!loops) return;
    // A lap unheard: the filters go into the loop as they come out of it.
    std::vector<float> unheard(static_cast<size_t>(length));
    for (LayerPlayer& player : players) player.AddTo(unheard.data(), length);
}

void Recording::MakeMore() {
    if (samples.empty()) Begin();
    const int start = ready, count = std::min(portion, size - start);
    std::vector<float> left(static_cast<size_t>(count));
    for (LayerPlayer& player : players) player.AddTo(left.data(), count);
    std::vector<float> right = left;
    if (orchestra) orchestra->AddTo(left.data(), right.data(), count);
    // Fades out what still rings at the very end, which would break off with a click.
    const float fading = size > length ? ringOut / 2.f : 1;
    int16_t* to = samples.data() + 2 * static_cast<size_t>(start);
    for (int i = 0; i < count; ++i) {
        const float gain = volume * std::min(static_cast<float>(size - start - i) / fading, 1.f);
        *to++ = ToSample(left[static_cast<size_t>(i)] * gain);
        *to++ = ToSample(right[static_cast<size_t>(i)] * gain);
    }
    ready.store(start + count, std::memory_order_release);
    if (IsWhole()) {
        orchestra.reset();
        players.clear();
    }
}
