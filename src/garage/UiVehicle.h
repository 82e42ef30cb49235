// A vehicle's figure in the menus: on the garage's turntable, and wherever a screen shows it. It
// has a seat for a driver's figure, shows off when it is asked to, and goes back to waiting by
// itself. In the garage it opens the locks of the vehicle screens once it and the camera rest.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "player/DriverParentInfo.h"
#include "player/VehicleType.h"

class Animator;
class AnimatorEvent;
class PanelCarport;
struct StateInfo;

enum class VehicleName {
    吉普 = 1,
    摩托 = 2,
    坦克 = 3,
    战车 = 4,
    机甲 = 5,
    变形车 = 6,
    霸王龙 = 7,
    似鸡龙 = 8,
    机甲霸王龙 = 9
};

class UiVehicle : public Component {
  public:
    // What its animator's "StateI" can be.
    enum : int {
        Idle = 0,
        ToRobot = 16,
        ToCar = 18,
        Come = 39,
        SpecialIdle = 40,
        GiftCome = 42,
        GiftPose = 43,
        OfferCome = 44,
    };

    virtual void SetState(int state, bool needBackToIdle);
    void Play(int state) { SetState(state, true); }  // once; for buttons and scripts
    void SetGiftPose();
    void SetShowEffectParticle();  // what always burns and steams about it
    void SetDriverBack();          // the driver leaves: nothing follows by itself any more
    VehicleType SeatType() const;  // how a driver sits on it

    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    Ref<Object> driverPosTF;  // the seat
    VehicleName _name{};
    Ref<Animator> myAnimator;
    List<DriverParentInfo> driverParentInfoLst;  // without one, the seat is where the figure has it
    // How long it and the camera settle before the garage's locks open.
    float canChangeCarTime = 1, canClickStartBtnTime = 1, canClickBackBtnTime = 1;
    float timeDelay = 0;  // until it first flashes as when it shows off, once shown; 0: it does not
    bool beShowInGift = false;  // belongs to a screen, and never touches the garage
    List<Ref<Object>> alwaysShowEffectParticleScalers, uiIdleSpeciualEffect;
    Ref<AnimatorEvent> _comeShowAnimaEffect, _specialIdleAnimaEffect;
    bool needBackToIdle = false;

  protected:
    virtual void SubOnEnable() {}
    virtual void SubUpdate() {}
    PanelCarport* Garage() const;  // none for a screen's figure
    // As the garage's driver needs it; the first row for everybody else.
    void PlaceSeat(const Ref<Object>& seat, const List<DriverParentInfo>& rows) const;
    static void Speak();

  private:
    void OpenLocks(PanelCarport& garage);
    void GoBackToIdle();
    Sequence ShowTransformToRobot();
    Sequence DelayShow();

    Running change;           // into the robot, after it has shown itself
    bool isFlashing = false;  // by itself, whatever clip it plays
    float changeCarTimer = 0, startBtnClickTimer = 0, backBtnClickTimer = 0;
};
