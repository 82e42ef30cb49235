// The HUD of the plane stage: the craft's skill, the distance where that counts, and
// the cards for its start and the coming of its boss.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Image;
class SkillBtn;
class SpriteNumber;

class FlyRunPanel : public Component {
  public:
    void SetShowFlyStart() { flyStart->Show(); }
    void SetShowBossComeWarn(const std::string& picture);
    bool CanUseSkill() const;
    void UseSkill();
    void OnShow() override;
    void OnFrame() override;

    Ref<Object> flyStart, flyBossComeWarn;
    Ref<Animator> flyStartAni, flyBossComeWarnAni;
    Ref<Image> bossFace;
    Ref<SkillBtn> skillBtn;
    Ref<Object> distance;
    Ref<SpriteNumber> distanceNum;
};
