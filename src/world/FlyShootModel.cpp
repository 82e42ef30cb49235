/*
 * SetFlyModel drives the stage through its states, and the coroutine LeaveRoad covers the way from
 * road to sky. It waits in turn for the craft to accelerate, for the clouds to open again and for
 * a guest to be gone; then StartFlight sets Fly_Idle, SetCraftReady sets Fly_Run with the enemies,
 * and Fly_End brings the craft to rest. Acceleration runs beside these states and is ended by the
 * clock in OnLateFrame. The craft itself is FollowC::self, whose own states are set here and also
 * waited for.
 */
#include "world/FlyShootModel.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/RoleSheet.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "enemies/sky/FlyEnemyWave.h"
#include "engine/Layers.h"
#include "engine/Resources.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Drawn.h"
#include "menus/PanelGameRelive.h"
#include "player/FollowC.h"
#include "player/Gandro.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelTeach.h"
#include "world/CameraMgr.h"

BIND_ENUM(FlyModelState, Fly_Null, Fly_Start, Fly_Idle, Fly_Run, Fly_End)
BIND(FlyShootModel, Component) {
    FIELDS(thisCamera, BrackGroundCamera, targetPos, brackGround, flyCloud, accelerateEffect,
           ramEffect, flyEnemyWave, changeClouds, riding);
    FIELDS(offsetAdd, pathSpeedAdd, spawnWaveAdd);
    FIELDS(curFlyModelState, BeInFlyShootModelOver, showDis, isAccelerate);
    FIELDS(cameraLimitY, cameraLimitZ, cameraYArea, cameraZArea);
}

Ref<FlyShootModel> FlyShootModel::self;

using Craft = FollowC::StateEnum;

void FlyShootModel::OnCreate() {
    self = *this;
    if (!BrackGroundCamera || !brackGround) return;
    // The camera's layer mask becomes a layer number, which each drawn part gets, hidden ones
    // included, so that this camera shows them.
    const int layer = Layers::Number(BrackGroundCamera->layer);
    for (const Ref<Drawn>& part : brackGround->GetAllInChildren<Drawn>(true))
        part->object.layer = layer;
}

void FlyShootModel::OnShow() {
    SetCameraArea();
    // SetChangeFlyBackGround shows the stage's camera and background again, SetFlyRun the enemies
    // and the clouds.
    if (thisCamera) thisCamera->object.Hide();
    if (BrackGroundCamera) BrackGroundCamera->object.Hide();
    if (flyEnemyWave) flyEnemyWave->object.Hide();
    SetActive(brackGround, false);
    SetActive(flyCloud, false);
    BeInFlyShootModelOver = false;
}

void FlyShootModel::OnHide() {
    if (Data::self) Data::self->beFlyModel = false;
    // From here on IsRamming() is false and LandSpeed() is 1 for whoever still asks.
    self = nullptr;
}

void FlyShootModel::OnLateFrame() {
    constexpr float growth = 4;  // in a second
    const float wanted = isAccelerate ? offsetAdd : 1;
    // The land changes speed smoothly in both directions: from 1 to an offsetAdd of 3 takes half a
    // second.
    landSpeed = MoveTowards(landSpeed, wanted, growth * Clock::deltaTime);
    if (accelerateEffect && FollowC::self)
        accelerateEffect->SetPosition(FollowC::self->object.Position());
    if (!isAccelerate || endAccelerateTm > Clock::time) return;
    Log::Passing("加速结束了");
    SetAccelerateMode(false, 0);
}

void FlyShootModel::SetAccelerateMode(bool isOn, float accelerateTm) {
    FollowC& craft = *FollowC::self;
    // Only switching on is refused. Switching off must work for a dead or victorious craft, too,
    // or the effect and the speed would stay.
    if (isOn && (craft.isDead || Data::self->isGameWin)) return;
    isAccelerate = isOn;
    // A second call restarts the time instead of adding to it: 5 seconds begun at 20 end at 25,
    // but a new call at 22 moves the end to 27.
    endAccelerateTm = Clock::time + accelerateTm;
    SetActive(accelerateEffect, isOn);
    // At the start, too: a craft that still flies in could else not be steered until the end.
    if (isOn || craft.curStateType == Craft::Accelerate) craft.SetFlyControl(true);
    if (!isOn) return;
    craft.RemoveAllVirus();
    craft.SetCanShoot(false);
    craft.SetState(Craft::Accelerate);
}

void FlyShootModel::ShowRam(Vector3 place) const {
    if (ramEffect) Data::self->objectPool->SetSpawn(ramEffect, place);
}

void FlyShootModel::SetCameraArea() {
    if (!thisCamera || !targetPos) return;
    // The distance along x from the camera to the plane of flight, since the visible area grows
    // with depth.
    const float depth = std::abs(targetPos->Position().x - thisCamera->object.Position().x);
    const auto corners = Tool::GetCorners(thisCamera, depth);
    const Vector3 upperRight = corners[1], lowerLeft = corners[2];
    // The craft carries a rider, who needs room above it.
    constexpr float headroom = 5;
    // Only the lower limit is moved, not the height, so the upper edge sinks as well. A view from
    // -10 to 10 gives a limit of -15 and an area of 20, which ends at 5 and leaves the rider his
    // room.
    cameraLimitY = lowerLeft.y - headroom;
    cameraLimitZ = lowerLeft.z;
    cameraYArea = upperRight.y - lowerLeft.y;
    cameraZArea = upperRight.z - lowerLeft.z;
}

void FlyShootModel::SetFlyModel(FlyModelState state) {
    // Read before the state is overwritten. A second Fly_Start must not run LeaveRoad again.
    const bool isFirst = curFlyModelState == FlyModelState::Fly_Null;
    curFlyModelState = state;
    if (state == FlyModelState::Fly_Start && isFirst) SetFlyStart();
    if (state == FlyModelState::Fly_Idle && GamePanel::self)
        SetActive(GamePanel::self->flyShootPanel, true);
    if (state == FlyModelState::Fly_Run) SetFlyRun();
    if (state == FlyModelState::Fly_End) SetFlyEnd();
}

// Whoever fell on his last metres of road is revived there first.
Sequence FlyShootModel::StartOnceRevived() {
    const auto isStanding = [] { return Data::self->IsHeroStanding(); };
    co_await Until(isStanding);
    // Called directly, because the state has already left Fly_Null and SetFlyModel would no longer
    // start anything.
    SetFlyStart();
}

void FlyShootModel::SetFlyStart() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (hero && hero->isDead) {
        Run(StartOnceRevived());
        return;
    }
    // Set only once the hero stands, so that a revival before the take-off still happens on the
    // road.
    Data::self->beFlyModel = true;
    // A skill that winds up would send the pet out of the picture once it has taken off.
    if (hero) hero->SetState(Player::StateEnum::Move);
    Data::self->controls.Take(Hold::View);
    if (GamePanel::self) {
        SetActive(GamePanel::self->flyShootPanel, false);
        SetActive(GamePanel::self->nomalPanel, false);
    }
    MoveAheadOfCraft();
    Run(LeaveRoad());
}

// So that it shoots forward to its mark, wherever on the road it takes off.
void FlyShootModel::MoveAheadOfCraft() {
    constexpr float runUp = 60;
    if (!targetPos) return;
    // With the craft at z 500 and the mark at 100, the stage moves by 460, which puts the mark at
    // 560, 60 ahead of the craft.
    const float way = FollowC::self->object.Position().z + runUp - targetPos->Position().z;
    object.Move({0, 0, way});
    // The limits are world coordinates and would still describe the old place.
    SetCameraArea();
}

Sequence FlyShootModel::LeaveRoad() {
    FollowC& craft = *FollowC::self;
    if (craft.isDead) craft.Relife();
    craft.SetPlayerInSkill(false);
    if (riding) SeatDriver();
    craft.SetState(Craft::AccelerateReady);
    const auto isOnItsWay = [&craft] { return craft.curStateType == Craft::Accelerate; };
    // The craft goes from AccelerateReady to Accelerate by itself; the clouds must not close
    // before that.
    co_await Until(isOnItsWay);
    CloseClouds();
    const auto isSkyFree = [this] { return BeInFlyShootModelOver && !guest; };
    co_await Until(isSkyFree);
    // If no lesson opens, the flight starts at once. Otherwise the lesson's end calls StartFlight.
    if (!PanelTeach::OpenPanel(TeachEnum::Teach_FlyModelMove, nullptr, Data::self->selectChapterI))
        StartFlight();
}

// The craft watches them: it changes the view while they are closed, and then they open.
void FlyShootModel::CloseClouds() {
    if (!GamePanel::self || !changeClouds) {
        // Without clouds there is nothing to wait for, so the view changes at once. The flag has
        // to be set here as well, or LeaveRoad would never get past its wait.
        SetChangeFlyBackGround();
        BeInFlyShootModelOver = true;
        return;
    }
    FollowC::self->flyChangeAniCloud =
        Object::Copy(changeClouds, GamePanel::self->object)->Get<Animator>();
}

void FlyShootModel::SetChangeFlyBackGround() {
    if (thisCamera) thisCamera->object.Show();
    if (CameraMgr::self) HandOverView(*CameraMgr::self);
    SetCameraArea();
    SetActive(brackGround, true);
    if (Data::self->CurPlayer) Data::self->CurPlayer->object.Hide();
    if (FollowC::self && targetPos) FollowC::self->object.SetPosition(targetPos->Position());
    SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->m_BG_Sky);
}

// What shook the level's eye shakes the one up here.
void FlyShootModel::HandOverView(const CameraMgr& road) const {
    for (const Ref<Object>& shake : {road.ShakeScreenCamera, road.ShakeScreenCamera2}) {
        if (!shake || !thisCamera) continue;
        shake->Hide();  // or it would put this eye back for what it has moved the other
        shake->SetParent(thisCamera->object, false);
    }
    road.thisCamera->object.Hide();
}

// He leaps up to it from where he sits.
void FlyShootModel::SeatDriver() const {
    constexpr float leap = 0.35f;  // seconds
    FollowC& craft = *FollowC::self;
    const Ref<Object> seat = craft.object.FindPath("Model/Figure/Body/Rider");
    const Ref<RoleSheet> driver = RoleSheet::All(RoleType::T_Sheep)[Data::self->curPlayerI];
    // Without a seat or a figure the craft flies with no rider.
    if (!seat || !driver || driver->picture.figure.empty()) return;
    const Ref<Object> rider = Object::Copy(Resources::Template(driver->picture.figure), seat);
    rider->SetLocalPosition(Vector3::zero);
    rider->Add<Animator>()->graph = riding;
    craft.gandro = rider->Add<PlaneGandro>();
    const Ref<Object> below = Data::self->CurPlayer ? Data::self->CurPlayer->driverObj() : nullptr;
    if (!below) return;
    below->Hide();
    // Placed where the driver was seen a moment ago, and then drawn to the seat's origin. If there
    // is no driver below, the rider simply sits there from the start.
    rider->SetPosition(below->Position());
    Tween::LocalMoveTo(rider, Vector3::zero, leap);
}

void FlyShootModel::StartFlight() {
    FollowC& craft = *FollowC::self;
    SetActive(accelerateEffect, false);  // of the take-off
    craft.ShowFlyComeInAni();
    craft.SetState(Craft::FlyShoot_Ready);
    if (GamePanel::self) {
        GamePanel::self->SetFlyPanel(true);
        GamePanel::self->SetFlyStart();
    }
    // Has to be reached before SetCraftReady is called, which does nothing in any other state.
    SetFlyModel(FlyModelState::Fly_Idle);
}

void FlyShootModel::SetCraftReady() {
    // A late or repeated call can neither restart the waves nor lead back from Fly_End.
    if (curFlyModelState == FlyModelState::Fly_Idle) SetFlyModel(FlyModelState::Fly_Run);
}

void FlyShootModel::SetFlyRun() {
    if (flyEnemyWave) flyEnemyWave->object.Show();
    SetActive(flyCloud, true);
    Data::self->controls.buttons.Release(Hold::View);
    Data::self->controls.buttons.Release(Hold::Boss);
}

// The craft leaves the finger, and shows itself to the player while he reads that he has won.
void FlyShootModel::SetFlyEnd() {
    constexpr float upwards = 0.3f, seconds = 1.4f;  // of the view; and until it is there
    FollowC& craft = *FollowC::self;
    // Before the Win state, because ending the acceleration gives the craft back its steering, and
    // winning must have the last word.
    if (isAccelerate) SetAccelerateMode(false, 0);
    craft.SetState(Craft::Win);
    if (craft.isDead) return;
    // The craft keeps its x and so stays in the plane of flight. With a lower limit of -15 and a
    // height of 20 it rises or sinks to -9, in the middle of the view along z.
    Tween::MoveTo(craft.object,
                  {craft.object.Position().x, cameraLimitY + cameraYArea * upwards,
                   cameraLimitZ + cameraZArea / 2},
                  seconds)
        .Ease(Ease::InOutSine);
}

void FlyShootModel::OfferRevival() {
    Run(WaitForRevival());
}

Sequence FlyShootModel::WaitForRevival() {
    co_await Seconds(0.1);
    // Asked again after the short wait, as the craft may have been revived meanwhile.
    if (FollowC::self->isDead) PanelGameRelive::OpenPanel();
}
