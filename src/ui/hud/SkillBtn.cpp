/*
 * Counts a skill's cooldown down and draws it as a cover; SetUseSkill starts it without checking,
 * so callers ask CanUseSkill first.
 */
#include "ui/hud/SkillBtn.h"

#include "engine/Clock.h"
#include "engine/screens/Button.h"
#include "engine/screens/Image.h"
#include "ui/hud/GamePanel.h"

BIND(SkillBtn, Component) {
    FIELDS(skillBtn, skillImg, skillImgFill, skillCDTime, curSkillCD);
}

void SkillBtn::OnFrame() {
    curSkillCD = std::max(curSkillCD - Clock::deltaTime, 0.f);
    // With 2 of 8 seconds left, a quarter stays covered.
    const float cover = skillCDTime > 0 ? curSkillCD / skillCDTime : 0;
    skillImgFill->fillAmount = skillBtn->IsOn() ? cover : 1;
}

void SkillBtn::SetSkillInit(int roleId, float cdTime) {
    skillCDTime = cdTime;
    curSkillCD = 0;
    skillImg->picture = GamePanel::self->skillBtnImgSpr[roleId];
    object.Show();
}

void SkillBtn::SetUseSkill() {
    curSkillCD = skillCDTime;
    skillImgFill->fillAmount = 1;
}
