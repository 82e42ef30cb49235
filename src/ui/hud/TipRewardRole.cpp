/*
 * Keeps a fixed table of endless-mode rewards, tells which one a wave brings, and shows a
 * countdown card for the first entry the save doesn't hold yet. OnFrame hides the card's animation
 * when it has played.
 */
#include "ui/hud/TipRewardRole.h"

#include "core/GameDataSave.h"
#include "engine/screens/Image.h"
#include "ui/PlaysOnce.h"
#include "ui/float/SpriterNumberMgr.h"
#include "world/EndLessModeMgr.h"

BIND(TipRewardRole, Component) {
    FIELDS(tipRewardRoleAni, waveNum, roleIMG, rewardRoleIMG);
}

namespace {
struct Reward {
    Role role;
    int wave;
};
constexpr Reward rewards[] = {{{RoleType::T_Car, 1}, 10}, {{RoleType::T_Sheep, 3}, 20}};

bool IsOwned(const Reward& reward) {
    return GameDataSave::BeHas(reward.role.roleType, reward.role.roleI);
}
}  // namespace

std::optional<Role> TipRewardRole::RewardOf(int wave) {
    for (const Reward& reward : rewards)
        if (reward.wave == wave && !IsOwned(reward)) return reward.role;
    return std::nullopt;
}

void TipRewardRole::SetShowTipRewardRole() {
    int next = 0;
    while (next < 2 && IsOwned(rewards[next])) ++next;
    if (next == 2) return;
    // Every other wave, beginning eight before the reward.
    const int left = rewards[next].wave - EndLessModeMgr::Instance()->waveNum;
    // With wave 10 as the next reward, the card comes at waves 2, 4, 6 and 8, showing 8, 6, 4 and
    // 2.
    if (left < 2 || left > 8 || left % 2 != 0) return;
    waveNum->setNumber(left);
    // The pictures follow the order of rewards.
    roleIMG->picture = rewardRoleIMG[next];
    object.Show();
    tipRewardRoleAni->object.Show();
}

void TipRewardRole::OnFrame() {
    if (HasPlayed(tipRewardRoleAni)) tipRewardRoleAni->object.Hide();
}
