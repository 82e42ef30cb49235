/*
 * Moves a loudness between 0 and 1 each frame and changes the clip only at 0, so one sound has
 * faded out before the next fades in.
 */
#include "world/WeatherSound.h"

#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"

BIND(WeatherSound, Component) {
    FIELD(source);
}

void WeatherSound::OnFrame() {
    constexpr float seconds = 1.5f;
    const bool isWanted = wanted && source->clip == wanted;
    loudness = MoveTowards(loudness, isWanted ? 1 : 0, Clock::unscaledDeltaTime / seconds);
    if (loudness == 0 && source->clip != wanted) {
        source->clip = wanted;
        source->Play();
    }
    // Silence here touches only the volume; loudness goes on moving in unscaled time meanwhile.
    const bool isHeard =
        Clock::deltaTime > 0 && SoundEffectMgr::beFocus && SoundEffectMgr::beAllSoundPlay();
    source->volume = isHeard ? loudness : 0;
}
