/*
 * Takes HP from those in the zone and credits it to parentBiont. A first touch drains at once; a
 * lasting one drains only while beAbsorb is set, which OnLateFrame does once per
 * absorbIntervalTime and Drain undoes.
 */
#include "combat/AbsorbHp.h"

#include "core/Data.h"
#include "engine/Clock.h"
#include "player/Player.h"
#include "ui/float/UIDebuff.h"

BIND(AbsorbHp, Component) {
    FIELDS(parentBiont, bePlayer, absorbIntervalTime, absorbHp, absorbHpWithLv, absorbHpHurtType);
}

void AbsorbHp::OnShow() {
    const Data& data = *Data::self;
    const int level = !bePlayer        ? data.GetChapterLv()
                      : data.CurPlayer ? data.CurPlayer->curLevel
                                       : 0;
    // An absorbHp of 10 with 2 per level makes 20 at level 5.
    absorbHPData = absorbHp + absorbHpWithLv * level;
    beAbsorb = true;
    curDelayTM = 0;
}

void AbsorbHp::OnLateFrame() {
    curDelayTM += Clock::deltaTime;
    // The chance lasts until the next late frame; if nobody was drained by then, a new interval
    // has to pass.
    beAbsorb = curDelayTM >= absorbIntervalTime;
    if (beAbsorb) curDelayTM = 0;
}

void AbsorbHp::OnTriggerStay(Object& other) {
    const Data& data = *Data::self;
    if (beAbsorb && other.layer == (bePlayer ? data.enemyLayer : data.playerLayer)) Drain(other);
}

void AbsorbHp::Drain(Object& other) {
    beAbsorb = false;
    const Data& data = *Data::self;
    // It must not bite the squad that stands around its own hero.
    const bool isFriend =
        bePlayer && (other.layer == data.playerLayer || other.layer == data.RabbitLayer);
    const Ref<Biont> biont = isFriend ? nullptr : other.Get<Biont>();
    if (biont)
        biont->SetReceiveAttack(absorbHPData, Vector3::zero, false, absorbHpHurtType, 0, false);
    // Without an owner the target is still hurt, but nobody is healed.
    if (!parentBiont) return;
    // An owner with 95 of 100 HP who drains 20 ends at 100.
    parentBiont->curHp = std::min(parentBiont->curHp + absorbHPData, parentBiont->maxHp);
    UIDebuff::SetUIDebuff(parentBiont->object, UIDebuff::DebuffType::吸血, absorbHPData, {0, 10, 0},
                          0);
}
