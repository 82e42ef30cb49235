#include "ui/hud/FlyRunPanel.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Input.h"
#include "engine/screens/Image.h"
#include "player/FollowC.h"
#include "ui/PlaysOnce.h"
#include "ui/float/SpriterNumberMgr.h"
#include "ui/hud/SkillBtn.h"
#include "world/ChapterMgr.h"
#include "world/FlyShootModel.h"

BIND(FlyRunPanel, Component) {
    FIELDS(flyStart, flyBossComeWarn, flyStartAni, flyBossComeWarnAni, bossFace);
    FIELDS(steerTip, skillBtn, distance, distanceNum);
    CALL(UseSkill);
}

void FlyRunPanel::OnShow() {
    flyStart->Hide();
    flyBossComeWarn->Hide();
    SetActive(steerTip, true);
    SetActive(distance, ChapterMgr::self->CurChapterType() == ChapterTargetType::FlyDistance);
    if (skillBtn) skillBtn->curSkillCD = 0;
}

void FlyRunPanel::OnFrame() {
    if (flyStart->IsActive() && HasPlayed(flyStartAni)) flyStart->Hide();
    if (flyBossComeWarn->IsActive() && HasPlayed(flyBossComeWarnAni)) flyBossComeWarn->Hide();
    const Ref<FollowC> craft = FollowC::self;
    if (craft && craft->curFlyMoveSpeed > craft->flyMoveSpeed) SetActive(steerTip, false);
    if (distanceNum && FlyShootModel::self) distanceNum->setNumber(FlyShootModel::self->showDis);
    if (Input::IsPressed("K")) UseSkill();
}

void FlyRunPanel::UseSkill() {
    if (!FollowC::self || FollowC::self->isDead || Data::self->BeBtnDisable() ||
        !skillBtn->CanUseSkill())
        return;
    FollowC::self->SetFlySkill();
    skillBtn->SetUseSkill();
}

void FlyRunPanel::SetShowBossComeWarn(const std::string& picture) {
    bossFace->picture = picture;
    flyBossComeWarn->Show();
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_SkyBossWarn);
}
