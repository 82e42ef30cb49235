/*
 * Runs a level's entrance from its first picture to the start of play. SetStartCome shows the
 * entrance camera and puts the hero in his arriving state; StartMoveWith works out how long the
 * glide lasts, and OnFrame blends the entrance camera into the game camera until that time is
 * over. Skip cuts this short and sets directly what play needs. Both endings hide the object and
 * note that an entrance was seen, which lets SetStartCome offer the skip panel next time.
 */
#include "world/StartPoint.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "core/UPlayerUtils.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/picture/Camera.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/SkipCamera.h"

BIND(StartPoint, Component) {
    FIELDS(carTra, endTra, comeCamera, tryCar, isMove);
}

namespace {
constexpr const char* skipKey = "FirstSkip";
}  // namespace

bool StartPoint::HasSkip() {
    return UPlayerUtils::GetInt(skipKey, 0) == 1;
}

void StartPoint::SetHasSkip(bool value) {
    if (HasSkip() != value) UPlayerUtils::Save(skipKey, value ? 1 : 0);
}

void StartPoint::SetStartCome() {
    comeCamera->Show();
    const Ref<Player> hero = Data::self->CurPlayer;
    if (HasSkip() && !hero->BePlayerTransform) {
        SkipCamera::OpenPanel();
        SkipCamera::self->type = SkipType::StartCamera;
    }
    hero->SetState(Player::StateEnum::ShowTankCome);
}

void StartPoint::StartMove(float time) {
    mMoveTime = time;
    mDt = Clock::time;
    startPos = comeCamera->Position();
    startRatate = comeCamera->Rotation();
    isMove = true;
    // Switched off, or its clip would go on moving the camera against the glide.
    if (const Ref<Animator> animator = comeCamera->Get<Animator>()) animator->SetOn(false);
}

void StartPoint::StartMoveWith(const Player& hero) {
    const Ref<StartPoint> start = Data::self->curStartPoint;
    if (!start || hero.RunSpeed <= 0) return;
    // 30 units to go at a RunSpeed of 10 give a glide of 3 seconds. A mark already behind the hero
    // gives a negative time, with which OnFrame ends the glide at once.
    start->StartMove((start->endTra->Position().z - hero.object.Position().z) / hero.RunSpeed);
}

void StartPoint::OnFrame() {
    const Ref<Camera> camera = Camera::Main();
    if (!isMove || !camera) return;
    // Before the animators' turn, from which StartMoveWith is called: after it, the pet would hang
    // in the picture for a moment, until its clip begins above it.
    if (FollowC::self) FollowC::self->ComeIn();
    const float passed = static_cast<float>(Clock::time - mDt);
    const float t = mMoveTime > 0 ? std::clamp(passed / mMoveTime, 0.f, 1.f) : 1;
    // The goal is read anew each frame, so the glide ends on the game camera even if that moves
    // meanwhile.
    comeCamera->SetPose(Lerp(startPos, camera->object.Position(), t),
                        Slerp(startRatate, camera->object.Rotation(), t));
    if (passed < mMoveTime) return;
    isMove = false;
    object.Hide();
    SetHasSkip(true);
    if (!Data::self->CurPlayer->BePlayerTransform) StartGameSoon();
    if (SkipCamera::self) SkipCamera::self->ClosePanel();
}

void StartPoint::StartGameSoon() {
    if (!GamePanel::self) return;
    // The wait runs on the panel, as both callers have just hidden the start point.
    Tool::SetCoroutine(
        *GamePanel::self, [] { GamePanel::self->SetStartGame(); }, 0.2f);
}

void StartPoint::Skip(bool) {
    isMove = false;
    object.Hide();
    ChapterMgr::self->GameStart = true;
    StartGameSoon();
    SetHasSkip(true);
    Player& hero = *Data::self->CurPlayer;
    // The drive is cut off, so the car is put at its end.
    if (hero.curType == RoleType::T_Car) hero.object.SetPosition(endTra->Position());
    hero.SetOn(true);
    hero.SetState(Player::StateEnum::Move);
    hero.isShowTank = false;
    CameraMgr::self->isCanMove = true;
    Data::self->isNonShowHpTF = false;
    SetActive(hero.shadowTF, true);
    CameraMgr::self->SetFollowTarget(hero.object);
    if (FollowC::self) FollowC::self->ComeIn();
}
