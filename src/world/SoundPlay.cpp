#include "world/SoundPlay.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/sound/AudioClip.h"

BIND(SoundPlay, Component) {
    FIELDS(effectAC, isLoop);
}

void SoundPlay::OnShow() {
    if (SoundEffectMgr::self && !isLoop) SoundEffectMgr::self->SetPlayEffectAC(effectAC);
}

// Not before the level begins: it appears while that loads.
void SoundPlay::OnFrame() {
    if (isLoop) loop.Hold(effectAC, Data::self->beGameRunning);
}
