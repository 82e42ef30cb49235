// The garage, to which the game comes back from every level: a hall with one figure of each driver
// and vehicle, a stand for the driver, a turntable that rises out of a pit, and the camera between
// them. The screens over it start its moves and read its locks; the figures open those again as
// soon as they and the camera have come to rest. Hidden, it costs nothing, and it lives for good.
#pragma once

#include "core/RoleName.h"
#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class DoRotate;
class SpringPath;
class UiDriver;
class UiVehicle;
enum class VehicleName;

class PanelCarport : public Component {
  public:
    static Ref<PanelCarport> self;

    // Throws an Error when it can't move: the way into every level leads through it, and its
    // screens wait for its moves.
    static void Check();

    // The two views, at once. With setCam the camera jumps there.
    void ShowDriver(bool setCam, bool showUIComeAnim);  // he may drop in
    void ShowVehicle(bool setCam);                      // with the driver on it

    // Moves from one view to the other. The screens open at the same time.
    void SetShowDriverToVehicle();
    void SetShowVehicleToDriver();
    // Moves after the player has paged, and the choice in Data is a new one.
    void SetChangeDriver(bool right, int lastIndex);
    void SetChangeVehicle();
    // The camera goes up close, to raise the driver or the vehicle, or comes back.
    void SetShowUpdate(bool beDriver, bool beShow);
    // After a tap the vehicle shows off, and the driver on it joins in. A tap on a driver alone
    // does nothing.
    void SetShowSpeicalAnima(bool beDriver);
    void SetShowDriver(int roleId);  // any of them on the stand; for scripts

    // The chosen ones; none before the garage is furnished.
    Ref<UiDriver> CurDriver() const;
    Ref<UiVehicle> CurVehicle() const;
    RoleName GetCurDriverName() const;
    void SetCurDriverAnim(int state, bool needBackToIdle);
    void SetDriverParent(const Ref<Object>& parentTF, bool isDragon);
    bool isPanleCarportUICar(const UiVehicle& vehicle) const;
    bool isPanelCarportUIDriver(const UiDriver& driver) const;
    bool IsRabbitShow() const { return isShowingRabbit; }

    void OnCreate() override;
    void OnShow() override;

    Ref<Animator> cameraAnimator, shanYeAnimator, yuanPanAnimator;  // eye, shutter, turntable
    Ref<DoRotate> DoRotateYuan;  // turns the vehicle while nothing else happens
    float changeMoveTime = 0.5f;
    Ref<SpringPath> driverMovePath, driverMoveBackPath;  // from the stand to a seat, and back
    Ref<Object> driverPosTF, vehiclePosTF;
    Ref<Object> objJJBELEffect, objBWLEffect, objSJLEffect;  // about the three beasts
    List<Ref<UiDriver>> driverList;
    List<Ref<UiVehicle>> vehicleList;
    Ref<UiDriver> lastDriver;  // who made room for the chosen one

    bool beChangeAni = false, beChangeVehicleAni = false;  // a driver, a vehicle is being changed
    bool isCanClickDriverStartBtn = true, isCanClickDriverBackBtn = true;
    bool isCanClickVehicleStartBtn = true, isCanClickVehicleBackBtn = true;
    bool isShowingSpeciualAnim = false;  // somebody shows off after a tap
    bool isShowingRabbit = false;        // a pet is on show beside him, and no tap disturbs it

  private:
    void Furnish();
    void CheckStates() const;
    void LockDriverView();
    void LockVehicleView();
    void EndMoves();
    void HideEffects();
    void HideObj();
    void ShowEffectOf(VehicleName name);
    void DropIn();
    void OpenPit(const std::string& reason);
    void MoveCamera(int state);

    Sequence DriverToVehicle();
    Sequence VehicleToDriver();
    Sequence ChangeDriver(float way);
    Sequence ChangeVehicle();
    Sequence Ride(Ref<SpringPath> path, Ref<Object> to);

    Running move;
};
