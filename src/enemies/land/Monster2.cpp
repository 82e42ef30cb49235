/*
 * Runs an enemy whose end is an explosion, reached in two ways. Attacking, it plays the Explode
 * clip and bursts at its end; beaten, its Dead state counts down through the digits, and the step
 * after the last one bursts. Both meet in BomSelf, which hides the object and hurts the hero if he
 * is near. Touching a player hurts him directly and sends it into the dying path.
 */
#include "enemies/land/Monster2.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "player/Player.h"

BIND(Monster2, Enemy) {
    FIELDS(counts, bomeffect, bomdistance, daojishiAC, bomAC, dyingaudio, deadPreEffect);
}
BIND(IdleExplodeMouse, EnemyIdleNormal) {}
BIND(ExplodeExplodeMouse, EnemyState) {}
BIND(DeadExplodeMouse, EnemyState) {
    FIELD(countCD);
}

namespace {
// An index into counts: the calls pass 2, 1, 0, and then -1, which bursts.
constexpr int firstDigit = 2;
}  // namespace

Sequence Monster2::StartDead() {
    co_await ShowDeadEffects();
    if (curStateType == StateEnum::BubbleControl) object.Hide();
}

void Monster2::SetCountAngle() {
    const float yaw = IsFaceRight() ? -90.f : 90.f;
    for (const Ref<Object>& digit : counts) digit->SetLocalEulerAngles({0, yaw, 0});
}

void Monster2::SetCount(int index) {
    for (const Ref<Object>& digit : counts) digit->Hide();
    // Without a digit to wait for it would lie there for ever, and its room would never end.
    if (index < 0 || index >= counts.Count()) {
        BomSelf();
        return;
    }
    counts[index]->Show();
    SoundEffectMgr& sounds = *SoundEffectMgr::self;
    // The first digit starts the ticking and later ones let it run on. A loop that is already
    // playing is left alone.
    if (!sounds.IsLoopPlaying()) sounds.SetPlayloopAC(daojishiAC);
}

void Monster2::BomSelf() {
    BeInvincible = false;
    isDead = true;
    const Vector3 place = object.Position();
    if (bomeffect) Data::self->objectPool->SetSpawn(bomeffect, place);
    SoundEffectMgr::self->SetPlayEffectAC(bomAC);
    object.Hide();
    const Ref<Player> hero = Data::self->CurPlayer;
    // Only the distance along z counts, so a hero at another height is still hit.
    if (hero && !hero->isDead && std::abs(hero->object.Position().z - place.z) <= bomdistance)
        HurtWithBomb(*hero);
}

void Monster2::HurtWithBomb(Biont& victim) {
    victim.SetReceiveAttack(GetDamage(), Vector3::zero, false, attributeDataConf.attackType,
                            attributeDataConf.attackDizzyTime, false);
}

// However it leaves, nothing ticks on.
void Monster2::SubDisable() {
    SetActive(deadPreEffect, false);
    SoundEffectMgr& sounds = *SoundEffectMgr::self;
    // The loop player is shared, so it is stopped only if it is playing this enemy's own clip.
    if (daojishiAC && sounds.LoopClip() == daojishiAC) sounds.SetLoopAudioStop();
}

void Monster2::OnTriggerEnter(Object& other) {
    if (other.layer != Data::self->playerLayer || isDead) return;
    const Ref<Biont> touched = other.Get<Biont>();
    if (!touched) return;
    HurtWithBomb(*touched);
    GoToDead();
}

void ExplodeExplodeMouse::OnEnter() {
    StateOf::OnEnter();
    Protect();
    SoundEffectMgr::self->SetPlayEffectAC(Own().dyingaudio);
    SetActive(Own().deadPreEffect, true);
}

void DeadExplodeMouse::OnEnter() {
    StateOf::OnEnter();
    index = firstDigit;
    isAlreadyDead = false;
    countTm = 0;
    Own().SetCountAngle();
}

void DeadExplodeMouse::OnClipEnd() {
    // This is called repeatedly while it lies there, so the flag keeps ShowDead to the first time.
    if (!std::exchange(isAlreadyDead, true)) {
        SetActive(Own().deadPreEffect, true);
        target->ShowDead();
    }
    // countTm starts at 0, so the first digit shows at once. With countCD 0.3 and a start at 10 s,
    // the next ones come at 10.3 and 10.6 and the burst at 10.9, each at the first call after that
    // time.
    if (Clock::time < countTm) return;
    countTm = Clock::time + countCD;
    Own().SetCount(index--);
}
