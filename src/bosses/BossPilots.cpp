/*
 * Moves two figures through the scene of a robot's end, with clips, tweens and delays handing over
 * to each other. The driver climbs down, waits and runs, unless the other one's Strike reaches him
 * first; then he either flies off and becomes a star, or hops, slides and runs after all.
 * TakePlace must come before the rest in each life, as it finds boss and undoes what the last life
 * left.
 */
#include "bosses/BossPilots.h"

#include "bosses/BossRobot_Stage2.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "ui/hud/GetBossRobotDialog.h"

BIND(Villain, Component) {
    FIELD(myAnimator);
    CALL(SetPlay);
}
BIND(BossBrk, Villain) {
    FIELDS(getOutDownOffestPos, getOutDownOffestPosTime, changeStarOffestPos, changeStarTime);
    FIELDS(slideUpOffestPos, slideDownTime, startAniPos, starAniObj);
    FIELDS(slideDestroyAC, outAlwayAC, beStarAC, beDeadAniOver);
}
BIND(BossSelv, Villain) {
    FIELDS(downOffestPos, disBrokkan, moveToBrkTime, comeAC, moveBackAC, attackAudioClip);
    CALL(SetEnter);
    CALL(SetMove);
    CALL(Strike);
}
BIND(BrokkanGetOutOf, StateBehaviour) {}
BIND(BrokkanSlide, StateBehaviour) {}

namespace {
constexpr int wordsOfExit = 0, wordsOfAnger = 1, wordsOfFlight = 3;
constexpr float breathBeforeSlide = 1, timeOfHop = 0.5f, timeOfDrop = 0.5f;  // seconds
constexpr float timeOfStar = 1.5f, timeOfWayBack = 1;
constexpr float wayOut = 50;           // along the road, out of the picture
constexpr float momentOfSlide = 0.3f;  // of the clip
}  // namespace

void Villain::TakePlace() {
    // The parent is remembered only the first time, before SetBrokkanGetOutOf moves the driver
    // under the robot; later lives return to it.
    if (!boss) {
        thisParent = object.Parent();
        boss = GetInParents<BossRobot_Stage2>();
    }
    Tween::StopAll(object);
    object.SetParent(thisParent, false);
    object.SetLocalPosition(Vector3::zero);
    object.SetLocalRotation({});
    object.SetLocalScale(Vector3::one);
}

void Villain::SetPlay(const std::string& aniN) {
    myAnimator->Play(aniN);
}

void Villain::Say(int bubble) {
    GetBossRobotDialog::Say(bubble, object, boss->speicalCamera);
}

void BossBrk::TakePlace() {
    Villain::TakePlace();
    beDeadAniOver = false;
    // Both have to be shown: BecomeStar hides only the figure, End the whole object.
    object.Show();
    myAnimator->object.Show();
}

void BossBrk::SetBrokkanGetOutOf(bool _beAway) {
    beAway = _beAway;
    Say(wordsOfExit);
    object.SetParent(boss->object);
    SetPlay("GetOutOf");
    const Vector3 road = boss->object.Position() + getOutDownOffestPos;
    Tween::MoveTo(object, road, getOutDownOffestPosTime);
    Tween::LocalTurnTo(object, Vector3::zero, getOutDownOffestPosTime);
}

void BossBrk::SetSlideDown() {
    Log::Passing("SetSlideDown");
    // Kept in slide so that a blow within this second can still call the run off.
    slide = Tool::SetCoroutine(
        *this, [this] { RunAway(); }, breathBeforeSlide);
}

void BossBrk::RunAway() {
    SetPlay("RunAway");
    object.SetLocalEulerAngles(object.LocalEulerAngles() + Vector3{0, 180, 0});
    // The 50 units in the default 2 seconds make a steady 25 per second. Only at the end of this
    // way does End set beDeadAniOver.
    Tween::LocalMoveTo(object, object.LocalPosition() - Vector3{0, 0, wayOut}, slideDownTime)
        .Ease(Ease::Linear)
        .OnDone([this] {
            Log::Passing("SetSlideDown  beDeadAniOver");
            End();
        });
}

void BossBrk::SetBrokkanAlway() {
    // The blow has to cancel both the waiting run and any move under way, or they would fight over
    // his position with the tweens started below.
    slide.Stop();
    Tween::StopAll(object);
    if (!beAway) {
        SetPlay("Dead0");
        Tween::MoveTo(object, object.Position() + slideUpOffestPos, timeOfHop);
        return;
    }
    SoundEffectMgr::self->SetPlayEffectAC(outAlwayAC);
    Say(wordsOfFlight);
    SetPlay("Dead");
    Tween::LocalMoveTo(object, object.LocalPosition() + changeStarOffestPos, changeStarTime)
        .OnDone([this] { BecomeStar(); });
}

// The object itself stays shown for timeOfStar, and only then does End report him gone. Without a
// starAniObj the sound and the delay remain.
void BossBrk::BecomeStar() {
    myAnimator->object.Hide();
    if (starAniObj) Data::self->objectPool->SetSpawn(starAniObj, startAniPos->Position());
    SoundEffectMgr::self->SetPlayEffectAC(beStarAC);
    Tool::SetCoroutine(
        *this, [this] { End(); }, timeOfStar);
}

void BossBrk::End() {
    beDeadAniOver = true;
    object.Hide();
}

void BossSelv::TakePlace() {
    Villain::TakePlace();
    object.Hide();
}

void BossSelv::SetEnter() {
    object.Show();
    // Noted before the shift, so the drop returns to the same x and z, at local height 0.
    const Vector3 place = object.LocalPosition();
    object.Move(downOffestPos);
    Tween::LocalMoveTo(object, {place.x, 0, place.z}, timeOfDrop);
    SetPlay("Enter");
}

void BossSelv::SetMove(bool back) {
    SetPlay("Move");
    if (back) {
        SoundEffectMgr::self->SetPlayEffectAC(moveBackAC);
        object.SetEulerAngles({});
        Tween::MoveTo(object, object.Position() + Vector3{0, 0, wayOut}, timeOfWayBack)
            .OnDone([this] { object.Hide(); });
        return;
    }
    SoundEffectMgr::self->SetPlayEffectAC(comeAC);
    Say(wordsOfAnger);
    const Vector3 driver = boss->bossBrk->object.Position();
    Tween::MoveTo(object, driver + Vector3{0, 0, disBrokkan}, moveToBrkTime).OnDone([this] {
        SetPlay("Attack");
    });
}

void BossSelv::Strike() {
    SoundEffectMgr::self->SetPlayEffectAC(attackAudioClip);
    boss->bossBrk->SetBrokkanAlway();
}

void BrokkanGetOutOf::OnUpdate() {
    if (!HasPlayed()) return;
    const Ref<BossBrk> driver = animator->object.GetInParents<BossBrk>();
    // Playing Idle2 leaves this clip, so that the run is not ordered anew at each update.
    driver->SetPlay("Idle2");
    driver->SetSlideDown();
}

void BrokkanSlide::OnUpdate() {
    const Ref<BossBrk> driver = animator->object.GetInParents<BossBrk>();
    // The flag is exchanged only when the moment has come, as && stops before it until then. Each
    // action thus happens once per entry, with OnEnter clearing both flags.
    if (clip.normalizedTime >= momentOfSlide && !std::exchange(beSlideAni, true)) {
        BossBrkSlide::ShowOnScreen();
        SoundEffectMgr::self->SetPlayEffectAC(driver->slideDestroyAC);
    }
    if (HasPlayed() && !std::exchange(beSlide, true)) driver->SetSlideDown();
}
