/*
 * Three small parts that act as their object is shown, stepped or hidden: one puts the sky and the
 * HP bars away while a boss is filmed, one fires a timed row of shots at random angles, and one
 * picks which of two attacks to show.
 */
#include "bosses/BossScenes.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "engine/World.h"
#include "player/FollowC.h"

BIND(BossCamera, Component) {}
BIND_RECORD(BossGroundAttack::AttackArea) {
    FIELDS(BulletObj, minAttackAngle, maxAttackAngle, nextAttackTm);
}
BIND(BossGroundAttack, Component) {
    FIELDS(GroundAttacks, AttackPoint, AttackPreTm);
}
BIND(BossSetSkyOrGroundAttack, Component) {
    FIELD(SkyOrGroundAttack);
}

void BossCamera::OnShow() {
    Data::self->isNonShowHpTF = true;
    normalQuad.Clear();
    for (const Ref<Object>& sky : World::FindAllWithTag("Sky")) {
        // Remembered so that OnHide brings back just the skies found here.
        normalQuad.Add(sky);
        sky->Hide();
    }
}

void BossCamera::OnHide() {
    Data::self->isNonShowHpTF = false;
    for (const Ref<Object>& sky : normalQuad) SetActive(sky, true);
    normalQuad.Clear();
}

void BossGroundAttack::OnShow() {
    curAttackI = 0;
    attackInterValTm = AttackPreTm;
}

void BossGroundAttack::OnFrame() {
    if (attackInterValTm > 0) {
        attackInterValTm -= Clock::deltaTime;
        return;
    }
    // One volley for each show: after the last shot it rests until it is shown again.
    if (curAttackI >= GroundAttacks.Count()) return;
    const AttackArea& shot = GroundAttacks[curAttackI++];
    const float angle = Random::game.Between(shot.minAttackAngle, shot.maxAttackAngle);
    // A muzzle pitched at 5 degrees with a range of 10 to 20 fires at 15 to 25.
    const Vector3 angles = AttackPoint->EulerAngles() + Vector3{angle, 0, 0};
    Data::self->objectPool->SetSpawn(shot.BulletObj, AttackPoint->Position(),
                                     Quaternion::Euler(angles));
    attackInterValTm = shot.nextAttackTm;
}

void BossSetSkyOrGroundAttack::OnShow() {
    const bool isPetThere = FollowC::self && !FollowC::self->isDead;
    SkyOrGroundAttack[isPetThere ? 0 : 1]->Show();
}

void BossSetSkyOrGroundAttack::OnHide() {
    // Hides both, since the pet may have died or come since the choice was made.
    for (const Ref<Object>& attack : SkyOrGroundAttack) attack->Hide();
}
