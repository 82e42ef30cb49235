#include "ui/hud/TipRewardRole.h"

#include "core/GameDataSave.h"
#include "engine/screens/Image.h"
#include "ui/PlaysOnce.h"
#include "ui/float/SpriterNumberMgr.h"
#include "world/EndLessModeMgr.h"

BIND(TipRewardRole, Component) {
    FIELDS(tipRewardRoleAni, waveNum, roleIMG, rewardRoleIMG);
}

void TipRewardRole::SetShowTipRewardRole() {
    struct Reward {
        RoleType type;
        int role, wave;
    };
    static constexpr Reward rewards[] = {{RoleType::T_Car, 1, 10}, {RoleType::T_Sheep, 3, 20}};
    int next = 0;
    while (next < 2 && GameDataSave::BeHas(rewards[next].type, rewards[next].role)) ++next;
    if (next == 2) return;
    // Every other wave, beginning eight before the reward.
    const int left = rewards[next].wave - EndLessModeMgr::Instance()->waveNum;
    if (left < 2 || left > 8 || left % 2 != 0) return;
    waveNum->setNumber(left);
    roleIMG->picture = rewardRoleIMG[next];
    object.Show();
    tipRewardRoleAni->object.Show();
}

void TipRewardRole::OnFrame() {
    if (HasPlayed(tipRewardRoleAni)) tipRewardRoleAni->object.Hide();
}
