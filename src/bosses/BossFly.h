// A car that unfolds into a winged robot. On the road nothing can beat it: when it has lost enough,
// it laughs, rises above the clouds, and the pet follows it there. Later in the plane stage it
// comes again, and can fall. Its states stand in BossFlyStates.h.
#pragma once

#include "bosses/SkyBoss.h"

class BossFly_AttackControl;

class BossFly : public SkyBoss {
  public:
    // On the road, called by its room; or in the sky, by the last wave.
    void SetBossFlyInSky(bool inSky);
    void HideArmAndLeg(bool behide);        // a car, or a robot
    void SetAttackControl(int attackEnum);  // throws
    void StartAttack();                     // on the road, where no path asks for one
    void Rest();                            // between two attacks
    void EndThrow();
    void BeginEscape();  // out of the stage, before a camera of its own
    void EndEscape();

    void ComeWithWave() override { SetBossFlyInSky(true); }
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    void OnBeaten() override;
    void SetDead() override;
    void SubSetAnim() override { SetFace(); }
    void OnCreate() override;
    void OnInit() override;
    void OnDispose() override;
    void UpdateLogic() override;

    // Of its HP, in the sky: there the robot car is offered, and the craft's skill taught.
    float tryPlanePercent = 0.8f, trySkillPercent = 0.5f;
    int carWithoutTry = 4;       // whoever has this vehicle is offered no other one
    float MoveToSkyOnHp = 0.5f;  // the share of its HP below which it leaves the road
    Ref<Object> BossCamera;      // films its arrival
    List<Ref<Object>> ArmTFs, LegTFs, WheelTFs;
    List<Ref<Object>> FaceTextures;
    Ref<Object> bossEscapeCamera;  // the template of the one that films its escape
    Ref<Object> SkyGasAniObj, EscapeEffectTF, AttackBackThrowAni;
    Ref<Object> wornSmoke;  // from half of its HP on
    Ref<AudioClip> GasAudioClip;
    Ref<AnimatorEvent> gasEvent;
    Vector3 DeadMoveDistance;  // of its last flight
    float DeadMoveTime = 1;

    Ref<Animator> bossEscapeCameraAni;  // while it films
    bool beProvacation = false;         // it is about to leave the road
    // The craft's skill has been shown, the robot car offered.
    bool IsTeachSkill = false, isUseRobotPlane = false;

  private:
    void SetFace();
    void SetShowEscapeEffect(bool beShow);
    void StopFilming();
    void TeachSkill();
    void LeaveRoad();

    Ref<BossFly_AttackControl> control;
};
