// An attack that is a child object of its fighter: shown for the length of an attack clip, it shows
// its own parts (hit zones, shots, effects) one after another at points of that clip, and hides
// itself when they are done.
#pragma once

#include "combat/Biont.h"

class StepSkill : public Component {
  public:
    struct SkillStep {
        float StartWithAnim = 0, HideWithAnim = 0;  // clip times
        bool isAutoHide = false;
        Ref<Object> skillStepTF;
    };

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    Ref<Biont> biont;  // the fighter above it
    List<SkillStep> SkillSteps;
    int CurSkillStepI = 0;  // how many have started
    bool isAllSonHide = false;

  protected:
    const SkillStep* CurSkillStep() const;
    bool IsAtLastStep() const { return CurSkillStepI > 0 && CurSkillStepI == SkillSteps.Count(); }
    void StartNextStep(float clipTime);  // one a frame at most
    static void HideWhenOver(const SkillStep& step, float clipTime);
    void LookAtSteps();  // whether any still shows
};

// An enemy's or boss's attack.
class NormalSkill : public StepSkill {
  public:
    void OnFrame() override;
    void OnHide() override;

    float skillCd = 0;          // before the owner's next attack
    Curve SkillAnimSpeed;       // of the animator, over the clip
    bool delayDisable = false;  // its parts outlive it
};

// The same for a fighter whose animator plays a state named "Skill".
class Skill : public StepSkill {
  public:
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    bool isStopByFrozen = false;
};
