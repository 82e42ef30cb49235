/*
 * Switches an effect on and off in turns and acts on what touches it while it is on. Enemies are
 * caught in a bubble and the hero is hurt. isLoopAttack decides whether entering or staying inside
 * counts, so one touch isn't handled by both.
 */
#include "world/BubbleOrgan.h"

#include "combat/Enemy.h"
#include "core/Data.h"
#include "engine/Clock.h"
#include "player/Player.h"

BIND(BubbleOrgan, Component) {
    FIELDS(effect, showTm, hideTm, attackToPlayer, isLoopAttack, attackCD, isShow);
}

void BubbleOrgan::OnShow() {
    isShow = true;
    ctlTm = Clock::time + showTm;
    attackTm = 0;
    SetActive(effect, true);
}

void BubbleOrgan::OnFrame() {
    if (ctlTm > Clock::time) return;
    isShow = !isShow;
    SetActive(effect, isShow);
    // With showTm 3 and hideTm 2 it is on for three seconds, off until the fifth, then on again.
    ctlTm = Clock::time + (isShow ? showTm : hideTm);
}

void BubbleOrgan::Touch(Object& other) {
    const Data& data = *Data::self;
    if (other.layer == data.enemyLayer) {
        if (const Ref<Enemy> enemy = other.Get<Enemy>()) enemy->CreateBubble();
        return;
    }
    const Ref<Player> hero = other.layer == data.playerLayer ? other.Get<Player>() : nullptr;
    // The wait between hits applies to the hero in loop mode alone; enemies have returned above.
    if (!hero || (isLoopAttack && attackTm > Clock::time)) return;
    attackTm = Clock::time + attackCD;
    hero->SetReceiveAttack(attackToPlayer, Vector3::zero, false, HurtType::HardHurt, 0, false);
}

void BubbleOrgan::OnTriggerEnter(Object& other) {
    if (isShow && !isLoopAttack) Touch(other);
}

void BubbleOrgan::OnTriggerStay(Object& other) {
    if (isShow && isLoopAttack) Touch(other);
}
