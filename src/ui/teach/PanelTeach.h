// Points at the control that a step of the tutorial teaches. Other screens may borrow its finger.
#pragma once

#include "ui/PanelBase.h"

enum class TeachEnum {
    Teach_Null = 0,
    Teach_Move = 1,
    Teach_Attack = 2,
    Teach_Skill = 4,
    Teach_YSQ = 5,           // the red packet
    Teach_Dead_UP = 6,       // after the first fall: raise who fell,
    Teach_FreeUp = 7,        // for nothing,
    Teach_UpLV_Back = 13,    // come back,
    Teach_Relive_Free = 14,  // and have him mended
    Teach_FlyModelSkill = 15,
    Teach_FlyModelMove = 16,
    召唤伙伴 = 19,
    第一关目标牌前 = 20,
};

// Where the finger points.
enum class TeachFingerDic { F_LeftDown = 0, F_RightDown = 1, F_LeftUp = 2, F_RightUp = 3 };

class PanelTeach : public Panel<PanelTeach> {
  public:
    // True when the step opened.
    static bool OpenPanel(TeachEnum teachEnum, const Ref<Component>& teachBtn, int chapterI);
    static Ref<PanelTeach> GetPanel();
    static bool IsTeaching() { return self && self->teachEnum != TeachEnum::Teach_Null; }
    static bool IsOnSkillStep() {
        return bePanelActive() && self->teachEnum == TeachEnum::Teach_Skill;
    }

    void SetEndTeach(TeachEnum) {}
    void SetPointTeachBtn(bool /*bePoint*/, TeachEnum) {}
    // The finger without the rest; it comes back when show is false.
    void SetFreeTeach(const Ref<Object>& parent, Vector3 pos, bool show, TeachFingerDic fingerDic);
    void OnCreate() override { self = *this; }

    TeachEnum teachEnum = TeachEnum::Teach_Null;
    Ref<Object> teachFingerTX, teachFinger;  // the finger's holder, and what turns in it
    Ref<Object> teachLightTF;                // a ring of light around its tip
};
