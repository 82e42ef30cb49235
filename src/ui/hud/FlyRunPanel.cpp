#include "ui/hud/FlyRunPanel.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/TimeScale.h"
#include "engine/Input.h"
#include "engine/screens/Image.h"
#include "player/FollowC.h"
#include "ui/PlaysOnce.h"
#include "ui/float/SpriterNumberMgr.h"
#include "ui/hud/SkillBtn.h"
#include "ui/teach/PanelTeach.h"
#include "world/ChapterMgr.h"
#include "world/FlyShootModel.h"

BIND(FlyRunPanel, Component) {
    FIELDS(flyStart, flyBossComeWarn, flyStartAni, flyBossComeWarnAni, bossFace);
    FIELDS(skillBtn, distance, distanceNum);
    CALL(UseSkill);
}

void FlyRunPanel::OnShow() {
    flyStart->Hide();
    flyBossComeWarn->Hide();
    if (distanceNum) distanceNum->setNumber(0);
    SetActive(distance, ChapterMgr::self->CurChapterType() == ChapterTargetType::FlyDistance);
    if (skillBtn) skillBtn->curSkillCD = 0;
}

void FlyRunPanel::OnFrame() {
    if (flyStart->IsActive() && HasPlayed(flyStartAni)) flyStart->Hide();
    if (flyBossComeWarn->IsActive() && HasPlayed(flyBossComeWarnAni)) flyBossComeWarn->Hide();
    if (distanceNum && FlyShootModel::self) distanceNum->setNumber(FlyShootModel::self->showDis);
    // Like a thumb, the key doesn't reach the button below a pause.
    const bool isReached =
        !TimeScale::GetCurIsPause() || PanelTeach::IsOn(TeachEnum::Teach_FlyModelSkill);
    if (Input::IsPressed("K") && isReached) UseSkill();
}

bool FlyRunPanel::CanUseSkill() const {
    return FollowC::self && !FollowC::self->isDead && !Data::self->BeBtnDisable() &&
           skillBtn->CanUseSkill();
}

void FlyRunPanel::UseSkill() {
    if (!CanUseSkill()) return;
    FollowC::self->SetFlySkill();
    skillBtn->SetUseSkill();
    if (PanelTeach::self) PanelTeach::self->SetEndTeach(TeachEnum::Teach_FlyModelSkill);
}

void FlyRunPanel::SetShowBossComeWarn(const std::string& picture) {
    bossFace->picture = picture;
    flyBossComeWarn->Show();
    SoundEffectMgr::Play(&SoundEffectMgr::E_SkyBossWarn);
}
