/*
 * Lowers an enemy from above the hero at a fixed speed, then hands it over to gravity for the
 * landing. Born and FlyDown both sink it with the same helper, and FlyDown watches its height over
 * the hero to choose the moment for Land. Protection lasts until the landing clip ends.
 */
#include "enemies/land/Monster1_jiangluosan.h"

#include "core/Data.h"
#include "engine/Clock.h"
#include "engine/physics/Body.h"
#include "player/Player.h"

BIND(Monster1_jiangluosan, Enemy) {
    FIELDS(jiangluosan, movedownSpeed, bornHeight, fallDownEffect);
}
BIND(BornJiangLuoSan, EnemyState) {}
BIND(FlyDownJiangLuoSan, EnemyState) {
    FIELD(jumpheigh);
}
BIND(LandJiangLuoSan, EnemyState) {}

namespace {
void Sink(const Monster1_jiangluosan& enemy) {
    enemy.object.MoveOwn({0, -enemy.movedownSpeed * Clock::deltaTime, 0});
}
}  // namespace

void Monster1_jiangluosan::SetComeState() {
    // With the hero at y = 1 and bornHeight 6, one placed at 3 is lifted to 7, while one placed at
    // 9 stays there.
    if (const Ref<Player> hero = Data::self->CurPlayer)
        object.SetY(std::max(object.Position().y, hero->object.Position().y + bornHeight));
    ComeInWith("Born", StateEnum::Born);
    BeInvincible = true;  // from now on, or a hit in this very frame would leave it up there
}

void BornJiangLuoSan::OnEnter() {
    EnemyState::OnEnter();
    target->object.SetRotation(Quaternion::LookRotation({1, 0, 0}));
    Protect();
    // Sink alone sets the pace of the descent; gravity would add to it.
    target->myRigidbody->useGravity = false;
    SetActive(Own().jiangluosan, true);
    SetActive(Own().fallDownEffect, true);
    SetActive(target->shadowTF, false);
}

void BornJiangLuoSan::OnStep() {
    Sink(Own());
}

void FlyDownJiangLuoSan::OnStep() {
    Sink(Own());
    const Ref<Player> hero = Data::self->CurPlayer;
    // Without a hero there is no height to compare with, so it keeps sinking in this state.
    if (!hero || target->object.Position().y - hero->object.Position().y > jumpheigh) return;
    target->myRigidbody->useGravity = true;
    target->SetState(Land);
}

void LandJiangLuoSan::OnEnter() {
    EnemyState::OnEnter();
    SetActive(Own().jiangluosan, false);
    SetActive(Own().fallDownEffect, false);
    SetActive(target->shadowTF, true);
}

void LandJiangLuoSan::OnClipEnd() {
    target->SetState(Idle);
    target->BeInvincible = false;
    // Its facing was fixed along x at birth, so it has to turn before IsFaceRight can decide about
    // the mirroring.
    target->FaceTarget();
    if (!target->IsFaceRight()) target->MirrorModel();
}
