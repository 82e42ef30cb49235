/*
 * Burns the enemies on the hero's looking side in pulses while its object is shown. OnShow clears
 * the timers, OnFrame starts a pulse, counts down to the next and keeps the sound going, and
 * OnHide silences it. The object hides itself once its fighter's animator has left the Attack
 * clip.
 */
#include "combat/FireBullet.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/physics/Physics.h"
#include "engine/sound/AudioClip.h"
#include "player/Player.h"

BIND(FireBullet, Component) {
    FIELDS(AttackDistance, CurHurtType, debuffTm, FireCd, AttackAudio);
}

void FireBullet::OnCreate() {
    MyBiont = GetInParents<Biont>();
}

void FireBullet::OnShow() {
    isReceiveFireAttack = false;
    CurReceiveFireAttackTm = tempAudioLength = 0;
}

void FireBullet::OnHide() {
    SoundEffectMgr::self->SetStopSpeakAC();
}

bool FireBullet::IsFront(Vector3 point) {
    const Player& hero = *Data::self->CurPlayer;
    return hero.IsLookRight() ? point.z >= hero.bodyCenterV3.z : point.z <= hero.bodyCenterV3.z;
}

void FireBullet::OnFrame() {
    if (!isReceiveFireAttack) {
        isReceiveFireAttack = true;
        CurReceiveFireAttackTm = FireCd;
        Burn();
    }
    // The timer has to pass 0 before a further frame clears the flag, and the next one burns. With
    // FireCd at 0.1 and frames of 0.04 s, burns come four frames apart, every 0.16 s.
    if (CurReceiveFireAttackTm > 0)
        CurReceiveFireAttackTm -= Clock::deltaTime;
    else
        isReceiveFireAttack = false;
    if (AttackAudio) PlayAudio();
    if (!MyBiont->curAnimatorStateInfo.IsName("Attack")) object.Hide();
}

void FireBullet::Burn() const {
    const Data& data = *Data::self;
    Player& hero = *data.CurPlayer;
    const Data::PlayerProperty& row = data.PlayerPropertys[hero.DriverI()];
    // Rolled once for each pulse, so all enemies caught in it are dealt the same number.
    const int attack = row.RollDamage(static_cast<float>(hero.curAttackVal));
    for (const Ref<Object>& near :
         Physics::InSphere(hero.bodyCenterV3, AttackDistance, data.enemyLayerMask)) {
        // One that burns may have taken others along.
        const Ref<Biont> biont = near ? near->Get<Biont>() : nullptr;
        if (!biont || biont->BeInvincible || !IsFront(biont->getbodyCenterV3())) continue;
        biont->SetReceiveAttack(attack, Vector3::zero, attack > hero.curAttackVal, CurHurtType,
                                debuffTm, false);
        hero.SetAddAnger();
    }
}

void FireBullet::PlayAudio() {
    if (tempAudioLength > 0) {
        tempAudioLength -= Clock::deltaTime;
        return;
    }
    // Counts the clip's length down and then starts it again, which makes it loop.
    tempAudioLength = AttackAudio->length;
    SoundEffectMgr::self->SetPlaySpeakAC(AttackAudio);
}
