/*
 * Does what comes before and after a flight from a jump pad. Where somebody changes vehicle or
 * gets off, BeforeBoard detaches the flyer through SendDriver and keeps him in moveObj, and
 * AfterBoard seats him or sets him on foot. A null moveObj tells AfterBoard that there is nobody
 * to hand over. SendDriver also takes a hold on the steering, which the AfterBoard of its caller
 * has to release. The other boards keep the same hero and change only his seat or state.
 */
#include "world/Boards.h"

#include "bosses/BossRobot_Stage2.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/physics/Body.h"
#include "player/Driver.h"
#include "player/FollowC.h"
#include "player/RabbitMgr.h"
#include "player/Vehicle.h"
#include "ui/UiMgr.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/RoleFaceAni.h"
#include "ui/teach/PanelTryUseRole.h"
#include "world/GetOffCar.h"
#include "world/Spring.h"
#include "world/SpringPath.h"

BIND(IBoard, Component) {}
BIND(UpBoard, IBoard) {
    FIELD(playerTank);
}
BIND(GetOffCar, Component) {
    FIELD(isTrigger);
}
BIND(ChangeCarBoard, IBoard) {}
BIND(DownBoardScene, IBoard) {}
BIND(DownBoard, IBoard) {}
BIND(LockDownBoard, DownBoard) {}
BIND(OffBoard, IBoard) {
    FIELD(mire);
}

Ref<Object> IBoard::SendDriver() const {
    Player& hero = *Data::self->CurPlayer;
    const bool isDriving = hero.curType == RoleType::T_Car;
    // In a vehicle only the driver's object flies and the vehicle stays behind; on foot it is the
    // hero's own object.
    const Ref<Object> flown = isDriving ? hero.driverObj() : Ref<Object>(hero.object);
    // Nobody will be there to end its skill, or one that the player asks for meanwhile.
    hero.SetState(Player::StateEnum::Move);
    Data::self->IsPlayerInSkill = false;
    // Held under the name NewHero for the whole flight. A board that calls SendDriver and never
    // releases this name would leave the player without steering.
    Data::self->controls.steering.Take(Hold::NewHero);
    hero.SetOn(false);
    Get<SpringPath>()->SetStartPoint(*flown);
    GetInChildren<Spring>()->SetMoveTF(flown);
    // Detached from its parent, so that the flight isn't carried along by whatever the vehicle
    // does meanwhile.
    flown->SetParent(nullptr);
    SetActive(hero.shadowTF, false);
    if (isDriving)
        hero.driver->SetState(Player::StateEnum::Board);
    else
        hero.SetState(Player::StateEnum::Board);
    return flown;
}

void UpBoard::OnFirstFrame() {
    // The waiting vehicle is put to rest unless the hero already drives it; TakeOver reverses this
    // with SetWaitSheep(true).
    if (Data::self->CurPlayer != playerTank) playerTank->SetWaitSheep(false);
}

// Who rides a beast doesn't change into a vehicle on trial.
bool UpBoard::IsOnlyForOthers() const {
    return playerTank->IsShiYong && IsBeast(Data::self->CurPlayer->_vehicleType);
}

void UpBoard::BeforeBoard() {
    if (IsOnlyForOthers()) {
        playerTank->object.Hide();
        // Leaves without calling SendDriver, so no steering is held and no driver is detached.
        return PanelTryUseRole::OpenPanel(RoleType::T_Car, carThatTurnsIntoRobot, true);
    }
    moveObj = SendDriver();
}

void UpBoard::AfterBoard() {
    if (!moveObj) return;  // the hero itself has flown
    // Kept in a reference of its own, since TakeOver puts the new vehicle into CurPlayer.
    const Ref<Player> last = Data::self->CurPlayer;
    TakeOver(*last);
    // If a driver flew out of a vehicle, the two objects differ and the old vehicle goes. If the
    // hero came on foot, they are the same object, which now sits in the new vehicle and must not
    // be destroyed.
    if (&last->object != moveObj.Get()) {
        last->object.Hide();
        last->object.Destroy();
    }
    Data::self->controls.steering.Release(Hold::NewHero);
    GetOffCar::beGetOffCar = false;
}

void UpBoard::TakeOver(Player& last) {
    Data& data = *Data::self;
    const Ref<Vehicle> next = playerTank->Get<Vehicle>();
    // Comes before CurPlayer and CurCar change, while they still stand for the last one.
    data.UpdateGamePlayRoleHp();  // the garage gets the last one back as it is now
    last.SetDriverObj(nullptr);
    data.CurPlayer = data.CurCar = next;
    next->isComeEnd = true;
    next->SetWaitSheep(true);
    next->SetDriverObj(moveObj);
    moveObj->Get<Body>()->isKinematic = true;  // he may have walked here
    next->SeatDriver(next->playerPos);
    next->SetDriverPosInVehicle(next->driver->_roleName);
    next->driver->SetOn(true);
    next->driver->SetVehicle(next);
    next->driver->SetState(Player::StateEnum::SpecialIdle);
    const auto& voices = SoundEffectMgr::self->E_UI_CarI_PlayerI;
    // The voices are listed by vehicle and then by driver; a pair beyond the end of either list
    // stays silent.
    if (next->id < voices.Count() && data.curPlayerI < voices[next->id].playerI_Audio.Count())
        SoundEffectMgr::self->SetPlaySpeakAC(voices[next->id].playerI_Audio[data.curPlayerI]);
    if (FollowC::self) FollowC::self->SetPlayerTarget(next);
    next->SetInit();  // it has waited without a frame of its own
    next->SetState(Player::StateEnum::BoardShow);
    if (GamePanel::self) GamePanel::self->GetSkillCD(false);
}

void OffBoard::BeforeBoard() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (hero->curType != RoleType::T_Car) return;  // who walks leaps over it
    moveObj = SendDriver();
    SoundEffectMgr::self->SetLoopAudioStop();
    mire->SetPosition(hero->object.Position());
    mire->Show();
    // As a child of the mire the vehicle moves with it. The driver was detached in SendDriver and
    // isn't dragged along.
    hero->object.SetParent(mire);
}

// The vehicle stays Data::CurCar: the garage gets it back as it is.
void OffBoard::AfterBoard() {
    if (!moveObj) return;
    // Done while CurPlayer is still the vehicle, before its driver goes on foot.
    Data::self->CurPlayer->SetDriverObj(nullptr);
    moveObj->SetEulerAngles({});  // he sat as his vehicle leant
    moveObj->Get<Player>()->GoOnFoot();
    Data::self->controls.steering.Release(Hold::NewHero);
    // UpBoard::AfterBoard clears this again when he gets into another vehicle.
    GetOffCar::beGetOffCar = true;
    UiMgr::self->SetPlayerFace(FaceEnum::流汗, 2);
}

void ChangeCarBoard::BeforeBoard() {
    Player& hero = *Data::self->CurPlayer;
    const Ref<SpringPath> path = Get<SpringPath>();
    path->SetStartPoint(*hero.driverObj());
    // endTarget is both the end of the flight here and the seat in AfterBoard, so he sits down
    // where he lands. CurPlayer stays the same throughout; only the driver changes place.
    path->SetEndPoint(*hero.endTarget);
    hero.driverObj()->SetParent(nullptr);
    hero.driver->SetState(Player::StateEnum::Board);
}

void ChangeCarBoard::AfterBoard() {
    Player& hero = *Data::self->CurPlayer;
    hero.SeatDriver(hero.endTarget);
    hero.driver->SetState(Player::StateEnum::Move);
    hero.bossCar->SetRush();
    object.DestroyAfter(1);
}

void DownBoardScene::BeforeBoard() {
    Data::self->isOnBoard = true;
}

void DownBoardScene::AfterBoard() {
    // isOnBoard spans the whole flight, from BeforeBoard to here.
    Data::self->isOnBoard = false;
    if (RabbitMgr::self) RabbitMgr::self->RabbitShow();
    Player& hero = *Data::self->CurPlayer;
    hero.SetState(Player::StateEnum::BoardEnd);
    SetActive(hero.shadowTF, true);
    hero.thisRigidbody->useGravity = true;
}
