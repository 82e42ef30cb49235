/*
 * Shows the parts of an attack in list order as the fighter's clip passes their start times, and
 * hides the skill object when they are done. CurSkillStepI counts the parts started, so it is also
 * the index of the next one. NormalSkill watches over the started parts together, while Skill
 * auto-hides just the newest and acts only in the state "Skill".
 */
#include "combat/StepSkill.h"

#include "core/Data.h"
#include "player/FollowC.h"
#include "player/Player.h"

BIND_RECORD(StepSkill::SkillStep) {
    FIELDS(StartWithAnim, HideWithAnim, isAutoHide, skillStepTF);
}
BIND(StepSkill, Component) {
    FIELD(SkillSteps);
}
BIND(NormalSkill, StepSkill) {
    FIELDS(skillCd, SkillAnimSpeed, delayDisable);
}
BIND(Skill, StepSkill) {
    FIELD(isStopByFrozen);
}

void StepSkill::OnCreate() {
    biont = GetInParents<Biont>();
}

void StepSkill::OnShow() {
    CurSkillStepI = 0;
}

void StepSkill::OnHide() {
    for (const SkillStep& step : SkillSteps) step.skillStepTF->Hide();
}

const StepSkill::SkillStep* StepSkill::CurSkillStep() const {
    return CurSkillStepI > 0 ? &SkillSteps[CurSkillStepI - 1] : nullptr;
}

void StepSkill::StartNextStep(float clipTime) {
    if (CurSkillStepI >= SkillSteps.Count()) return;
    const SkillStep& next = SkillSteps[CurSkillStepI];
    // A part waits for the one before it, whatever its own time: with starts of 0.5 and 0.2, the
    // second shows a frame after the first.
    if (clipTime < next.StartWithAnim) return;
    ++CurSkillStepI;
    next.skillStepTF->Show();
}

void StepSkill::HideWhenOver(const SkillStep& step, float clipTime) {
    if (step.isAutoHide && clipTime >= step.HideWithAnim) step.skillStepTF->Hide();
}

void StepSkill::LookAtSteps() {
    isAllSonHide = std::none_of(SkillSteps.begin(), SkillSteps.end(),
                                [](const SkillStep& step) { return step.skillStepTF->IsActive(); });
}

void NormalSkill::OnFrame() {
    if (!biont->GetIsCanUpdate()) return;
    const float clipTime = biont->curAnimatorStateInfo.normalizedTime;
    // Hiding comes before starting, so a part shown in this frame stays until the next one at
    // least. LookAtSteps comes last because it must see the result of both.
    for (int i = 0; i < CurSkillStepI; ++i) HideWhenOver(SkillSteps[i], clipTime);
    StartNextStep(clipTime);
    LookAtSteps();
    // IsAtLastStep is false for an empty list, so Last() is called only when there is a part.
    if (IsAtLastStep() && isAllSonHide && clipTime >= SkillSteps.Last().HideWithAnim) object.Hide();
}

void NormalSkill::OnHide() {
    if (!delayDisable) StepSkill::OnHide();
}

namespace {
// The hero's skill has the picture to itself.
void MakePetWait(const Biont& fighter, bool isWaiting) {
    if (FollowC::self && Data::self->CurPlayer.Get() == &fighter)
        FollowC::self->SetPlayerInSkill(isWaiting);
}
}  // namespace

void Skill::OnShow() {
    StepSkill::OnShow();
    MakePetWait(*biont, true);
}

void Skill::OnHide() {
    StepSkill::OnHide();
    MakePetWait(*biont, false);
}

void Skill::OnFrame() {
    if (!biont->curAnimatorStateInfo.IsName("Skill")) return;
    const float clipTime = biont->curAnimatorStateInfo.normalizedTime;
    if (isStopByFrozen && biont->curDebuffType == HurtType::Forzen) object.Hide();
    if (const SkillStep* const current = CurSkillStep()) HideWhenOver(*current, clipTime);
    StartNextStep(clipTime);
    LookAtSteps();
    // Once the last part has started, the skill outlasts the clip until no part shows. Before
    // that, the clip's end at 1 hides it, and parts not yet started are dropped.
    if (IsAtLastStep() && !isAllSonHide) return;
    if (clipTime >= 1) object.Hide();
}
