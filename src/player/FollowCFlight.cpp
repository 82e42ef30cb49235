// The pet as the player's craft in the plane stage: it flies the way of a finger, within the view,
// slowed by the blobs that stick to it.
#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "enemies/sky/VirusBuff.h"
#include "engine/Input.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/picture/Camera.h"
#include "player/FollowC.h"
#include "player/FollowCFlySkill.h"
#include "world/FlyShootModel.h"

namespace {
constexpr float fromEdge = 7, fromBottom = 10;  // of the stage, so that all of its body is seen
constexpr float stillest = 0.1f, longestStill = 0.5f;
constexpr float untilSky = 0.1f;  // of the cloud's clip
constexpr float forGood = 100000;

// How far from the eye's axis a ray meets a plane, along one of the picture's axes.
float OffAxis(Vector3 forward, Vector3 flatRay, float side, float depth) {
    // The angle comes without a sign, so side restores it: at depth 20, a ray 45 degrees off the
    // axis lands 20 away, or -20 when side is negative.
    const float way = depth * std::tan(Tool::GetAngleToRadian(Angle(forward, flatRay)));
    return side < 0 ? -way : way;
}
}  // namespace

// BeControlMove is what UpdateFlyTouchMove asks before it flies any queued move. Taking control
// away leaves isStandBy as it was; only giving control ends the standby.
void FollowC::SetFlyControl(bool BeCon) {
    BeControlMove = BeCon;
    if (BeCon) isStandBy = false;
    SetCanShoot(BeCon);
    SetState(BeCon ? StateEnum::FlyShoot_Attack : StateEnum::FlyShoot_Idle);
    if (BeCon && FlyShootModel::self) FlyShootModel::self->SetCraftReady();
}

void FollowC::SetCanShoot(bool isCanShoot) {
    SetActive(flyShoot, isCanShoot);
}

void FollowC::SetFlyModel() {
    SetActive(normalAttack, false);
}

void FollowC::ShowFlyComeInAni() {
    if (FlyComeInAni) Data::self->objectPool->SetSpawn(FlyComeInAni, object.Position());
}

void FollowC::SetFlySkill() {
    if (!flySkill || Data::self->BeBtnDisable()) return;
    flySkill->SetFlySkill();
    // Hits are ignored from here on; the first drone that goes for its target clears this in
    // FlySkillObj::GoForTarget.
    BeInvincible = true;
}

void FollowC::ReportTouch() {
    const Ref<FlyShootModel> stage = FlyShootModel::self;
    const Ref<Camera> eye = stage && stage->thisCamera ? stage->thisCamera : Camera::Main();
    if (!eye) return;
    // What a finger does in a pause, or while nobody flies, must not be flown afterwards.
    const bool isSteered = stage && stage->curFlyModelState == FlyModelState::Fly_Run &&
                           !isStandBy && !isDead && Clock::deltaTime > 0;
    const std::vector<Input::Finger>& fingers = Input::Fingers();
    const bool isTouched = isSteered && !fingers.empty() && fingers[0].isDown;
    const Vector2 point = isTouched ? fingers[0].point : Vector2{};
    SetFlyShootModelMove(*eye, {point.x, point.y, 0}, isTouched);
}

void FollowC::SetFlyShootModelMove(const Camera& cameraT, Vector3 touchPos, bool beTouch) {
    if (!beTouch) {
        // The next finger begins anew, wherever this one was.
        if (beTouchPoint) lastTouch = nowTouch = Vector3::zero;
        beTouchPoint = false;
        return;
    }
    const Vector3 eye = cameraT.object.Position(), own = object.Position();
    const Vector3 forward = cameraT.object.Forward();
    const Vector3 ray = cameraT.RayThrough({touchPos.x, touchPos.y}).direction;
    const float depth = eye.x - own.x;
    beTouchPoint = true;
    // Read before lastTouch shifts, so a move needs two earlier points: touches at P1, P2 and P3
    // queue only P3 - P2. The points lie in the world, so a camera that moves over a still finger
    // queues moves too. Moves already queued are still flown after the finger lifts.
    const bool isFollowing = lastTouch != Vector3::zero;
    lastTouch = nowTouch;
    nowTouch = {own.x, eye.y + OffAxis(forward, {ray.x, ray.y, 0}, ray.y, depth),
                eye.z + OffAxis(forward, {ray.x, 0, ray.z}, ray.z, depth)};
    if (isFollowing) movePosList.Add(nowTouch - lastTouch);
}

void FollowC::UpdateFlyTouchMove() {
    if (!Data::self->beFlyModel || isDead) return;
    // Runs before the checks below, so the cloud's clip is followed even while the stage is not in
    // Fly_Run or the player has no control.
    ChangeToSky();
    const Ref<FlyShootModel> stage = FlyShootModel::self;
    if (!stage || stage->curFlyModelState != FlyModelState::Fly_Run || !BeControlMove) return;
    if (thisRigidbody) thisRigidbody->velocity = Vector3::zero;
    DoMoveTouch();
    // Comes after the move, so that whatever was flown this frame ends within the view. It uses
    // FlyShootModel::self unchecked and relies on the check above.
    AdjustPostion();
}

void FollowC::ChangeToSky() {
    if (!flyChangeAniCloud || !flyChangeAniCloud->object.IsActive()) return;
    const float played = flyChangeAniCloud->State().normalizedTime;
    // beChangeFlyAni lets the background change once per clip. A long frame that jumps from 0.05
    // to past 1 does both steps in this one call, in the right order.
    if (played > untilSky && !beChangeFlyAni) {
        beChangeFlyAni = true;
        if (FlyShootModel::self) FlyShootModel::self->SetChangeFlyBackGround();
    }
    if (played < 1) return;
    beChangeFlyAniOver = true;
    if (FlyShootModel::self) FlyShootModel::self->BeInFlyShootModelOver = true;
    flyChangeAniCloud->object.Hide();
}

void FollowC::DoMoveTouch() {
    if (StayNoMove()) return;
    if (movePosList.IsEmpty()) {
        curFlyMoveSpeed = flyMoveSpeed;
        return;
    }
    curFlyMoveSpeed += flyMoveASpeed * Clock::deltaTime;
    // The distance this frame may use up, spent on the queue from its front. With 3 left and moves
    // of length 1 and 5, the first is flown whole, then 2 of the second, and 3 of it stay queued.
    // The speed grows while moves are waiting and falls back to flyMoveSpeed once the queue is
    // empty.
    float left = curFlyMoveSpeed * Clock::deltaTime;
    while (!movePosList.IsEmpty()) {
        const Vector3 move = movePosList[0];
        const float length = move.Length();
        if (length >= left) {
            const Vector3 part = move.Normalized() * left;
            FlyMove(part);
            movePosList[0] = move - part;
            return;
        }
        FlyMove(move);
        movePosList.RemoveAt(0);
        left -= length;
    }
}

// Blobs let it fall behind the finger: they shorten what is flown, not what is used up.
void FollowC::FlyMove(Vector3 way) {
    if (curStateType == StateEnum::Accelerate) way.z = 0;
    // With reduceSpeed 0.1 and three blobs, 0.7 of the way is flown. maxBuffNum times reduceSpeed
    // must stay below 1, or the pet would stop or fly backwards.
    const float share = 1 - reduceSpeed * static_cast<float>(virusBuffs.Count());
    object.Move(way * share);
    flyDis += way.Length() * share;
    if (virusBuffs.IsEmpty() || flyDis < disToReduceTm) return;
    flyDis = 0;
    // Distance flown wears the blobs off, and only the one that has stuck longest is shortened.
    // Anything flown beyond disToReduceTm is dropped with the reset, not carried over.
    virusBuffs[0]->ReduceTm(reduceTmVal);
}

// True for a single frame, after the front move has been shorter than stillest for longestStill
// seconds of calls. DoMoveTouch sits that frame out, and the count starts again from zero.
bool FollowC::StayNoMove() {
    if (movePosList.IsEmpty() || movePosList[0].Length() >= stillest) {
        stayNoMove = 0;
        return false;
    }
    stayNoMove += Clock::deltaTime;
    if (stayNoMove < longestStill) return false;
    stayNoMove = 0;
    return true;
}

void FollowC::AdjustPostion() {
    const FlyShootModel& stage = *FlyShootModel::self;
    const Vector3 own = object.Position();
    const float left = stage.cameraLimitZ, bottom = stage.cameraLimitY;
    // With the left limit at 100 and an area of 80, z stays within 107 and 173. The bottom margin
    // is wider than the other three.
    object.SetZ(Clamp(own.z, left + fromEdge, left + stage.cameraZArea - fromEdge));
    object.SetY(Clamp(own.y, bottom + fromBottom, bottom + stage.cameraYArea - fromEdge));
}

void FollowC::SetVirusBuff(const Ref<VirusBuff>& virusBuff) {
    if (virusBuffs.Count() >= maxBuffNum) return;
    // FlyMove adds to flyDis even with no blob on the pet, so without this the first blob could be
    // shortened at once by distance flown before it came.
    if (virusBuffs.IsEmpty()) flyDis = 0;
    virusBuffs.Add(virusBuff);
}

// Each falls off by itself on its next frame.
void FollowC::RemoveAllVirus() {
    // Walks a copy, so the loop stays valid even if virusBuffs changes while the blobs are being
    // shortened.
    for (const Ref<VirusBuff>& virus : List<Ref<VirusBuff>>(virusBuffs)) virus->ReduceTm(forGood);
}

int FollowC::GetBuffTarget() const {
    // The lowest free point wins, and -1 means that all are taken. Nothing is stored on the points
    // themselves: one is free again as soon as no blob in virusBuffs carries its index.
    for (int i = 0; i < buffPoints.Count(); ++i)
        if (!GetBuffPointUsed(i)) return i;
    return -1;
}

bool FollowC::GetBuffPointUsed(int index) const {
    return std::any_of(virusBuffs.begin(), virusBuffs.end(),
                       [index](const Ref<VirusBuff>& virus) { return virus->buffIndex == index; });
}
