/*
 * Runs the garage as sequences held in move, one at a time. Each of the four changes of view or
 * figure first ends what is under way, takes the locks of the view it leads to, and starts a
 * sequence that waits for animators and tweens. The sequences finish through ShowDriver,
 * ShowVehicle or DropIn, which set the exact places whatever the moves before left behind. The
 * chosen driver and vehicle are looked up in Data, so a new choice must be stored there before its
 * move starts. Nothing here opens the locks again.
 */
#include "garage/PanelCarport.h"

#include "core/Data.h"
#include "engine/animation/Animator.h"
#include "garage/Rob_Car_UIVehicle.h"
#include "garage/UiDriver.h"
#include "world/SpringPath.h"
#include "world/TimedMotion.h"

BIND(PanelCarport, Component) {
    FIELDS(cameraAnimator, shanYeAnimator, yuanPanAnimator, DoRotateYuan, changeMoveTime,
           driverMovePath, driverMoveBackPath, driverPosTF, vehiclePosTF);
    FIELDS(objJJBELEffect, objBWLEffect, objSJLEffect, driverList, vehicleList, lastDriver);
    FIELDS(beChangeAni, beChangeVehicleAni, isCanClickDriverStartBtn, isCanClickDriverBackBtn,
           isCanClickVehicleStartBtn, isCanClickVehicleBackBtn, isShowingSpeciualAnim,
           isShowingRabbit);
    CALL(ShowVehicle);
    CALL(SetShowDriverToVehicle);
    CALL(SetShowVehicleToDriver);
    CALL(SetChangeVehicle);
    CALL(SetShowSpeicalAnima);
    CALL(SetShowDriver);
}

Ref<PanelCarport> PanelCarport::self;

namespace {
// The camera's states, which the figures know by name.
enum CameraChange {
    // The order counts: MoveCamera sends the bare number as StateI, so Cam_ChangeToVehicle goes
    // out as 2. Inserting a state in the middle would shift those after it away from what the
    // camera's graph expects.
    Cam_ShowDriver,
    Cam_ShowVehicle,
    Cam_ChangeToVehicle,
    Cam_ChangeToDriver,
    Cam_DriverUpdate,
    Cam_DriverToUpdate,
    Cam_VehicleUpdate,
    Cam_VehicleToUpdate,
    Cam_DriverToUpdateBack,
    Cam_VehicleToUpdateBack,
};

// Out of the picture, as seen from the stand: above it on the highest screens, beside it on the
// widest.
constexpr float above = 25, beside = 34;

// How the driver gets onto it, and off again.
bool IsBeast(VehicleName name) {
    // This test and the next rest on the order of VehicleName: beasts are the names from this one
    // on, and vehicles with a ride those up to 坦克. A new vehicle's place in that list decides how
    // it is boarded.
    return name >= VehicleName::霸王龙;
}
bool HasRide(VehicleName name) {
    return name <= VehicleName::坦克;
}
// The others make their entrance once the pit is open.
bool RisesFromPit(VehicleName name) {
    return HasRide(name) || name == VehicleName::机甲;
}

// Comes from its flight or its ball by itself.
bool DropsIn(const UiDriver& driver) {
    return driver.roleName != RoleName::朵可 && driver.roleName != RoleName::阿木木;
}

// Also when something else has cut it off.
Sequence Ends(Ref<Animator> animator, const char* state) {
    co_await NextFrame();  // by then it has begun
    // Either the state has played through once or another one has taken over, so an interrupted
    // animation can't hold up the sequence. Without the frame's wait the former state could still
    // be reported, and its other name would pass for the end.
    const auto isOver = [&] {
        const StateInfo now = animator->State();
        return !now.IsName(state) || now.normalizedTime >= 1;
    };
    co_await Until(isOver);
}

Sequence HasEnded(Tween tween) {
    const auto isOver = [&] { return !tween.IsRunning(); };
    co_await Until(isOver);
}

template <class Figure>
void HideAllBut(const Ref<Figure>& chosen, const List<Ref<Figure>>& figures) {
    for (const Ref<Figure>& figure : figures)
        if (figure && figure != chosen) figure->object.Hide();
}

template <class Figure>
bool IsIn(const List<Ref<Figure>>& figures, const Figure& figure) {
    const auto isIt = [&](const Ref<Figure>& each) { return each.Get() == &figure; };
    return std::any_of(figures.begin(), figures.end(), isIt);
}

template <class Figure>
void Fill(List<Ref<Figure>>& figures, const List<PlayerProperty>& rows, RoleType roleType,
          const Ref<Object>& place) {
    for (int i = 0; i < rows.Count(); ++i) {
        const Ref<Object> model = Data::self->CreatModel(i, Vector3::zero, roleType, true);
        const Ref<Figure> figure = model ? model->Get<Figure>() : nullptr;
        // Added even when it is null, because a figure's place in the list has to equal its index
        // in Data; skipping one would shift those behind it.
        figures.Add(figure);
        if (!figure) {
            Log::Error("the garage has no figure of " + rows[i]._uiModel);
            continue;
        }
        model->Hide();
        model->SetParent(place, false);
    }
    // Another one stands in, so that nobody's damaged file closes the garage to him.
    const auto isThere = [](const Ref<Figure>& figure) { return bool(figure); };
    const auto other = std::find_if(figures.begin(), figures.end(), isThere);
    // The first figure that loaded fills the gaps, so {none, B, C} becomes {B, B, C}. If none
    // loaded, the list keeps its nulls.
    if (other != figures.end())
        std::replace(figures.begin(), figures.end(), {}, Ref<Figure>(*other));
}
}  // namespace

void PanelCarport::Check() {
    // Looks at the template alone, so it can run before a garage has been made.
    const Ref<Object> garage = Resources::Template("Garage/Garage");
    const Ref<PanelCarport> carport = garage ? garage->Get<PanelCarport>() : nullptr;
    const auto isMoving = [](const Ref<Animator>& part) { return part && part->graph; };
    if (!carport || !isMoving(carport->cameraAnimator) || !isMoving(carport->shanYeAnimator) ||
        !isMoving(carport->yuanPanAnimator))
        throw Error("the garage is damaged, data/Garage/Garage.xml or what it names.");
}

void PanelCarport::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
    // Only logs what is missing and lets the garage start all the same; Check is the one that
    // throws.
    CheckStates();
    Furnish();
}

void PanelCarport::Furnish() {
    Fill(driverList, Data::self->PlayerPropertys, RoleType::T_Sheep, driverPosTF);
    Fill(vehicleList, Data::self->CarPropertys, RoleType::T_Car, vehiclePosTF);
}

// A state that is missing would leave a screen locked for good.
void PanelCarport::CheckStates() const {
    const auto check = [](const Ref<Animator>& animator, std::initializer_list<const char*> names) {
        for (const char* name : names)
            if (!animator || animator->graph->FindState(name) < 0)
                Log::Error("the garage lacks the state " + std::string(name));
    };
    check(cameraAnimator,
          {"Cam_ShowDriver", "Cam_ShowVehicle", "Cam_ChangeToVehicle", "Cam_ChangeToDriver",
           "Cam_DriverUpdate", "Cam_DriverToUpdate", "Cam_VehicleUpdate", "Cam_VehicleToUpdate",
           "Cam_DriverToUpdateBack", "Cam_VehicleToUpdateBack"});
    check(shanYeAnimator, {"ShanYe_Idle", "ShanYe_Open", "ShanYe_OpenEnd", "ShanYe_Close"});
    check(yuanPanAnimator, {"YuanPan_Up", "YuanPan_Idle", "YuanPan_Down"});
}

void PanelCarport::OnShow() {
    // A sequence left from before the garage was hidden must not go on over the view that is now
    // set up.
    move.Stop();
    DoRotateYuan->SetOn(false);
}

void PanelCarport::LockDriverView() {
    // Taken together: both buttons of the driver's view and the sign that a change is running. The
    // figures open them once at rest, so a lock has to be followed by a move that brings one to
    // rest.
    isCanClickDriverBackBtn = isCanClickDriverStartBtn = false;
    beChangeAni = true;
}
void PanelCarport::LockVehicleView() {
    isCanClickVehicleBackBtn = isCanClickVehicleStartBtn = false;
    beChangeVehicleAni = true;
}

// A new move begins where the last one was to end: he who still drops has landed.
void PanelCarport::EndMoves() {
    // The sequence goes first: completing the tween below while it still waited would let it walk
    // on to its next step.
    move.Stop();
    Tween::StopAll(CurDriver()->object, true);
    HideEffects();
    // The tap's show is cut off with the rest, and a flag left standing would make
    // SetShowSpeicalAnima refuse later taps.
    isShowingSpeciualAnim = false;
}

void PanelCarport::MoveCamera(int state) {
    cameraAnimator->SetInteger("StateI", state);
}

void PanelCarport::HideEffects() {
    for (const Ref<Object>& effect : {objJJBELEffect, objBWLEffect, objSJLEffect})
        SetActive(effect, false);
}

// Shows nobody: the chosen ones may be on their way.
void PanelCarport::HideObj() {
    HideEffects();
    // The chosen figures are left as they are, visible or not; the callers decide when to show
    // them.
    HideAllBut(CurDriver(), driverList);
    HideAllBut(CurVehicle(), vehicleList);
    isShowingRabbit = false;
}

void PanelCarport::DropIn() {
    UiDriver& driver = *CurDriver();
    Tween::StopAll(driver.object);
    // Those who come by themselves stay here. The others are lifted 25 units just below and fall
    // back to zero within changeMoveTime, gathering speed.
    driver.object.SetLocalPosition(Vector3::zero);
    if (DropsIn(driver)) {
        driver.object.SetLocalPosition({0, above, 0});
        Tween::LocalMoveTo(driver.object, Vector3::zero, changeMoveTime).Ease(Ease::InQuad);
    }
    driver.SetState(UiDriver::Come, true);
}

void PanelCarport::ShowDriver(bool setCam, bool showUIComeAnim) {
    move.Stop();
    UiDriver& driver = *CurDriver();
    Tween::StopAll(driver.object);
    HideObj();
    driver.object.Show();
    // Sets his place, scale and turn afresh, as he may come from a seat. It has to precede DropIn,
    // whose starting height it would otherwise wipe out.
    SetDriverParent(driverPosTF, false);
    if (setCam) cameraAnimator->Play("Cam_ShowDriver");
    driver.SetUpToCar(false, false);
    // The hall is put into its closed state at once, shutter shut and turntable gone, whichever
    // view was there before.
    shanYeAnimator->Play("ShanYe_Idle");
    yuanPanAnimator->object.Hide();
    DoRotateYuan->SetOn(false);
    if (showUIComeAnim) DropIn();
}

void PanelCarport::ShowVehicle(bool setCam) {
    move.Stop();
    UiDriver& driver = *CurDriver();
    UiVehicle& vehicle = *CurVehicle();
    Tween::StopAll(driver.object);
    HideObj();
    if (setCam) cameraAnimator->Play("Cam_ShowVehicle");
    // The pit is taken as already open and the turntable as already up, so this serves both as a
    // jump and as the end of a move that opened them.
    shanYeAnimator->Play("ShanYe_OpenEnd");
    yuanPanAnimator->object.Show();
    yuanPanAnimator->Play("YuanPan_Idle");
    // Only after HideObj, which turns the three effects off.
    ShowEffectOf(vehicle._name);
    // A vehicle that OpenPit kept hidden makes its appearance here.
    vehicle.object.Show();
    driver.object.Show();
    driver.SetUpToCar(true, false);
    // Gives him the seat's exact pose, also when a ride has just brought him there and its easing
    // hasn't quite finished.
    SetDriverParent(vehicle.driverPosTF, false);
    vehicle.SetState(UiVehicle::Come, true);
    driver.SetState(UiDriver::ShowOnCar, true);
}

void PanelCarport::ShowEffectOf(VehicleName name) {
    if (name == VehicleName::机甲霸王龙) SetActive(objJJBELEffect, true);
    if (name == VehicleName::似鸡龙) SetActive(objSJLEffect, true);
    if (name == VehicleName::霸王龙) SetActive(objBWLEffect, true);
}

void PanelCarport::OpenPit(const std::string& reason) {
    HideObj();
    const UiVehicle& vehicle = *CurVehicle();
    shanYeAnimator->Play("ShanYe_Open");
    yuanPanAnimator->object.Show();
    yuanPanAnimator->Play("YuanPan_Up");
    // The chosen vehicle is the one that HideObj spares, so it is switched here: on if it comes up
    // with the turntable, off if it is to enter later.
    vehicle.object.SetActive(RisesFromPit(vehicle._name));
    if (RisesFromPit(vehicle._name))
        Log::Passing(reason + " " + std::to_string(static_cast<int>(vehicle._name)));
}

void PanelCarport::SetShowDriverToVehicle() {
    EndMoves();
    // Locked before the sequence starts, because the screen over the garage opens at the same time
    // and reads the locks.
    LockVehicleView();
    move = Run(DriverToVehicle());
}

Sequence PanelCarport::DriverToVehicle() {
    // Camera, pit and ride follow one another, each waiting for the one before: the seat he flies
    // to must have come up with the turntable first.
    MoveCamera(Cam_ChangeToVehicle);
    co_await Ends(cameraAnimator, "Cam_ChangeToVehicle");
    OpenPit("UpdateDriverToVehicle");
    co_await Ends(yuanPanAnimator, "YuanPan_Up");
    const UiVehicle& vehicle = *CurVehicle();
    // Without a ride he stays on his stand until ShowVehicle puts him into the seat directly.
    if (HasRide(vehicle._name)) {
        CurDriver()->SetUpToCar(true, true);
        // Set for each ride, since every vehicle has its seat elsewhere.
        driverMovePath->SetEndPoint(*vehicle.driverPosTF);
        co_await Ride(driverMovePath, vehicle.driverPosTF);
    }
    // The camera has arrived by its own move; a jump would cut into it.
    ShowVehicle(false);
}

// Through the air to another place, of which he becomes a part at once.
Sequence PanelCarport::Ride(Ref<SpringPath> path, Ref<Object> to) {
    const Ref<Object> driver = CurDriver()->object;
    driver->SetParent(to);
    constexpr float turning = 0.5f;
    // As a part of the new place he is measured by it, so his scale and turn are eased to its own
    // over half a second instead of snapping.
    Tween::ScaleTo(driver, 1.f, turning);
    Tween::LocalTurnTo(driver, Vector3::zero, turning);
    // Only the flight is waited for. Both callers set the final pose through SetDriverParent
    // afterwards, which makes up for an easing that ends later.
    co_await HasEnded(path->SetPathMove(driver));
}

void PanelCarport::SetShowVehicleToDriver() {
    EndMoves();
    CurDriver()->ChangeToCommonAnimController();
    LockDriverView();
    // Vehicle and driver leave their riding poses before the sequence moves either of them.
    CurVehicle()->SetDriverBack();
    if (const Ref<Rob_Car_UIVehicle> robotCar = CurVehicle()->Get<Rob_Car_UIVehicle>())
        robotCar->SetDriverParamsFalse();
    Tween::StopAll(DoRotateYuan->object);
    move = Run(VehicleToDriver());
}

Sequence PanelCarport::VehicleToDriver() {
    UiDriver& driver = *CurDriver();
    // Kept from the start, because it decides both what happens before the waits and what happens
    // after them.
    const bool isOnBeast = IsBeast(CurVehicle()->_name);
    if (!isOnBeast) {
        driver.SetUpToCar(false, true);
        // He starts from wherever he sits now, which differs from vehicle to vehicle.
        driverMoveBackPath->SetStartPoint(driver.object);
        co_await Ride(driverMoveBackPath, driverPosTF);
        SetDriverParent(driverPosTF, false);
    }
    yuanPanAnimator->Play("YuanPan_Down");
    co_await Ends(yuanPanAnimator, "YuanPan_Down");
    if (isOnBeast) {
        // He has gone down on the beast and is taken off only now that the turntable is at the
        // bottom. He waits hidden at the side until ShowDriver brings him back and DropIn lets him
        // come.
        SetDriverParent(driverPosTF, true);
        driver.object.Hide();
    }
    yuanPanAnimator->object.Hide();
    DoRotateYuan->SetOn(false);
    shanYeAnimator->Play("ShanYe_Close");
    MoveCamera(Cam_ChangeToDriver);
    co_await Ends(cameraAnimator, "Cam_ChangeToDriver");
    ShowDriver(false, false);
    if (!isOnBeast) co_return;
    // Locked once more, since his entrance is a further move after the view has been set up.
    LockDriverView();
    DropIn();
}

void PanelCarport::SetChangeDriver(bool right, int lastIndex) {
    EndMoves();
    LockDriverView();
    // Data already names the new driver, so the one who leaves can be found only by the index the
    // caller kept; it must be a valid one.
    lastDriver = driverList[lastIndex];
    // EndMoves finished the tweens of the new driver alone. The old one may still be dropping and
    // has to land before he is sent sideways.
    Tween::StopAll(lastDriver->object, true);
    // Paging right sends him to x = 34, paging left to x = -34.
    move = Run(ChangeDriver(right ? beside : -beside));
}

Sequence PanelCarport::ChangeDriver(float way) {
    const Ref<Object> last = lastDriver->object;
    co_await HasEnded(Tween::LocalMoveXTo(last, way, changeMoveTime).Ease(Ease::InQuad));
    // The old driver is no longer the chosen one, so this hides him once he is out of the picture.
    // His shifted place is put right by SetDriverParent when he is next chosen.
    HideObj();
    CurDriver()->object.Show();
    // He may have been chosen elsewhere, and still sit in a vehicle.
    SetDriverParent(driverPosTF, false);
    CurDriver()->SetUpToCar(false, false);
    DropIn();
}

void PanelCarport::SetChangeVehicle() {
    EndMoves();
    LockVehicleView();
    Tween::StopAll(DoRotateYuan->object);
    move = Run(ChangeVehicle());
}

Sequence PanelCarport::ChangeVehicle() {
    yuanPanAnimator->Play("YuanPan_Down");
    shanYeAnimator->Play("ShanYe_Close");
    // The old vehicle is hidden by OpenPit, so the shutter has to be closed first or it would
    // vanish in plain sight.
    co_await Ends(shanYeAnimator, "ShanYe_Close");
    DoRotateYuan->SetOn(false);
    OpenPit("UpdateChangeVehicle");
    // The vehicle he sat in has just been hidden, and he belongs to it. Moved to the new seat now,
    // he comes up together with the new vehicle.
    SetDriverParent(CurVehicle()->driverPosTF, false);
    CurDriver()->SetUpToCar(true, false);
    co_await Ends(yuanPanAnimator, "YuanPan_Up");
    ShowVehicle(false);
}

// Each way ends in a view by itself, and whatever else moves goes on: a vehicle may still be on its
// way up when the camera leaves it.
void PanelCarport::SetShowUpdate(bool beDriver, bool beShow) {
    if (beShow)
        MoveCamera(beDriver ? Cam_DriverToUpdate : Cam_VehicleToUpdate);
    else
        MoveCamera(beDriver ? Cam_DriverToUpdateBack : Cam_VehicleToUpdateBack);
}

void PanelCarport::SetShowSpeicalAnima(bool beDriver) {
    // A show that is running is not started over, and a pet on show is left in peace.
    if (beDriver || isShowingSpeciualAnim || isShowingRabbit) return;
    UiVehicle& vehicle = *CurVehicle();
    if (vehicle._name == VehicleName::变形车) {
        const StateInfo now = vehicle.myAnimator->State();
        // It changes shape only from its resting moves as car or robot. Leaving here keeps the
        // flag below unset, so a tap a moment later still counts.
        if (!now.IsName("car_Move") && !now.IsName("rob_Move")) return;
        // The animator's own parameter tells the present shape, and the tap asks for the other
        // one.
        const bool isRobot = vehicle.myAnimator->GetBool("IsRobot");
        vehicle.SetState(isRobot ? UiVehicle::ToCar : UiVehicle::ToRobot, true);
    } else {
        vehicle.SetState(UiVehicle::SpecialIdle, true);
        CurDriver()->SetState(UiDriver::Interact, true);
    }
    isShowingSpeciualAnim = true;
}

void PanelCarport::SetShowDriver(int roleId) {
    HideAllBut(driverList[roleId], driverList);
    driverList[roleId]->object.Show();
    CurDriver()->object.SetLocalPosition(Vector3::zero);
}

Ref<UiDriver> PanelCarport::CurDriver() const {
    const int chosen = Data::self->curPlayerI;
    // While the list is still empty, as before Furnish, any index lies past its end and the result
    // is null. The index is taken to be 0 or more.
    return chosen < driverList.Count() ? driverList[chosen] : nullptr;
}

Ref<UiVehicle> PanelCarport::CurVehicle() const {
    const int chosen = Data::self->curCarI;
    return chosen < vehicleList.Count() ? vehicleList[chosen] : nullptr;
}

RoleName PanelCarport::GetCurDriverName() const {
    const Ref<UiDriver> driver = CurDriver();
    // Without a driver this is the name with the value 0, which a caller can't tell from a driver
    // who bears it.
    return driver ? driver->roleName : RoleName{};
}

void PanelCarport::SetCurDriverAnim(int state, bool needBackToIdle) {
    if (const Ref<UiDriver> driver = CurDriver()) driver->SetState(state, needBackToIdle);
}

// A beast's driver waits beside it, out of the picture, until he drops onto his stand.
void PanelCarport::SetDriverParent(const Ref<Object>& parentTF, bool isDragon) {
    const Ref<UiDriver> driver = CurDriver();
    if (!driver) return;
    driver->object.SetParent(parentTF);
    // Beside means 30 units to the left in the parent's own measure. Scale and turn are reset as
    // well, so nothing of the former seat stays with him.
    driver->object.SetLocalPosition(isDragon ? Vector3{-30, 0, 0} : Vector3::zero);
    driver->object.SetLocalScale(Vector3::one);
    driver->object.SetLocalRotation({});
}

bool PanelCarport::isPanleCarportUICar(const UiVehicle& vehicle) const {
    // Goes by the object itself: another figure of the same vehicle, made for a different screen,
    // is not the garage's.
    return IsIn(vehicleList, vehicle);
}
bool PanelCarport::isPanelCarportUIDriver(const UiDriver& driver) const {
    return IsIn(driverList, driver);
}
