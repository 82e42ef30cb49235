// A role's figure in the roster's carousel and among the prizes. It makes an entrance when it comes
// into view and shows off when it is tapped. Some are special: one stamps in, the golden one brings
// fireworks, and one rides a toy car that turns into a robot, which it remembers.
#pragma once

#include <functional>

#include "core/RoleType.h"
#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/StateBehaviour.h"

class AudioClip;
class GandroUI;

class UiRole : public Component {
  public:
    // Its animator's "StateI". Drivers rest in Move, vehicles in Stand.
    enum class State { None, Special, PaQi, Move, Transform, TransformCar, Stand };

    // The pieces of a figure with two forms, and when they change within the clip.
    struct CarRobotTF {
        List<Ref<Object>> CarObjs, RobotObjs;
        Ref<Object> carHeadObj, robotHeadObj;
        List<Ref<Object>> carEffectObj, robotEffectObj;
        List<Ref<Object>> carToRobotJiGuang, carToRobotPenQi;  // laser and jets
        Ref<AudioClip> jiGuangAudioClip;
        float carToRobotJiGuangTM = 0, carToRobotPenQiTM = 0;
        float CtoR_CarHeadDisTM = 0, CtoR_RobotHeadShowTM = 0;
        float RtoC_RobotHeadDisTM = 0, RtoC_CarHeadShowTM = 0;
        float CarInitScale = 1, RobotInitScale = 1;
        Ref<Object> carAniHuanRao, robotAniHuanRao_SF, robotAniHuanRao_CX;  // lights around them
    };

    void SetRoleI(int i) { roleI = i; }
    void showRoleAppear();           // its entrance
    void SetShowSpecialAni();        // after a tap
    void ShowTransformCarToRobot();  // the robot at once, as a prize
    void SetAnimParam(State carState);

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;

    RoleType roleType{};
    Ref<Animator> myAnimator;
    float SpecialAniDelay = 0;                   // from the entrance to the first show-off
    float SpecialDelayTM = 0, soundDelayTM = 0;  // until the next show-off, the next voice
    int roleI = 0;

    bool BeJiJia = false;

    bool BeHuangJin = false;
    Ref<Object> Tank_Win_Ani, Tank_DuoJiaoAni, Tank6_ShouAni;
    float TankWinAniTime = 0.55f, TankDuoJiaoTime = 0.65f, Tank6_ShouZhuanAniTime = 0.35f;
    Ref<AudioClip> Tank6_ShouZhuanAudio;
    float Tank6_ShouZhuanAudioTime = 0.33f;

    bool BeTransformPlayer = false;
    static inline bool BeTransformRobot = false;  // the form that is remembered
    CarRobotTF CarAndRobotInfo;
    Ref<Object> bodyTF;
    float AutoTransformDelayTM = 0;  // on the drivers' screens it changes by itself; 0: never

  private:
    // Something that happens once in a clip, as soon as that has come so far.
    struct Beat {
        float time;
        std::function<void()> run;
    };
    bool IsDriver() const { return roleType == RoleType::T_Sheep; }
    Sequence CheckAppear();
    Sequence ShowAppearSpecialAni();
    Sequence ShowSpecialAniDelay();
    Sequence SpecialAudioClipDelay();
    Sequence TransformDelay(bool beTranscar);
    Sequence TransformAniOver();
    Sequence ShowRobotLights();
    void SetShowSpecialAudioClip();
    void PlanFireworks();
    void SortBeats();
    void RunBeats();
    void CheckTransform();
    void SetTransformRobotToCar();
    void PlanChange(bool toCar);
    void EndTransform();
    void InitRobotCarAni();
    void ShowCarOrRobot(bool showCar);

    StateInfo curAnimatorStateInfo;
    std::string beatsOf;  // the state whose clip the beats belong to
    std::vector<Beat> beats;
    Ref<GandroUI> gandroUI;
    bool beAppearAni = false, beShowSpecialAni = false;  // taps do nothing
    bool beShowAppearAni = false, beSpecialAudioClip = false;
    bool beUiShowRobot = false;      // a robot, whatever is remembered
    float curAutoTransDelayTM = -1;  // since the last change; -1: not counting
    bool beTransformAniOver = true;
};
