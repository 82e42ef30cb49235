/*
 * Gives a LandBoss step sounds, its own death and a barrier on the road. WalkingBossComes asks for
 * a step in every frame of the walk, and SubUpdate counts the running step down, so the sounds
 * follow one another. Once the walk has changed the boss's state, the scene's barrier is put
 * before it.
 */
#include "bosses/WalkingBoss.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "player/Player.h"

BIND(WalkingBoss, LandBoss) {
    FIELD(WalkAudioClip);
}
BIND(WalkingBossComes, BossWalkToFight) {}
BIND(BossBarrier, RoadBlock) {}

namespace {
constexpr float timeOfStep = 0.8f;
constexpr float gapToBarrier = 10;
}  // namespace

void WalkingBoss::SubOnEnable() {
    // A step cut short by an earlier hide would otherwise delay the first new one.
    isPlaying = false;
    LandBoss::SubOnEnable();
    CountAsFighting();
}

void WalkingBoss::SubUpdate() {
    checkMoveAudio();
}

void WalkingBoss::setDead() {
    if (isDead) return;
    isDead = true;
    SetState(StateEnum::Dead);
}

void WalkingBoss::playMoveAudio() {
    if (isPlaying) return;
    SoundEffectMgr::self->SetPlaySpeakAC(WalkAudioClip);
    moveAudioLength = timeOfStep;
    isPlaying = true;
}

void WalkingBoss::checkMoveAudio() {
    if (!isPlaying) return;
    // The flag falls one frame after the 0.8 seconds have run out.
    if (moveAudioLength <= 0)
        isPlaying = false;
    else
        moveAudioLength -= Clock::deltaTime;
}

void WalkingBoss::CloseRoadBeforeIt() {
    // A scene without this object only gets a log entry, and the fight goes on with an open road.
    const Ref<Object> zudang = World::Find("zudang");
    if (const Ref<BossBarrier> barrier = zudang ? zudang->Get<BossBarrier>() : nullptr)
        barrier->PlaceBefore(*this);
    else
        Log::Passing("有该boss的关卡，记得放一个zudang碰撞体");
}

void WalkingBossComes::OnStep() {
    WalkingBoss& boss = Own();
    boss.playMoveAudio();
    BossWalkToFight::OnStep();
    // The base step ends the walk by changing the state; as long as it is unchanged, the boss is
    // still on its way.
    if (boss.curStateType == state) return;
    boss.CloseRoadBeforeIt();
    OnArrived();
}

void BossBarrier::PlaceBefore(const WalkingBoss& newBoss) {
    boss = newBoss.object;
    // A boss at z 50 puts the barrier at z 40.
    object.SetPosition(newBoss.object.Position() - Vector3{0, 0, gapToBarrier});
}

bool BossBarrier::IsClosed() const {
    return static_cast<bool>(boss);
}
