#include "world/SoundPlay.h"

#include "core/SoundEffectMgr.h"
#include "engine/sound/AudioClip.h"

BIND(SoundPlay, Component) {
    FIELD(effectAC);
}

void SoundPlay::OnShow() {
    if (SoundEffectMgr::self) SoundEffectMgr::self->SetPlayEffectAC(effectAC);
}
