// Points at the control that a step of the tutorial teaches.
#pragma once

#include "ui/PanelBase.h"

enum class TeachEnum { NONE = 0, Teach_Move = 1, Teach_Skill = 4 };

class PanelTeach : public Panel<PanelTeach> {
  public:
    // True when the step opened.
    static bool OpenPanel(TeachEnum teachEnum, const Ref<Component>& teachBtn, int chapterI);
    static bool IsOnSkillStep() {
        return bePanelActive() && self->teachEnum == TeachEnum::Teach_Skill;
    }

    TeachEnum teachEnum = TeachEnum::NONE;
};
