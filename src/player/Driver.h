// The character on the vehicle's seat. It has no game logic of its own: it mirrors the hero's state
// on its own animator and falls back to driving when a clip is over.
#pragma once

#include "core/RoleName.h"
#include "engine/List.h"
#include "player/Player.h"

class AnimatorGraph;

class Driver : public Component {
  public:
    // Numbers of the drivers' animators beyond the hero's states.
    enum class StateType {
        Skill = 4,
        None = 30,
        Idle = 31,
        Hurt = 32,
        Show = 33,
        Stun = 34,
        Summon = 35,
        Win = 36,
        SpecialIdle = 37,
        JumpOff = 38,
        UI_Come = 39,
        UI_IdleSpecial = 40,
        UI_Interact = 41,
        GiftCome = 42,
        GiftPose = 43,
        LiBaoCome = 44,
        LiBaoIdle = 45,
    };
    struct DriverAniController {
        VehicleType _vehicleType{};
        Ref<AnimatorGraph> _aniController;
    };

    void SetVehicle(Ref<Player> vehicle);  // binds it, and sits as that vehicle needs
    void SetVehicleAni(VehicleType type);
    void GetOff();  // and leave all to his own hero
    void SetState(Player::StateEnum state);
    void SetAnimator(int aniI);  // without remembering it
    void SetForward(float forward);
    void SetBoardI(int boardI);
    Ref<AudioClip> EntranceVoice() const;  // about what this level asks for
    void OnCreate() override;
    void OnFrame() override;

    RoleName _roleName{};
    Ref<AnimatorGraph> _nomalAniController, onFoot;
    List<DriverAniController> _driverAniControllers;
    // Entrance voices by the kind of level.
    Ref<AudioClip> roleComeACInBossLevel, roleComeACInNumLevel, roleComeACInRescueLevel,
        roleComeACInZhongdianLevel, roleComeACInTimeLimitLevel;
    Ref<AudioClip> hurtAC, carNeededRepaireAC;
    Ref<Animator> animator;
    Player::StateEnum curStateType = Player::StateEnum::Move;
    StateInfo stateInfo;
    Ref<Player> _vehicleParent;

  private:
    bool IsClipOver() const;
};
