/*
 * Registers two scene components; a clip's sound is dropped while no SoundEffectMgr exists.
 */
#include "ui/start/SceneHooks.h"

#include "core/SoundEffectMgr.h"

BIND(GameUI, Component) {}
BIND(AniSoundEvent, Component) {
    CALL(EventPoint);
}

void AniSoundEvent::EventPoint(Ref<AudioClip> audioClip) {
    if (SoundEffectMgr::self) SoundEffectMgr::self->SetPlayEffectAC(audioClip);
}
