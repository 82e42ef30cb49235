/*
 * Shoot asks for a bullet type at each muzzle in FirePoint, and creatBullet takes the bullet from
 * the object pool, at the place and lean that Scatter works out.
 */
#include "world/FlyShoot.h"

#include "core/Data.h"
#include "core/Pool.h"

BIND(FlyShoot, BurstGun) {
    FIELD(FirePoint);
}

void FlyShoot::Shoot() {
    for (const Ref<Object>& point : FirePoint) creatBullet(Bullets[getBulletType()], *point);
}

void FlyShoot::creatBullet(const BulletType& kind, const Object& firePoint) const {
    const Start start = Scatter(kind, firePoint.Position());
    Data::self->objectPool->SetSpawn(kind.BulletObj, start.place,
                                     Quaternion::Euler({start.lean, 0, 0}));
}
