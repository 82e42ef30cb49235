/*
 * Fires bullets on top of BurstGun, either one from FirePoint or one from each entry of Bullets,
 * and can sweep their angle between two limits. OnFrame moves the sweep before BurstGun's own
 * frame, so a shot fired there has the new angle.
 */
#include "player/PlayerFire.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"

BIND(PlayerFire, BurstGun) {
    FIELDS(isMoreBulletCreat, FirePoint, FireEffect);
    FIELDS(beChangeRotate, minChangeAngle, maxChangeAngle, changeAngleSpeed, maxAngleX);
}

void PlayerFire::OnShow() {
    BurstGun::OnShow();
    // Each show starts the sweep at 0, towards minChangeAngle.
    curChangeAngle = 0;
    beAngleAdd = false;
}

void PlayerFire::OnHide() {
    if (FireEffect) FireEffect->Hide();
}

void PlayerFire::OnFrame() {
    UpdateChangelAngle();
    BurstGun::OnFrame();
}

void PlayerFire::Shoot() {
    if (isMoreBulletCreat)
        for (int i = 0; i < Bullets.Count(); ++i) creatBullet(i, *Bullets[i].Point);
    else
        creatBullet(getBulletType(), *FirePoint);
}

void PlayerFire::UpdateChangelAngle() {
    if (!beChangeRotate) return;
    curChangeAngle += changeAngleSpeed * Clock::deltaTime * (beAngleAdd ? 1.f : -1.f);
    if (beAngleAdd ? curChangeAngle <= maxChangeAngle : curChangeAngle >= minChangeAngle) return;
    // Put back onto the limit before it turns: with -10 as minimum, a step to -10.2 becomes -10
    // and the sweep goes up from there.
    curChangeAngle = beAngleAdd ? maxChangeAngle : minChangeAngle;
    beAngleAdd = !beAngleAdd;
}

void PlayerFire::creatBullet(int num, const Object& oriPos) {
    const BulletType& kind = Bullets[num];
    const Start start = Scatter(kind, oriPos.Position());
    Vector3 angles = oriPos.EulerAngles();
    angles.x += start.lean + curChangeAngle;
    // Angles from 180 on point upwards and are left alone.
    if (IsAngleLimited() && angles.x < 180) angles.x = std::min(angles.x, maxAngleX);
    OnFired(
        *Data::self->objectPool->SetSpawn(kind.BulletObj, start.place, Quaternion::Euler(angles)));
    if (FireEffect) FireEffect->Show();
}
