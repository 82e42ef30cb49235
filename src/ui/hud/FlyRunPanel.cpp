#include "ui/hud/FlyRunPanel.h"

#include "core/SoundEffectMgr.h"
#include "engine/screens/Image.h"
#include "ui/PlaysOnce.h"
#include "world/ChapterMgr.h"

BIND(FlyRunPanel, Component) {
    FIELDS(flyStart, flyBossComeWarn, flyStartAni, flyBossComeWarnAni, bossRaws, bossTexs);
}

void FlyRunPanel::OnShow() {
    flyStart->Hide();
    flyBossComeWarn->Hide();
}

void FlyRunPanel::OnFrame() {
    if (flyStart->IsActive() && HasPlayed(flyStartAni)) flyStart->Hide();
    if (flyBossComeWarn->IsActive() && HasPlayed(flyBossComeWarnAni)) flyBossComeWarn->Hide();
}

void FlyRunPanel::SetShowBossComeWarn() {
    const ChapterMgr::ChapterContrl* const chapter = ChapterMgr::self->Chapter();
    const bool isSecondKing = chapter && chapter->bossEnum == ChapterBossEnum::机甲墨岩王二世;
    for (const Ref<Image>& picture : bossRaws) picture->picture = bossTexs[isSecondKing ? 0 : 1];
    flyBossComeWarn->Show();
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_SkyBossWarn);
}
