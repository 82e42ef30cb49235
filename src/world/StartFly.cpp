#include "world/StartFly.h"

#include "engine/Clock.h"
#include "player/Player.h"
#include "world/ChapterMgr.h"

BIND(StartFly, Component) {}
BIND(PassingScenery, Component) {
    FIELDS(speed, length);
}

void StartFly::OnTriggerEnter(Object& other) {
    if (!Player::IsHero(other)) return;
    object.Hide();
    ChapterMgr::self->ShowFlyShootModel();
}

void PassingScenery::OnFrame() {
    for (const Ref<Object>& part : object.Children()) {
        const float z = part->LocalPosition().z - speed * Clock::deltaTime;
        part->SetLocalZ(z < -length / 2 ? z + length : z);
    }
}
