// Between two waves of an endless run: how many are left until it rewards the next role.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Image;
class SpriteNumber;

class TipRewardRole : public Component {
  public:
    void SetShowTipRewardRole();
    void OnFrame() override;

    Ref<Animator> tipRewardRoleAni;
    Ref<SpriteNumber> waveNum;
    Ref<Image> roleIMG;
    List<std::string> rewardRoleIMG;  // pictures: the vehicle, the driver
};
