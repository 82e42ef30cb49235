// Between two waves of an endless run: how many are left until it rewards the next role.
#pragma once

#include <optional>

#include "core/ItemID.h"
#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Image;
class SpriteNumber;

class TipRewardRole : public Component {
  public:
    static std::optional<Role> RewardOf(int wave);  // none that is there already

    void SetShowTipRewardRole();
    void OnFrame() override;

    Ref<Animator> tipRewardRoleAni;
    Ref<SpriteNumber> waveNum;
    Ref<Image> roleIMG;
    List<std::string> rewardRoleIMG;  // pictures: the vehicle, the driver
};
