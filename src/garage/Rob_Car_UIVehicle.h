// The figure of the car that turns into a robot and back. While the clip of a change plays, the
// pieces of both forms, effects, sounds and the seats come and go at their points of it.
#pragma once

#include <functional>

#include "garage/UiVehicle.h"

class AudioClip;

class Rob_Car_UIVehicle : public UiVehicle {
  public:
    void SetState(int state, bool needBackToIdle) override;
    void SetRobotShow();               // it already is the robot
    void SetRobotShowRole(int roleI);  // the robot's seat as this row has it
    void SetDriverParamsFalse();       // the driver leaves: he no longer changes seats

    Ref<Object> robDriverPosTF;  // the robot's seat
    List<DriverParentInfo> robotDriverParentInfoLst;
    Ref<Object> scaleChangeTarget;  // the body, larger in one form than in the other
    float carInitScale = 1.3f, robotInitScale = 1, changeScaleToRobotTime = 1;
    List<Ref<Object>> carObjs, robotObjs;
    float hideCarTime = 0, hideRobotTime = 0, showCarTime = 0, showRobotTime = 0;
    // What the seats stand in: it shrinks and grows with the driver.
    Ref<Object> carDriverParent, robDriverParent;
    float hideCarDriverParentTime = 0, showRobDriverParentTime = 0;
    float hideRobDriverParentTime = 0, showCarDriverParentTime = 0;
    float hideCarDriverParentLastTime = 0, showRobDriverParentLastTime = 0;
    float hideRobDriverParentLastTime = 0, showCarDriverParentLastTime = 0;
    List<Ref<Object>> lunTaiEffect, jiGuangEffects, robotHandEffect, wingEffects;
    Ref<Object> bianXingEffect;
    float showJiGuangEffectTime = 0, showBianXingEffectTime = 0;
    Ref<AudioClip> carToRobAC, robToCarAC, gunAC;

  protected:
    void SubOnEnable() override;
    void SubUpdate() override;

  private:
    // What is still to happen in the change that plays.
    struct Beat {
        float time;  // of its clip
        std::function<void()> run;
        bool isForDriver = false;
    };
    // Grows with the figure's clips, so that a paused level beneath it holds neither.
    struct Growth {
        Ref<Object> node;
        float from, to, seconds, passed = 0;
    };
    void BecomeRobot();
    void BecomeCar();
    void ShowForm(bool isRobot);
    void EndChange();
    void Grow(const Ref<Object>& node, float to, float seconds);
    void StepGrowths();
    void TakeSeat(const Ref<Object>& seat);
    void PlayChangeSound(const Ref<AudioClip>& clip) const;

    const char* change = nullptr;  // the state that plays it; none while it rests
    std::vector<Beat> beats;
    std::vector<Growth> growths;
};
