// A driver's figure in the menus: on his stand, on a vehicle's seat, and wherever a screen shows
// him. He plays the state that he is asked for and goes back to standing or sitting by himself. In
// the garage he opens the locks of the driver screens once he and the camera have come to rest.
#pragma once

#include "core/RoleName.h"
#include "engine/List.h"
#include "engine/animation/StateBehaviour.h"
#include "player/Driver.h"
#include "player/VehicleType.h"

class PanelCarport;

class UiDriver : public Component {
  public:
    // What his animator's "StateI" can be.
    enum : int {
        Idle = 0,
        Board = 10,
        GetOff = 11,
        IdleOnCar = 31,
        ShowOnCar = 33,
        Interact = 37,
        Come = 39,
        SpecialIdle = 40,
        None = -1,  // plays a state by name
    };

    void SetState(int state, bool needBackToIdle);
    void Play(int state) { SetState(state, true); }  // once; for buttons and scripts
    void SetUpToCar(bool beToCar, bool beChange);    // onto a seat or his feet; at once or by a hop
    void ChangeAnimatorController(VehicleType type);
    void ChangeToCommonAnimController();
    void SetGiftShow();   // he comes as a gift
    void SetLiBaoShow();  // he comes with a pack

    void OnShow() override;
    void OnFrame() override;

    List<Ref<Object>> showOnGround, showOnCar;
    RoleName roleName{};
    Ref<Animator> myAnimator;
    bool beOnCar = false;
    bool beChange = false;  // hops on or off
    // How long he and the camera settle before the garage's locks open.
    float canChangeRoleTime = 1, canClickStartBtnTime = 1, canClickBackBtnTime = 1;
    float eyeStopIdleTime = 4, eyeMoveIdle1Time = 1.8f;
    bool beGiftShow = false;
    Ref<Object> idleEffect;  // while a pet is on show beside him
    Ref<Object> uiComeEffect;
    List<Ref<Object>> specialIdleEffect;
    bool beShowInGift = false;  // belongs to a screen, and never touches the garage
    List<Driver::DriverAniController> animatroControllers;
    bool needBackToIdle = false;

  private:
    PanelCarport* Garage() const;  // none for a screen's figure
    void OpenLocks(PanelCarport& garage);
    void GoOnAfterClip();
    void ShowEntrance(const char* state);

    float changeRoleTimer = 0, startBtnClickTimer = 0, backBtnClickTimer = 0;
};

// On both of his idles: he looks straight ahead for a while, then round, and so on.
class UIIdleExchange : public StateBehaviour {
  public:
    void OnEnter() override;
    void OnUpdate() override;

    bool isEyeMove = false;

  private:
    float endTime = 0;
};
