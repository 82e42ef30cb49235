// The skill button: the vehicle's skill as a picture, covered while it cools down.
#pragma once

#include "engine/Component.h"

class Button;
class Image;

class SkillBtn : public Component {
  public:
    void SetSkillInit(int roleId, float cdTime);  // ready at once
    bool CanUseSkill() const { return curSkillCD <= 0; }
    void SetUseSkill();
    void OnFrame() override;

    Ref<Button> skillBtn;
    Ref<Image> skillImg, skillImgFill;
    float skillCDTime = 0, curSkillCD = 0;  // seconds
};
