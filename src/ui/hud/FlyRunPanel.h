// What the HUD shows in the plane stage: its start and the coming of its boss.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Image;

class FlyRunPanel : public Component {
  public:
    void SetShowFlyStart() { flyStart->Show(); }
    void SetShowBossComeWarn();
    void OnShow() override;
    void OnFrame() override;

    Ref<Object> flyStart, flyBossComeWarn;
    Ref<Animator> flyStartAni, flyBossComeWarnAni;
    List<Ref<Image>> bossRaws;
    List<std::string> bossTexs;  // the king's second self, and all others
};
