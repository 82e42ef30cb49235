// Steers the craft of the plane stage with a real finger. A bold pilot only looks for targets, a
// careful one also leaves the way of what comes.
#pragma once

#include "LevelRun.h"
#include "bosses/SkyBoss.h"
#include "combat/Bullet0.h"
#include "core/Pool.h"
#include "engine/picture/Camera.h"
#include "player/FollowC.h"
#include "world/FlyShootModel.h"

class Pilot {
  public:
    static constexpr float reaction = 0.2f;  // between two looks

    explicit Pilot(bool isCareful) : isCareful(isCareful) {}

    void Steer() {
        const Vector3 own = FollowC::self->object.Position();
        if (Clock::time >= looksAt) {
            looksAt = Clock::time + reaction;
            wanted = ChoosePlace(own);
        }
        const Vector3 way = MoveTowards(Vector3::zero, wanted - own, fastest * Clock::step);
        const float pixels = Camera::screen.y / FlyShootModel::self->cameraYArea;
        finger += Vector2{way.z, way.y} * pixels;
        // At the edge it lets go, and begins anew in the middle.
        const Vector2 middle = Camera::screen * 0.5f;
        const bool isOut =
            std::abs(finger.x - middle.x) > 500 || std::abs(finger.y - middle.y) > 300;
        if (isOut) finger = middle;
        Input::FeedFinger(0, finger, !isOut);
        LevelRun::Hold("K", Clock::frameCount % 50 < 2);
    }

  private:
    static constexpr float fastest = 60;  // that a finger drags, in units of the stage a second
    static constexpr float ahead = 45;    // so far off something counts as coming

    Vector3 ChoosePlace(Vector3 own) const {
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
    float CostOf(Vector3 place) const {
        float cost = 0, target = std::numeric_limits<float>::max();
        for (const Ref<Biont>& enemy : Data::self->curSkyEnemyBionts) {
            const Vector3 way = enemy->bodyCenterV3 - place;
            if (enemy->isDead || way.z < -5) continue;
            target = std::min(target, std::abs(way.y) + 0.1f * way.z);
            if (way.z < ahead && std::abs(way.y) < RoomFor(*enemy) && !enemy->Get<SkyBoss>())
                cost += Fear(way.z);
        }
        if (!isCareful) cost = 0;
        if (target < 100) cost += 0.02f * target;
        if (!isCareful) return cost;
        for (const Pool::Target& kind : Data::self->objectPool->targets)
            for (const Ref<Object>& thing : kind.spawnObjs) {
                if (!thing || !thing->IsActive()) continue;
                const Vector3 way = thing->Position() - place;
                const Ref<Bullet0> shot = thing->Get<Bullet0>();
                const bool isShot = shot && shot->selfType == Bullet::SelfType::Enemy;
                if (isShot && way.z > -4 && way.z < ahead && std::abs(way.y) < 7)
                    cost += Fear(way.z);
                if (kind.Obj->name == "FallMark" && std::abs(way.z) < 10) cost += 2;
            }
        return cost;
    }
    // An airship is a good deal bigger than a glider.
    static float RoomFor(Biont& enemy) { return 7 + enemy.GetCapsuleCollider()->radius; }
    static float Fear(float way) { return 1.5f - way / ahead; }

    const bool isCareful;
    double looksAt = 0;
    Vector3 wanted;
    Vector2 finger = Camera::screen * 0.5f;
};
