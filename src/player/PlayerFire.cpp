#include "player/PlayerFire.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"

BIND_ENUM(PlayerFire::TiltType, Normal, Special)
BIND_RECORD(PlayerFire::BulletType) {
    FIELDS(BulletObj, Point, creatMutiple, isCanTitle, titleAngle, titleType);
}
BIND(PlayerFire, Component) {
    FIELDS(isMoreBulletCreat, Bullets);
    FIELDS(FirePoint, FireEffect);
    FIELDS(bulletCreatRadius, bulletCreatTitleHeigh);
    FIELDS(delayTm, CurFireCD);
    FIELDS(IsSecondShootType, SecondShootNum);
    FIELDS(SecondShootIntervalTm, AttackAudioClip);
    FIELDS(beChangeRotate, minChangeAngle);
    FIELDS(maxChangeAngle, changeAngleSpeed, maxAngleX);
}

void PlayerFire::OnShow() {
    curChangeAngle = 0;
    beAngleAdd = false;
    CurSecondIntervalTm = 0;
    CurSecondShootNum = 0;
    tempFireCd = delayTm;
}

void PlayerFire::OnHide() {
    if (FireEffect) FireEffect->Hide();
}

void PlayerFire::OnFrame() {
    if (Bullets.IsEmpty()) return;
    if (IsSecondShootType) TimeBurst();
    tempFireCd -= Clock::deltaTime;
    UpdateChangelAngle();
    if (tempFireCd <= 0 && CurSecondIntervalTm <= 0) Fire();
}

void PlayerFire::TimeBurst() {
    if (CurSecondShootNum >= SecondShootNum) {
        CurSecondIntervalTm = SecondShootIntervalTm;
        CurSecondShootNum = 0;
    }
    if (CurSecondIntervalTm > 0) CurSecondIntervalTm -= Clock::deltaTime;
}

void PlayerFire::Fire() {
    if (IsHeard()) SoundEffectMgr::self->SetPlayEffectAC(AttackAudioClip);
    tempFireCd = CurFireCD;
    if (isMoreBulletCreat)
        for (int i = 0; i < Bullets.Count(); ++i) creatBullet(i, *Bullets[i].Point);
    else
        creatBullet(getBulletType(), *FirePoint);
    ++CurSecondShootNum;
}

void PlayerFire::UpdateChangelAngle() {
    if (!beChangeRotate) return;
    curChangeAngle += changeAngleSpeed * Clock::deltaTime * (beAngleAdd ? 1.f : -1.f);
    if (beAngleAdd ? curChangeAngle <= maxChangeAngle : curChangeAngle >= minChangeAngle) return;
    curChangeAngle = beAngleAdd ? maxChangeAngle : minChangeAngle;
    beAngleAdd = !beAngleAdd;
}

int PlayerFire::getBulletType() const {
    float drawn = Random::game.Fraction();
    for (int i = 0; i < Bullets.Count(); ++i) {
        if (drawn <= Bullets[i].creatMutiple) return i;
        drawn -= Bullets[i].creatMutiple;
    }
    return 0;
}

void PlayerFire::creatBullet(int num, const Object& oriPos) {
    const BulletType& kind = Bullets[num];
    const Vector3 muzzle = oriPos.Position();
    const float inner = bulletCreatRadius - bulletCreatTitleHeigh;
    const float reach = kind.isCanTitle ? bulletCreatRadius : inner;
    const Vector3 place = muzzle + Vector3{Random::game.Between(-reach, reach),
                                           Random::game.Between(-reach, reach), 0};
    Vector3 angles = oriPos.EulerAngles();
    if (kind.isCanTitle && std::abs(place.y - muzzle.y) >= inner)
        angles.x += place.y > muzzle.y ? kind.titleAngle : -kind.titleAngle;
    angles.x += curChangeAngle;
    // Angles from 180 on point upwards and are left alone.
    if (IsAngleLimited() && angles.x < 180) angles.x = std::min(angles.x, maxAngleX);
    OnFired(*Data::self->objectPool->SetSpawn(kind.BulletObj, place, Quaternion::Euler(angles)));
    if (FireEffect) FireEffect->Show();
}
