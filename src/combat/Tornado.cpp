/*
 * Hits enemies that touch the whirlwind: those that let themselves be held join a list that is hit
 * together at every attackCD, and the others are hit once on contact. Hiding it frees the held
 * ones. The motion classes start a tween when shown and stop it when hidden, with Play adding the
 * ease, clock and looping they share.
 */
#include "combat/Tornado.h"

#include "bosses/BossFly.h"
#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundSpecialEffectMgr.h"
#include "engine/Clock.h"
#include "player/Player.h"

BIND(Tornado, Component) {
    FIELDS(damageBase, damageAddWithLevel, attackCD, MiddleCenterTF, tornadoAC);
}
BIND(TornadoMotion, Component) {
    FIELDS(time, isUnscaled, ease);
}
BIND(TornadoMove, TornadoMotion) {
    FIELDS(disPositionV3, addLocalMoveV3, isLoop, _looptype);
}
BIND(TornadoRotate, TornadoMotion) {
    FIELDS(RotateV3, IsLoop, _looptype);
}

void Tornado::OnShow() {
    const Ref<Player> hero = Data::self->CurPlayer;
    damage = damageBase +
             (hero ? damageAddWithLevel * GameDataSave::GetLevel(RoleType::T_Car, hero->id) : 0);
    attractEnemies.Clear();
    attackTm = 0;
    SoundSpecialEffectMgr::instance->SetPlaySpecialEffectAC(tornadoAC, true, AudioClipScene::Game);
}

void Tornado::OnHide() {
    for (const Ref<Enemy>& enemy : attractEnemies) enemy->SetOverAdsorption();
    attractEnemies.Clear();
    SoundSpecialEffectMgr::instance->SetCloseSpecialEffectAC(tornadoAC);
}

void Tornado::Hit(Biont& biont) const {
    biont.SetReceiveAttack(damage, Vector3::zero, false, HurtType::NON, 0, true);
}

void Tornado::OnFrame() {
    if (attackTm > Clock::time) return;
    // One timer serves the whole list: with attackCD 1, an enemy caught 0.4 s after a hit waits
    // 0.6 s for its first.
    attackTm = Clock::time + attackCD;
    for (const Ref<Enemy>& enemy : attractEnemies) Hit(*enemy);
}

void Tornado::OnTriggerEnter(Object& other) {
    if (other.layer != Data::self->enemyLayer) return;
    if (const Ref<Enemy> enemy = other.Get<Enemy>()) {
        // A second contact with a held enemy must not list it twice, or it would take double
        // damage.
        if (attractEnemies.Contains(enemy.Get())) return;
        if (enemy->GetIsCanBeAdsorption(*this))
            attractEnemies.Add(enemy);
        else
            Hit(*enemy);
    } else if (const Ref<BossFly> boss = other.Get<BossFly>()) {
        if (const Ref<Biont> biont = other.Get<Biont>()) Hit(*biont);
    }
}

void TornadoMotion::OnHide() {
    Tween::StopAll(object);
}

void TornadoMotion::Play(Tween tween, bool loops, LoopType type) const {
    tween = tween.Ease(ease).RealTime(isUnscaled);
    if (loops) tween.Loop(-1, type);
}

void TornadoMove::OnShow() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    const auto fromHero = [&](Vector3 point) {
        return hero->object.Position() + hero->object.DirectionToWorld(point);
    };
    // Both points are worked out once, so the path doesn't follow the hero. The end is measured
    // from him, not from the start: with 2 and 10 ahead of a hero at z 100 who faces along z, it
    // goes from 102 to 110.
    object.SetPosition(fromHero(disPositionV3));
    Play(Tween::MoveTo(object, fromHero(addLocalMoveV3), time), isLoop, _looptype);
}

void TornadoRotate::OnShow() {
    Play(Tween::LocalTurnTo(object, InitV3 + RotateV3, time, Turning::Full), IsLoop, _looptype);
}

void TornadoRotate::OnHide() {
    TornadoMotion::OnHide();
    // The tween is stopped first, then the angle is put back. Otherwise the next showing would
    // start at the angle where this one ended, though its goal is the same.
    object.SetLocalEulerAngles(InitV3);
}
