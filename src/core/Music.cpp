/*
 * Fades the playing piece out before the next one starts. Play just notes the wanted piece;
 * OnFrame makes the change.
 */
#include "core/Music.h"

#include "core/Data.h"
#include "engine/Clock.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"

BIND(Music, Component) {
    FIELDS(source, voices, betweenFights, underVoices, riseTime, sinkTime, partingTime);
}

void Music::SetVolume(float wanted) {
    volume = wanted;
    source->volume = volume * loudness;
}

void Music::OnFrame() {
    const bool isParting = source->IsPlaying() && source->clip != piece;
    const float wanted = isParting ? 0 : Wanted();
    const float time = isParting ? partingTime : wanted > loudness ? riseTime : sinkTime;
    // Unscaled time keeps a fade going while game time stands still. With a time of 2, a frame of
    // 0.1 seconds moves the loudness by 0.05.
    loudness = MoveTowards(loudness, wanted, Clock::unscaledDeltaTime / time);
    if (source->clip != piece && (!isParting || loudness == 0)) {
        source->clip = piece;
        source->Play();
        // The new piece starts at its full wanted loudness, without a rise.
        loudness = Wanted();
    }
    SetVolume(volume);
}

float Music::Wanted() const {
    const bool isCalm = Data::self && Data::self->IsBetweenFights();
    return (isCalm ? betweenFights : 1) * (voices->IsPlaying() ? underVoices : 1);
}
