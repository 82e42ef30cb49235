#include "testdrive/Pilot.h"

#include "bosses/SkyBoss.h"
#include "combat/Bullet0.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "engine/physics/Collider.h"
#include "player/FollowC.h"
#include "testdrive/Keys.h"
#include "world/FlyShootModel.h"
#include "world/Props.h"

namespace {
constexpr float fastest = 60;  // that a finger drags, in units of the stage a second
constexpr float ahead = 45;    // so far off something counts as coming

// An airship is a good deal bigger than a glider.
float RoomFor(Biont& enemy) {
    return 7 + enemy.GetCapsuleCollider()->radius;
}

bool IsRocket(const Object& thing) {
    const Ref<Props> prop = thing.Get<Props>();
    return prop && prop->propType == PropType::Accelerate;
}

float Fear(float way) {
    return 1.5f - way / ahead;
}
}  // namespace

void Pilot::Steer() {
    const Vector3 own = FollowC::self->object.Position();
    isHeeding = attention.IsThere();
    if (Clock::time >= looksAt) {
        looksAt = Clock::time + reaction;
        wanted = ChoosePlace(own);
    }
    const Vector3 way = MoveTowards(Vector3::zero, wanted - own, fastest * Clock::step);
    const float pixels = Camera::screen.y / FlyShootModel::self->cameraYArea;
    finger += Vector2{way.z, way.y} * pixels;
    // At the edge it lets go, and begins anew in the middle.
    const Vector2 middle = Camera::screen * 0.5f;
    const bool isOut = std::abs(finger.x - middle.x) > 500 || std::abs(finger.y - middle.y) > 300;
    if (isOut) finger = middle;
    Input::FeedFinger(0, finger, !isOut);
    Keys::Hold("K", Clock::frameCount % 50 < 2);
}

Vector3 Pilot::ChoosePlace(Vector3 own) const {
    const FlyShootModel& stage = *FlyShootModel::self;
    Vector3 best = own;
    float least = std::numeric_limits<float>::max();
    for (float y = 5; y < stage.cameraYArea; y += 4)
        for (const float z : {12.f, 24.f, 36.f}) {
            const Vector3 place{own.x, stage.cameraLimitY + y, stage.cameraLimitZ + z};
            const float cost = CostOf(place) + 0.01f * Distance(place, own);
            if (cost >= least) continue;
            least = cost;
            best = place;
        }
    return best;
}

float Pilot::CostOf(Vector3 place) const {
    float cost = 0, target = std::numeric_limits<float>::max();
    for (const Ref<Biont>& enemy : Data::self->curSkyEnemyBionts) {
        const Vector3 way = enemy->bodyCenterV3 - place;
        if (enemy->isDead || way.z < -5) continue;
        target = std::min(target, std::abs(way.y) + 0.1f * way.z);
        if (way.z < ahead && std::abs(way.y) < RoomFor(*enemy) && !enemy->Get<SkyBoss>())
            cost += Fear(way.z);
    }
    const bool isAfraid = !isBold && !FlyShootModel::IsRamming();
    if (!isAfraid) cost = 0;
    if (target < 100) cost += 0.02f * target;
    if (!isAfraid || !isHeeding) return cost;
    for (const Pool::Target& kind : Data::self->objectPool->targets)
        for (const Ref<Object>& thing : kind.spawnObjs) {
            if (!thing || !thing->IsActive()) continue;
            const Vector3 way = thing->Position() - place;
            if (IsRocket(*thing) && way.z > 0) cost += 0.012f * std::abs(way.y);
            const Ref<Bullet0> shot = thing->Get<Bullet0>();
            const bool isShot = shot && shot->selfType == Bullet::SelfType::Enemy;
            if (isShot && way.z > -4 && way.z < ahead && std::abs(way.y) < 7) cost += Fear(way.z);
            if (kind.Obj->name == "FallMark" && std::abs(way.z) < 10) cost += 2;
        }
    return cost;
}
