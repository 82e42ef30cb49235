// The garage, to which the game comes back from every level: a hall with one model of every driver
// and vehicle. This is what its models ask of it, and the locks of its screens, which they open as
// soon as a move has come to rest.
#pragma once

#include "core/RoleName.h"
#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class DoRotate;
class UiDriver;
class UiVehicle;

class PanelCarport : public Component {
  public:
    static Ref<PanelCarport> self;

    Ref<UiDriver> CurDriver() const;  // the chosen one; none before the garage is furnished
    RoleName GetCurDriverName() const;
    void SetCurDriverAnim(int state, bool needBackToIdle);
    void SetDriverParent(const Ref<Object>& parentTF, bool isDragon);
    bool isPanleCarportUICar(const UiVehicle& vehicle) const;

    void OnCreate() override { self = *this; }

    Ref<Animator> cameraAnimator, yuanPanAnimator;
    Ref<DoRotate> DoRotateYuan;  // turns the vehicle while nothing else happens
    List<Ref<UiDriver>> driverList;
    List<Ref<UiVehicle>> vehicleList;

    bool beChangeAni = false, beChangeVehicleAni = false;  // a driver, a vehicle is being changed
    bool isCanClickDriverStartBtn = true, isCanClickDriverBackBtn = true;
    bool isCanClickVehicleStartBtn = true, isCanClickVehicleBackBtn = true;
    bool isShowingSpeciualAnim = false;  // somebody shows off after a tap
};
