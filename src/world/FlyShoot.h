// The gun of the craft in the plane stage: a volley from all its muzzles at once.
#pragma once

#include "combat/BurstGun.h"

class FlyShoot : public BurstGun {
  public:
    void creatBullet(const BulletType& kind, const Object& firePoint) const;

    List<Ref<Object>> FirePoint;

  protected:
    void Shoot() override;
};
