// Plays clips from its object's place. Whether it plays follows the clip's length on the real-time
// clock, so that the game runs the same without a sound device. A hidden one is silent.
#pragma once

#include "engine/Component.h"

class AudioClip;
struct PlayingSound;

class AudioSource : public Component {
  public:
    Ref<AudioClip> clip;
    bool loop = false;
    float volume = 1;
    float offset = 0;  // seconds into the clip at which it begins

    // Full up to the near distance and silent from the far one on; a far distance of 0 is heard
    // everywhere alike.
    float nearDistance = 0, farDistance = 0;
    Ref<Object> follow;  // the sound comes from there instead of its own object

    void Play();  // the clip, anew
    void PlayFadingIn(float seconds);
    void FadeOut(float seconds);  // from full loudness, sooner from less; and stops
    void Stop();
    void Pause();
    void Resume();
    bool IsPlaying() const;
    // Over the clip that plays, as often as wanted; what begins in one moment is heard once.
    void PlayOnce(const Ref<AudioClip>& once, float loudness = 1);

    void OnLateFrame() override;
    void OnHide() override;
    void OnProgramPause(bool isProgramPaused) override;

  private:
    struct Once {
        std::shared_ptr<PlayingSound> sound;
        float loudness;
        Ref<AudioClip> clip;
        double startedAt;
    };
    Vector2 Ears() const;
    float Fading() const;

    Ref<AudioClip> current;
    std::shared_ptr<PlayingSound> sound;  // none without a sound device
    std::vector<Once> onces;
    double startedAt = 0, pausedAt = 0;
    double fadeStart = 0, fadeEnd = 0;
    bool isStarted = false, isPaused = false, isFadingOut = false;
};
