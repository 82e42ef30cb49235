// The pet's missile, its control skill, how it makes room for the hero's skill, and its magnet.
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "player/FollowC.h"
#include "player/FollowCSkill.h"
#include "player/Player.h"
#include "world/CameraMgr.h"
#include "world/IAttract.h"

namespace {
constexpr float checkCD = 0.1f;       // between two pulls of the magnet
constexpr float fromEdgeOfView = 10;  // where a control skill comes in
constexpr float outOfPicture = 1000;  // how high it waits during the hero's skill
}  // namespace

void FollowC::MissileSkill() {
    // A full count is kept while there is no target, so the missile goes at the first call that
    // finds one.
    if (attackTimes < ShootNumToMissile || !HasTarget() || !followCskill) return;
    attackTimes = 0;
    followCskill->object.Show();
}

void FollowC::playtalkAudio() {
    SoundEffectMgr::self->SetPlaySpeakAC(skillTalkAudio);
    SoundEffectMgr::self->SetPlayEffectAC(skillAudioClip);
}

void FollowC::DoControlSkill() {
    if (isDead || bePlayerInSkill) return;
    playtalkAudio();
    SetState(StateEnum::Stand);
    // The earlier hold has to stop first, or its EndControlSkill would cut the new one short.
    controlSkill.Stop();
    controlSkill = Run(HoldForControlSkill());
    if (!player || !CameraMgr::self) return;
    const CameraMgr::Corners view = CameraMgr::self->getCornersPos();
    const Vector3 upperLeft = view[0], upperRight = view[1], lowerRight = view[3];
    // The edge is measured along z, at half the picture's height. With a view from z 0 to 30 the
    // skill starts at 10 when the hero looks right, and at 20, turned round, when he looks left.
    Vector3 edge{upperLeft.x, (upperLeft.y + lowerRight.y) / 2, upperLeft.z + fromEdgeOfView};
    Vector3 place = player->object.Position();
    Quaternion turn;
    if (!player->IsLookRight()) {
        edge.z = upperRight.z - fromEdgeOfView;
        turn = Quaternion::Euler({0, 180, 0});
    }
    if (skillPlace == SkillPlace::AtEdge) place = edge;
    // Only z is replaced here; depth and height stay those of the hero.
    if (skillPlace == SkillPlace::InMiddle) place.z = (upperLeft.z + lowerRight.z) / 2;
    if (skillEffect) Data::self->objectPool->SetSpawn(skillEffect, place, turn);
}

Sequence FollowC::HoldForControlSkill() {
    isInControlSkill = isStandBy = Data::self->IsPlayerInSkill = true;
    co_await Seconds(ContrlSkillCanMoveTime);
    EndControlSkill();
}

void FollowC::EndControlSkill() {
    // Without a control skill under way, the stand-by and the hero's flag stay as they are.
    if (!isInControlSkill) return;
    isInControlSkill = isStandBy = false;
    // The hero may have begun a skill of his own.
    const Ref<Player> hero = Data::self->CurPlayer;
    using enum Player::StateEnum;
    Data::self->IsPlayerInSkill =
        hero && (hero->curStateType == Skill || hero->curStateType == SkillPre);
}

void FollowC::SetPlayerInSkill(bool isInSkill) {
    // The height is shifted, not set, so a repeated call would shift it twice. In order, y goes
    // from 3 to 1003 and back to 3.
    if (bePlayerInSkill == isInSkill) return;
    bePlayerInSkill = isInSkill;
    object.SetY(object.Position().y + (isInSkill ? outOfPicture : -outOfPicture));
    if (!isInSkill) return;
    existShootBiont = nullptr;
    SetState(StateEnum::Stand);
}

void FollowC::SetAttract(float seconds) {
    isAttract = true;
    // Zero lets the first pull happen at the next update.
    checkTm = 0;
    // Times add up: 5 seconds given with 2 left make 7.
    attractTm += seconds;
}

void FollowC::UpdateAttract() {
    if (!isAttract) return;
    attractTm -= Clock::deltaTime;
    if (attractTm <= 0) {
        isAttract = false;
        // The last frame overshoots below zero, and that rest must not shorten the next magnet.
        attractTm = 0;
        return;
    }
    if (Clock::time < checkTm) return;
    checkTm = Clock::time + checkCD;
    for (const Ref<IAttract>& pickup : Data::self->attracts)
        if (Distance(pickup->GetPos(), object.Position()) <= attractR) pickup->SetBeAttract();
}
