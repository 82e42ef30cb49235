/*
 * Opens a sound device, keeps it running and starts sounds on it. One Device holds the mixer, the
 * studio that makes recordings and SDL's id. SDL calls FillBuffer from its own thread whenever it
 * needs samples; for Kind::Unheard the id stays 0 and samples come only through Audio::Mix. If no
 * device could be opened, `device` stays empty and Start returns null.
 */
#include "engine/sound/Audio.h"

#include <SDL.h>

#include "engine/picture/Camera.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Orchestra.h"
#include "engine/sound/Recording.h"
#include "engine/sound/Studio.h"

namespace {
struct Device {
    Mixer mixer;
    Studio studio;
    SDL_AudioDeviceID id = 0;
    double triedAt = 0;  // to open another one

    // Runs before the members go, so SDL has stopped calling back by the time the mixer is
    // destroyed.
    ~Device() {
        if (!id) return;
        SDL_CloseAudioDevice(id);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
};
std::unique_ptr<Device> device;

void FillBuffer(void* mixer, Uint8* buffer, int bytes) {
    // Counts pairs of left and right: 8192 bytes are 1024 of them.
    const int count = bytes / static_cast<int>(2 * sizeof(float));
    static_cast<Mixer*>(mixer)->Mix(reinterpret_cast<float*>(buffer), count);
}

// The one that the player's system likes best. It waits to be started.
SDL_AudioDeviceID OpenFor(Mixer& mixer) {
    SDL_AudioSpec wanted{};
    wanted.freq = Recording::rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = FillBuffer;
    // SDL keeps this address, so the mixer must not move. Its Device lies on the heap, and only
    // the pointer to it is handed on.
    wanted.userdata = &mixer;
    return SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
}
}  // namespace

Audio::Audio(Kind kind) {
    if (kind == Kind::Unheard) {
        device = std::make_unique<Device>();
        return;
    }
    auto opened = std::make_unique<Device>();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) opened->id = OpenFor(opened->mixer);
    if (!opened->id) {
        Log::Warning(std::string("no sound device: ") + SDL_GetError());
        return;
    }
    if (!Orchestra::HasInstruments()) Log::Warning("the sound font is missing: no music");
    device = std::move(opened);
    SDL_PauseAudioDevice(device->id, 0);
}

Audio::~Audio() {
    device.reset();
}

// The lost one keeps asking for the mix, so that no sounds pile up meanwhile.
void Audio::KeepHeard() {
    if (!device || !device->id) return;
    if (SDL_GetAudioDeviceStatus(device->id) != SDL_AUDIO_STOPPED) return;
    constexpr double patience = 2;
    if (Clock::RealTime() < device->triedAt + patience) return;
    // Noted before the attempt, so that failed ones are two seconds apart too.
    device->triedAt = Clock::RealTime();
    const SDL_AudioDeviceID next = OpenFor(device->mixer);
    if (!next) return;
    // The old one is closed before the new one starts, so two callbacks never ask the same mixer
    // at once.
    SDL_CloseAudioDevice(std::exchange(device->id, next));
    SDL_PauseAudioDevice(next, 0);
}

std::shared_ptr<PlayingSound> Audio::Start(AudioClip& clip, float offset, bool loops,
                                           Vector2 ears) {
    if (!device) return nullptr;
    // Kept in the clip, so that later starts share one recording.
    if (!clip.recording) clip.recording = std::make_shared<Recording>(clip);
    // Nobody hears the game wait, and a mix that doesn't depend on the studio's pace can be
    // compared.
    while (!device->id && !clip.recording->IsWhole()) clip.recording->MakeMore();
    // The sound starts without waiting for its recording to be whole.
    if (!clip.recording->IsWhole()) device->studio.Make(clip.recording);
    auto sound = std::make_shared<PlayingSound>();
    sound->recording = clip.recording;
    sound->place = static_cast<double>(offset) * Recording::rate;
    // With a variety of 0.1 the speed lies between 0.9 and 1.1.
    sound->speed = 1 + Random::effects.Between(-clip.variety, clip.variety);
    sound->loops = loops;
    sound->left = ears.x;
    sound->right = ears.y;
    device->mixer.Add(sound);
    return sound;
}

void Audio::Mix(float* samples, int count) {
    device->mixer.Mix(samples, count);
}

Vector2 Audio::Ears(Vector3 from, float nearDistance, float farDistance) {
    // No far distance means equally loud from everywhere.
    if (farDistance <= 0) return {volume, volume};
    const Ref<Camera> camera = Camera::Main();
    const Ref<Object> ears = listener ? listener : camera ? Ref<Object>(camera->object) : nullptr;
    if (!ears) return {volume, volume};
    const Vector3 way = from - ears->Position();
    const float distance = way.Length();
    // Falls evenly from near to far: with 5 and 25, a distance of 10 gives 15 / 20 = 0.75 of the
    // volume. The 0.01 avoids a division by zero when both are equal.
    const float loudness =
        volume * std::clamp((farDistance - distance) / std::max(farDistance - nearDistance, 0.01f),
                            0.f, 1.f);
    // A sound is never in one ear alone, which nobody likes to hear.
    const float side = distance > 0 ? 0.6f * Dot(way, ears->Right()) / distance : 0;
    // Straight to the right, `side` is 0.6: the left ear gets 0.4 of the loudness and the right
    // one all of it, as neither goes above 1.
    return {loudness * std::min(1 - side, 1.f), loudness * std::min(1 + side, 1.f)};
}
