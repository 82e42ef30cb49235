/*
 * Plays sounds on a fixed set of channels, each with its own AudioSource. USoundGroup::Play picks
 * a channel and starts the sound; after that the channel's Step has to run regularly, since it
 * ends fades, notices that a source has fallen silent and moves on to the loop sound. The mode
 * decides what a call may do, and Idle marks a free channel. Callbacks are taken out of their
 * fields before they are called, so they can start something new on the same channel.
 */
#include "framework/USoundGroup.h"

#include "engine/sound/AudioSource.h"
#include "framework/UDataSound.h"

namespace {
// Takes the function by value, so it lives on even if it changes the channel it came from.
void Call(std::function<void()> callback) {
    if (callback) callback();
}
}  // namespace

USoundChannel::USoundChannel(const Ref<Object>& place) : source(place->Add<AudioSource>()) {}

void USoundChannel::Play(const Ref<UDataSoundProp>& intro, const USoundStart& start) {
    // Without a clip the channel stays as it was, and no callback is called.
    if (!intro || !intro->GetAudioClip() || !source) return;
    loop = start.loop;
    introFinishedCallback = start.introFinishedCallback;
    fadeCompleteCallback = start.fadeCompleteCallback;
    source->follow = start.transformToFollow;
    const Vector3 at = start.position;
    // (0, 0.05, 0) counts as no place, (-4, 0.5, 0) as one.
    const bool isPlaced = std::max({at.x, at.y, at.z}) > 0.1f;
    source->object.SetPosition(isPlaced ? at : Vector3::zero);
    // A callback without a fade time also goes through FadingIn, because Step calls it from that
    // mode.
    const bool isFading = start.fadeTime > 0 || start.fadeCompleteCallback;
    mode = isFading ? USoundChannelMode::FadingIn : USoundChannelMode::Playing;
    fadeEnd = Clock::unscaledTime + start.fadeTime;
    // Has to be set before Begin, which reads it, and still holds when GoOn begins the loop sound.
    isSpatial = isPlaced || start.transformToFollow;
    Begin(intro, start.introOffset, start.fadeTime);
}

void USoundChannel::Begin(const Ref<UDataSoundProp>& sound, float offset, float fadeTime) {
    playingSoundProp = sound;
    source->clip = sound->GetAudioClip();
    source->loop = sound->loop;
    // A channel at 0.5 plays a sound whose row says 0.8 at 0.4.
    source->volume = volume * sound->volume;
    source->nearDistance = static_cast<float>(sound->minDistance);
    source->farDistance = isSpatial ? static_cast<float>(sound->maxDistance) : 0;
    source->offset = offset;
    source->PlayFadingIn(fadeTime);
}

// Drops the waiting callbacks without calling them; whoever needs one must take it out first, as
// Step and GoOn do.
void USoundChannel::Stop() {
    if (source) {
        source->Stop();
        source->clip = nullptr;
        source->follow = nullptr;
    }
    playingSoundProp = loop = nullptr;
    introFinishedCallback = fadeCompleteCallback = nullptr;
    mode = USoundChannelMode::Idle;
}

void USoundChannel::Pause() {
    // A second pause would store Paused as the mode to return to, and Resume could no longer leave
    // it.
    if (!source || Available() || mode == USoundChannelMode::Paused) return;
    modePrevPause = std::exchange(mode, USoundChannelMode::Paused);
    source->Pause();
}

void USoundChannel::Resume() {
    if (mode != USoundChannelMode::Paused) return;
    mode = modePrevPause;
    source->Resume();
}

void USoundChannel::FadeOut(float time, std::function<void()> completeCallback) {
    if (!source || Available()) return;
    mode = USoundChannelMode::FadingOut;
    // The end of the sound is no longer reported, and a fade-in callback still waiting is replaced
    // uncalled. The loop sound stays, so the fade can carry over into it.
    introFinishedCallback = nullptr;
    fadeCompleteCallback = std::move(completeCallback);
    fadeLength = time;
    fadeEnd = Clock::unscaledTime + time;
    source->FadeOut(time);
}

void USoundChannel::SetVolume(float newVolume) {
    volume = newVolume;
    if (source && playingSoundProp) source->volume = volume * playingSoundProp->volume;
}

// A looping sound, or one whose end or fade somebody waits for, may not be cut.
bool USoundChannel::CanBeReused() const {
    return !playingSoundProp ||
           (!playingSoundProp->loop && !introFinishedCallback && !fadeCompleteCallback);
}

// The end of a fade-out is checked before silence, so its callback comes even when the sound ran
// out earlier.
void USoundChannel::Step() {
    if (Available() || mode == USoundChannelMode::Paused) return;
    const bool hasFaded = Clock::HasCome(fadeEnd, Clock::unscaledTime);
    if (mode == USoundChannelMode::FadingOut && hasFaded) {
        const auto callback = std::exchange(fadeCompleteCallback, nullptr);
        // The channel is free again before the callback runs, so that may play on it.
        Stop();
        Call(callback);
    } else if (!source || !source->IsPlaying()) {
        GoOn();
    } else if (mode == USoundChannelMode::FadingIn && hasFaded) {
        mode = USoundChannelMode::Playing;
        Call(std::exchange(fadeCompleteCallback, nullptr));
    }
}

// The sound is over.
void USoundChannel::GoOn() {
    const auto callback = std::exchange(introFinishedCallback, nullptr);
    const bool isFading = mode == USoundChannelMode::FadingOut;
    if (source && loop && loop->GetAudioClip()) {
        // loop is emptied here, so the second sound follows once; it repeats only if its own row
        // says so.
        Begin(std::exchange(loop, nullptr), 0, 0);
        if (isFading) FadeOn();
    } else if (!isFading) {  // somebody may wait for the end of the fade
        Stop();
    }
    Call(callback);
}

// As loud as the last sound was in the end, and down from there.
void USoundChannel::FadeOn() {
    const auto rest = static_cast<float>(fadeEnd - Clock::unscaledTime);
    // With 0.5 of 2 seconds left, the new sound starts at a quarter of its volume and fades over
    // that half second. Step gets here only while the fade has time left.
    source->volume *= rest / fadeLength;
    source->FadeOut(rest);
}

USoundGroup::USoundGroup(const Ref<Object>& place, int count) {
    for (int i = 0; i < count; ++i)
        _channels.Add(USoundChannel(Object::Make("Channel " + std::to_string(i), place)));
}

// Idle channels come first, then those with a less important sound, then those with an equal one.
// A sound of priority 5 cuts a 3 before another 5, and never a 6. Since CanBeReused rules out
// waiting callbacks, the Stop loses none.
USoundChannel* USoundGroup::GetFreeChannel(const UDataSoundProp& sound) {
    for (USoundChannel& channel : _channels)
        if (channel.Available()) return &channel;
    for (const bool isEqualEnough : {false, true})
        for (USoundChannel& channel : _channels) {
            const int priority = channel.PlayingSoundProp() ? channel.PlayingSoundProp()->priority
                                                            : std::numeric_limits<int>::min();
            if (!channel.CanBeReused() || priority > sound.priority ||
                (priority == sound.priority && !isEqualEnough))
                continue;
            channel.Stop();
            return &channel;
        }
    return nullptr;
}

void USoundGroup::Play(const Ref<UDataSoundProp>& sound, const USoundStart& start) {
    if (!sound || paused) return;
    if (USoundChannel* const channel = GetFreeChannel(*sound)) channel->Play(sound, start);
}

// Only the flag is lifted for this call; PauseAll's channels are not resumed.
void USoundGroup::PlayPause(const Ref<UDataSoundProp>& sound) {
    const bool wasPaused = std::exchange(paused, false);
    Play(sound);
    paused = wasPaused;
}

void USoundGroup::FadeIn(const Ref<UDataSoundProp>& sound, float time,
                         const std::function<void()>& completeCallback) {
    Play(sound, {.introFinishedCallback = completeCallback,
                 .fadeTime = time,
                 .fadeCompleteCallback = completeCallback});
}

// When no channel has the sound, nothing happens and the callback isn't called.
void USoundGroup::FadeOut(const Ref<UDataSoundProp>& sound, float time,
                          const std::function<void()>& completeCallback) {
    if (USoundChannel* const channel = GetChannel(sound)) channel->FadeOut(time, completeCallback);
}

void USoundGroup::FadeOutAll(float time) {
    for (USoundChannel& channel : _channels) channel.FadeOut(time);
}

// Ends one channel only, though the same sound may be on several.
void USoundGroup::Stop(const Ref<UDataSoundProp>& sound) {
    if (USoundChannel* const channel = GetChannel(sound)) channel->Stop();
}

void USoundGroup::StopAll() {
    for (USoundChannel& channel : _channels) channel.Stop();
}

void USoundGroup::PauseAll() {
    // The flag also makes Play drop new sounds until ResumeAll.
    paused = true;
    for (USoundChannel& channel : _channels) channel.Pause();
}

void USoundGroup::ResumeAll() {
    paused = false;
    for (USoundChannel& channel : _channels) channel.Resume();
}

// Each channel keeps the number, so it holds for sounds begun later too.
void USoundGroup::SetVolume(float newVolume) {
    volume = newVolume;
    for (USoundChannel& channel : _channels) channel.SetVolume(newVolume);
}

// Paused and fading channels count as playing here.
bool USoundGroup::IsPlaying() const {
    return !std::all_of(_channels.begin(), _channels.end(),
                        [](const USoundChannel& channel) { return channel.Available(); });
}

// Idle channels hold no sound, so without the check a null sound would match one of them.
USoundChannel* USoundGroup::GetChannel(const Ref<UDataSoundProp>& sound) {
    for (USoundChannel& channel : _channels)
        if (sound && channel.PlayingSoundProp() == sound) return &channel;
    return nullptr;
}

USoundChannel* USoundGroup::GetFirstPlayingChannel() {
    const auto found = std::ranges::find_if(_channels, &USoundChannel::IsPlaying);
    return found == _channels.end() ? nullptr : &*found;
}
