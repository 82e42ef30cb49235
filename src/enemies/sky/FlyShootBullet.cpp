#include "enemies/sky/FlyShootBullet.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "enemies/ObjectBase.h"
#include "engine/Clock.h"
#include "engine/picture/Camera.h"
#include "player/FollowC.h"

BIND(FlyShootBullet, Component) {
    FIELDS(moveSpeed, moveAspeed, isSelfDamege, damageBase, damageAddWithLevel, hurtt, DeadEffect,
           attackDamage);
}

void FlyShootBullet::OnShow() {
    const Ref<FollowC> craft = FollowC::self;
    if (Pool::isWarmingUp || !craft) return;
    attackDamage = isSelfDamege ? craft->GetDamage()
                                : damageBase + damageAddWithLevel * GameDataSave::GetLevel(
                                                                        RoleType::T_Car, craft->id);
    curMoveSpeed = moveSpeed;
    object.SetX(craft->object.Position().x);
    if (const Ref<Camera> eye = Camera::Main())
        distanceCamera = std::abs(object.Position().x - eye->object.Position().x);
}

bool FlyShootBullet::IsSeen() const {
    return Tool::CheckInCamera(object, distanceCamera);
}

void FlyShootBullet::OnFrame() {
    curMoveSpeed += moveAspeed * Clock::deltaTime;
    object.MoveOwn({0, 0, curMoveSpeed * Clock::deltaTime});
    if (!IsSeen()) Pool::SetRecycleOrDestroy(object);
}

void FlyShootBullet::OnTriggerEnter(Object& other) {
    if (!IsSeen() || other.layer != Data::self->enemyLayer) return;
    if (const Ref<ObjectBase> enemy = other.Get<ObjectBase>()) {
        if (DeadEffect)
            Data::self->objectPool->SetSpawn(DeadEffect,
                                             enemy->GetDamagePosition(object.Position()));
        enemy->SetReceiveAttack(attackDamage, Vector3::zero, false, hurtt, 0, false);
    }
    Pool::SetRecycleOrDestroy(object);
}
