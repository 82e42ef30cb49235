#include "engine/sound/AudioSource.h"

#include "engine/sound/AudioClip.h"

BIND(AudioClip, Resource) {
    FIELD(length);
}
BIND(AudioSource, Component) {
    FIELD(clip);
    FIELD(loop);
    FIELD(volume);
}

void AudioSource::Play() {
    isStarted = bool(clip);
    isPaused = false;
    startedAt = Clock::unscaledTime;
}

void AudioSource::Stop() {
    isStarted = isPaused = false;
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    isPaused = true;
    pausedAt = Clock::unscaledTime;
}

void AudioSource::Resume() {
    if (!isPaused) return;
    isPaused = false;
    startedAt += Clock::unscaledTime - pausedAt;
}

bool AudioSource::IsPlaying() const {
    return isStarted && !isPaused && clip &&
           (loop || Clock::unscaledTime < startedAt + clip->length);
}

void AudioSource::PlayOnce(const Ref<AudioClip>&, float) {}
