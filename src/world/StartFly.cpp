/*
 * Turns the hero's arrival at a trigger into the pet's take-off line, and keeps a row of scenery
 * moving backwards in an endless ring.
 */
#include "world/StartFly.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "ui/teach/Conversation.h"
#include "world/FlyShootModel.h"

BIND(StartFly, Component) {}
BIND(PassingScenery, Component) {
    FIELDS(speed, length);
}

void StartFly::OnTriggerEnter(Object& other) {
    if (!Player::IsHero(other)) return;
    // Hidden first, so that the hero can't set it off a second time.
    object.Hide();
    // The pet says so first, also one that has been beaten.
    FollowC& pet = *FollowC::self;
    if (pet.isDead) pet.Relife();
    pet.playtalkAudio();
    const Ref<Object> bubble = Data::self->uiPool->SetSpawn(Data::self->PlayerDialogue, {});
    bubble->Get<Conversation>()->SetPlaneToSky(pet.GetFollowPos());
}

void PassingScenery::OnFrame() {
    for (const Ref<Object>& part : object.Children()) {
        const float z =
            part->LocalPosition().z - speed * FlyShootModel::LandSpeed() * Clock::deltaTime;
        // Adding length keeps the overshoot, and so the gaps between the parts: with length 200,
        // -100.5 becomes 99.5.
        part->SetLocalZ(z < -length / 2 ? z + length : z);
    }
}
