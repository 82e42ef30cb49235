/*
 * Times the shots of a weapon and leaves the firing itself to Shoot in the subclasses. Two clocks
 * must both have run out before a shot: tempFireCd between shots and CurSecondIntervalTm between
 * bursts. getBulletType and Scatter help a subclass choose the kind of shot and its starting
 * place.
 */
#include "combat/BurstGun.h"

#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/Random.h"

BIND_ENUM(BurstGun::TiltType, Normal, Special)
BIND_RECORD(BurstGun::BulletType) {
    FIELDS(BulletObj, Point, creatMutiple, isCanTitle, titleAngle, titleType);
}
BIND(BurstGun, Component) {
    FIELDS(Bullets, bulletCreatRadius, bulletCreatTitleHeigh, delayTm, CurFireCD);
    FIELDS(IsSecondShootType, SecondShootNum, SecondShootIntervalTm, AttackAudioClip);
}

void BurstGun::OnShow() {
    CurSecondIntervalTm = 0;
    CurSecondShootNum = 0;
    tempFireCd = delayTm;
}

void BurstGun::OnFrame() {
    // With no kinds the clocks stand still too, and Shoot is not called.
    if (Bullets.IsEmpty()) return;
    if (IsSecondShootType) TimeBurst();
    tempFireCd -= Clock::deltaTime;
    if (tempFireCd > 0 || CurSecondIntervalTm > 0) return;
    if (IsHeard()) SoundEffectMgr::self->SetPlayEffectAC(AttackAudioClip);
    // Set afresh, not carried over, so a long frame still gives one shot at most.
    tempFireCd = CurFireCD;
    Shoot();
    ++CurSecondShootNum;
}

void BurstGun::TimeBurst() {
    // With SecondShootNum 3 and SecondShootIntervalTm 1, the frame after the third shot starts a
    // pause of 1 s and already takes its own time off it.
    if (CurSecondShootNum >= SecondShootNum) {
        CurSecondIntervalTm = SecondShootIntervalTm;
        CurSecondShootNum = 0;
    }
    if (CurSecondIntervalTm > 0) CurSecondIntervalTm -= Clock::deltaTime;
}

// Walks down the weights. With 0.5 and 0.3, a draw of 0.7 leaves 0.2 after the first and picks
// index 1; a draw of 0.9 passes both and falls back to 0.
int BurstGun::getBulletType() const {
    float drawn = Random::game.Fraction();
    for (int i = 0; i < Bullets.Count(); ++i) {
        if (drawn <= Bullets[i].creatMutiple) return i;
        drawn -= Bullets[i].creatMutiple;
    }
    return 0;
}

BurstGun::Start BurstGun::Scatter(const BulletType& kind, Vector3 muzzle) const {
    const float inner = bulletCreatRadius - bulletCreatTitleHeigh;
    const float reach = kind.isCanTitle ? bulletCreatRadius : inner;
    const Vector3 place = muzzle + Vector3{Random::game.Between(-reach, reach),
                                           Random::game.Between(-reach, reach), 0};
    // With radius 1 and bulletCreatTitleHeigh 0.3 the inner band is 0.7: a shot 0.8 above the
    // muzzle gets titleAngle, one 0.8 below its negative, one at 0.5 no lean.
    if (!kind.isCanTitle || std::abs(place.y - muzzle.y) < inner) return {place};
    return {place, place.y > muzzle.y ? kind.titleAngle : -kind.titleAngle};
}
