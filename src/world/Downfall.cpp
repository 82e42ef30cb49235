/*
 * Switches a tree of particles on near the view and off away from it, and on return runs them
 * ahead to where they would have been. Begin and End change only whether new ones come; OnFrame
 * does the showing and hiding.
 */
#include "world/Downfall.h"

#include "engine/Clock.h"
#include "engine/picture/Particles.h"
#include "engine/sound/AudioClip.h"
#include "world/CameraMgr.h"

BIND(Downfall, Component) {
    FIELDS(falling, sound);
}

void Downfall::Begin() {
    // Begin during a visible fall keeps the old start, so calling it again does no harm.
    if (isEnding || !falling->IsActive()) since = Clock::time;
    if (isEnding) SetGiving(true);
    isEnding = false;
}

void Downfall::End() {
    if (isEnding || !object.IsActive()) return;
    isEnding = true;
    SetGiving(false);
}

void Downfall::OnFrame() {
    const bool isNear = IsNearView();
    if (!isNear)
        falling->object.Hide();
    else if (!isEnding && !falling->IsActive())
        CatchUp();
    // Out of view the particles were hidden just above, so an ending fall is over at once there.
    if (isEnding && !(falling->IsActive() && falling->IsAnyAlive())) object.Hide();
}

// With a margin, because the land behind the road is seen farther to both sides.
bool Downfall::IsNearView() const {
    const Ref<CameraMgr> camera = CameraMgr::self;
    constexpr float half = 50, margin = 30;
    return !camera || std::abs(camera->object.Position().z - object.Position().z) <
                          camera->TheCameraZArea / 2 + half + margin;
}

void Downfall::SetGiving(bool isGiving) {
    // A tiny duration stops new particles while those in the air finish.
    constexpr float forEver = 0, over = 1e-3f;
    for (const Ref<Particles>& each : falling->object.GetAllInChildren<Particles>(true))
        each->duration = isGiving ? forEver : over;
}

void Downfall::CatchUp() {
    falling->object.Show();
    float life = 0;
    for (const Ref<Particles>& each : falling->object.GetAllInChildren<Particles>())
        life = std::max(life, each->life.y);
    constexpr float step = 0.2f;
    // Nothing older than the longest life could still be there, so no more than that is made up.
    // Half a second goes as 0.2, 0.2 and 0.1.
    for (float left = std::min(static_cast<float>(Clock::time - since), life); left > 0;
         left -= step)
        falling->Advance(std::min(left, step));
}
