#include "bosses/Boss0_1.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/SkillBtn.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/PanelTryUseRole.h"

BIND(Boss0_1, LandBoss) {
    FIELDS(BigDaoDanTF, BigDaoDanTip, DurnoFaile);
}
BIND(EnterBoss0_1, BossEnter) {
    FIELD(enterReday);
}
BIND(AttackBoss0_1, BossAttack) {}

namespace {
constexpr int missileAttack = 3;
constexpr float arenaDepth = 10;
constexpr float rageBeforeDeath = 1;                          // seconds
constexpr float shareForLesson = 0.2f, shareForHelp = 0.85f;  // of its HP
}  // namespace

void Boss0_1::SubOnEnable() {
    IsTeachSkill = IsUseRobotTank = false;
    LandBoss::SubOnEnable();
    SetActive(BigDaoDanTF, true);
    FrameFight();
}

void Boss0_1::GetAttackI() {
    LandBoss::GetAttackI();
    if (curAttackI == missileAttack) SoundEffectMgr::self->SetPlayEffectAC(BigDaoDanTip);
}

void Boss0_1::OnBeaten() {
    PilotPlays("Angry");
    Tool::SetCoroutine(
        *this, [this] { setDead(); }, rageBeforeDeath);
}

void Boss0_1::setDead() {
    if (isDead) return;
    isDead = true;
    KeepWin();
    SetState(StateEnum::Dead);
    if (!DurnoFaile.IsEmpty())
        SoundEffectMgr::self->SetPlayEffectAC(
            DurnoFaile[Random::effects.Below(0, DurnoFaile.Count())]);
}

void EnterBoss0_1::OnClipEnd() {
    Own().PilotPlays("Start");
    SoundEffectMgr::self->SetPlayEffectAC(enterReday);
    Own().BeginFight(arenaDepth);
}

void AttackBoss0_1::OnEnter() {
    StateOf::OnEnter();
    if (target->curAttackI == missileAttack) SetActive(Own().BigDaoDanTF, false);
    const int firstAttack = Own().isFollowCAlreadDead ? 2 : 0;
    if (target->curAttackI == firstAttack) Own().PilotPlays("Happy");
}

void AttackBoss0_1::OnLeave() {
    StateOf::OnLeave();
    if (target) SetActive(Own().BigDaoDanTF, true);
}

// In the first level the golden driver comes to help, and the player, who has not used a skill yet,
// needs one for the last part of this fight.
void Boss0_1::SetTeach() {
    const Data& data = *Data::self;
    const bool isFirstLevel = !data.endlessMode && data.selectChapterI == 0;
    if (data.isDirectStart || !isFirstLevel || isDead || !data.IsHeroStanding()) return;
    constexpr int goldenDriver = 5;
    const float left = static_cast<float>(curHp) / static_cast<float>(maxHp);
    if (left <= shareForHelp && !std::exchange(IsUseRobotTank, true))
        PanelTryUseRole::OpenPanel(RoleType::T_Sheep, goldenDriver, false);
    if (left <= shareForLesson && !IsTeachSkill)
        IsTeachSkill = PanelTeach::OpenPanel(TeachEnum::Teach_Skill, GamePanel::self->skillBtn,
                                             data.selectChapterI);
}
