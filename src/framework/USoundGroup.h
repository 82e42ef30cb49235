// Sounds that share a fixed number of channels: when all are taken, a more important sound may cut
// a less important one. Fades and pauses run on real time.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/List.h"

class AudioSource;
class UDataSoundProp;

enum class USoundChannelMode { Idle, Playing, Paused, FadingOut, FadingIn };

// How a sound is played, beside what its row says.
struct USoundStart {
    Ref<UDataSoundProp> loop{};  // follows when the sound is over
    float introOffset = 0;       // seconds into the sound
    std::function<void()> introFinishedCallback{};
    Vector3 position{};               // heard from there when a coordinate is above 0.1
    Ref<Object> transformToFollow{};  // heard from there, wherever it goes
    float fadeTime = 0;
    std::function<void()> fadeCompleteCallback{};
};

class USoundChannel {
  public:
    explicit USoundChannel(const Ref<Object>& place);

    void Play(const Ref<UDataSoundProp>& intro, const USoundStart& start);
    void Stop();
    void Pause();
    void Resume();
    void FadeOut(float time, std::function<void()> completeCallback = nullptr);
    void SetVolume(float newVolume);  // its share of what the sound's row says
    void Step();

    bool Available() const { return mode == USoundChannelMode::Idle; }
    bool IsPlaying() const { return mode == USoundChannelMode::Playing; }
    bool CanBeReused() const;
    Ref<UDataSoundProp> PlayingSoundProp() const { return playingSoundProp; }
    Ref<AudioSource> Source() const { return source; }

  private:
    void Begin(const Ref<UDataSoundProp>& sound, float offset, float fadeTime);
    void GoOn();
    void FadeOn();

    USoundChannelMode mode = USoundChannelMode::Idle, modePrevPause = USoundChannelMode::Idle;
    Ref<AudioSource> source;
    Ref<UDataSoundProp> playingSoundProp, loop;
    std::function<void()> introFinishedCallback, fadeCompleteCallback;
    float fadeLength = 0;
    double fadeEnd = 0;
    bool isSpatial = false;
    float volume = 1;
};

class USoundGroup {
  public:
    USoundGroup(const Ref<Object>& place, int count);

    // Dropped when no channel is free for it, or the group is paused.
    void Play(const Ref<UDataSoundProp>& sound, const USoundStart& start = {});
    void PlayPause(const Ref<UDataSoundProp>& sound);  // in a paused group too
    void FadeIn(const Ref<UDataSoundProp>& sound, float time,
                const std::function<void()>& completeCallback);
    void FadeOut(const Ref<UDataSoundProp>& sound, float time,
                 const std::function<void()>& completeCallback);
    void FadeOutAll(float time);
    void Stop(const Ref<UDataSoundProp>& sound);
    void StopAll();
    void PauseAll();
    void ResumeAll();
    void SetVolume(float newVolume);
    float Volume() const { return volume; }

    bool IsPlaying() const;
    bool IsPlayingSound(const Ref<UDataSoundProp>& sound) { return GetChannel(sound); }
    // Null when nothing plays; sounds that come or go don't count.
    USoundChannel* GetFirstPlayingChannel();
    // The first that has it; null when none does.
    USoundChannel* GetChannel(const Ref<UDataSoundProp>& sound);
    List<USoundChannel>& GetChannels() { return _channels; }

  private:
    USoundChannel* GetFreeChannel(const UDataSoundProp& sound);

    List<USoundChannel> _channels;
    float volume = 1;
    bool paused = false;
};
