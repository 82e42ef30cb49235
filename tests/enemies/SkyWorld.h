// A small stage in the sky: a camera that looks along -x at the plane x = 0, the pet as the
// player's craft in its middle, and enemies from the pool.
#pragma once

#include "combat/FightWorld.h"
#include "combat/ObjectBase.h"
#include "player/FollowC.h"
#include "world/FlyShootModel.h"

class SkyWorld : public FightWorld {
  public:
    SkyWorld() {
        stage = Add<FlyShootModel>()->Get<FlyShootModel>();
        stage->curFlyModelState = FlyModelState::Fly_Run;
        stage->cameraZArea = 100;
        stage->cameraYArea = 56;
        CameraMgr::self->SetOn(false);
        CameraMgr::self->object.SetPosition({109, 28, 50});
        CameraMgr::self->object.SetEulerAngles({0, -90, 0});
        craft = Place("Pet/Leopard")->Get<FollowC>();
        Frames(2);
        Data::self->beFlyModel = true;
        craft->object.SetPosition({0, 28, 20});
        craft->SetStandBy(false);
        craft->maxHp = craft->curHp = 1000;
        craft->SetState(FollowC::StateEnum::FlyShoot_Idle);
    }
    template <class Kind = ObjectBase>
    Ref<Kind> CallFlyer(const std::string& kind, Vector3 place) {
        const Ref<Object> made =
            Data::self->objectPool->SetSpawn(Resources::Template("Enemy/Sky/" + kind), place);
        return made->Get<Kind>();
    }
    // On its way against the craft, as along a path.
    void Fly(Object& flyer, float speed, float seconds) {
        for (float t = 0; t < seconds; t += Clock::step) {
            flyer.Move({0, 0, -speed * Clock::step});
            Frames();
        }
    }

    Ref<FlyShootModel> stage;
    Ref<FollowC> craft;
};
