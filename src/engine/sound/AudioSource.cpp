/*
 * Decides by times on the unscaled clock whether a clip plays, and treats the sound in the mixer
 * as an extra that may be null. Starting, pausing and fading move those times, and OnLateFrame()
 * then hands the loudness for each ear, times the fade, to the sound. Sounds from PlayOnce() live
 * in a list of their own, which Stop(), Pause() and the fades leave alone.
 */
#include "engine/sound/AudioSource.h"

#include "engine/sound/Audio.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Mixer.h"

BIND(AudioSource, Component) {
    FIELDS(clip, loop, volume, offset, nearDistance, farDistance, follow);
    CALL(Play);
    CALL(Stop);
}

namespace {
void Turn(PlayingSound& sound, Vector2 ears) {
    sound.left = ears.x;
    sound.right = ears.y;
}
}  // namespace

void AudioSource::Play() {
    PlayFadingIn(0);
}

void AudioSource::PlayFadingIn(float seconds) {
    Stop();
    if (!clip || !IsActive()) return;
    // An offset at or past the end begins at 0, since nothing would be left to play.
    const float from = offset < clip->length ? offset : 0;
    current = clip;
    isStarted = true;
    // Set back by the offset, so that a clip of 3 seconds begun at 1 ends after 2.
    startedAt = Clock::unscaledTime - from;
    fadeStart = Clock::unscaledTime;
    fadeEnd = fadeStart + seconds;
    sound = Audio::Start(*clip, from, loop, Ears() * Fading());
}

// Halfway through a fade-in, FadeOut(2) puts fadeStart one second back, and silence comes after
// one second. Fading() must be read before isFadingOut turns it round.
void AudioSource::FadeOut(float seconds) {
    if (!IsPlaying()) return;
    // The fade begins as loud as the source is now.
    fadeStart = Clock::unscaledTime - (1 - Fading()) * static_cast<double>(seconds);
    fadeEnd = fadeStart + seconds;
    isFadingOut = true;
}

void AudioSource::Stop() {
    // The mixer still holds the sound and brings it down to silence within its next mix.
    if (sound) sound->isStopped = true;
    sound = nullptr;
    isStarted = isPaused = isFadingOut = false;
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    isPaused = true;
    pausedAt = Clock::unscaledTime;
    if (sound) sound->isPaused = true;
}

void AudioSource::Resume() {
    if (!isPaused) return;
    // All times move on by the pause, so that the clip and its fade go on where they stood.
    const double pause = Clock::unscaledTime - pausedAt;
    isPaused = false;
    startedAt += pause;
    fadeStart += pause;
    fadeEnd += pause;
    if (sound) sound->isPaused = false;
}

bool AudioSource::IsPlaying() const {
    const double now = Clock::unscaledTime;
    if (!isStarted || isPaused || !current || (isFadingOut && now >= fadeEnd)) return false;
    return loop || now < startedAt + current->length;
}

void AudioSource::PlayOnce(const Ref<AudioClip>& once, float loudness) {
    if (!once || !IsActive()) return;
    // A second one at the same time would only be louder: six coins, four wolves under one bomb.
    constexpr double moment = 0.03;
    const double now = Clock::unscaledTime;
    const bool isHeard = std::any_of(onces.begin(), onces.end(), [&](const Once& each) {
        return each.clip == once && now < each.startedAt + moment;
    });
    if (isHeard) return;
    // Without a device nothing is listed, so OnLateFrame() and OnHide() need no null check.
    if (auto started = Audio::Start(*once, 0, false, Ears() * loudness))
        onces.push_back({std::move(started), loudness, once, now});
}

void AudioSource::OnLateFrame() {
    if (isFadingOut && !isPaused && Clock::unscaledTime >= fadeEnd) Stop();
    if (sound && sound->isOver) sound = nullptr;
    if (sound) {
        Turn(*sound, Ears() * Fading());
        sound->loops = loop;
    }
    std::erase_if(onces, [](const Once& once) { return once.sound->isOver.load(); });
    for (const Once& once : onces) Turn(*once.sound, Ears() * once.loudness);
}

void AudioSource::OnHide() {
    Stop();
    for (const Once& once : onces) once.sound->isStopped = true;
    onces.clear();
}

// The clock stands still then, and no frame would turn the volume down.
void AudioSource::OnProgramPause(bool isProgramPaused) {
    // A source that was paused on its own stays so when the program goes on.
    if (sound) sound->isPaused = isProgramPaused || isPaused;
    for (const Once& once : onces) once.sound->isPaused = isProgramPaused;
}

Vector2 AudioSource::Ears() const {
    const Vector3 place = (follow ? *follow : object).Position();
    return Audio::Ears(place, nearDistance, farDistance) * volume;
}

float AudioSource::Fading() const {
    // No fade was asked for, and dividing by its length of 0 must be avoided.
    if (fadeEnd <= fadeStart) return isFadingOut ? 0.f : 1.f;
    const auto done = static_cast<float>((Clock::unscaledTime - fadeStart) / (fadeEnd - fadeStart));
    return std::clamp(isFadingOut ? 1 - done : done, 0.f, 1.f);
}
