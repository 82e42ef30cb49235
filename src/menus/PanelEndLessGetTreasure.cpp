#include "menus/PanelEndLessGetTreasure.h"

#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "menus/ChapterLoop.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/TipRewardRole.h"
#include "world/EndLessModeMgr.h"

void PanelEndLessGetTreasure::OpenPanel() {
    if (const auto role = TipRewardRole::RewardOf(EndLessModeMgr::Instance()->waveNum)) {
        GameDataSave::BuyRole(role->roleType, role->roleI);
        const int item = ItemID::GetRoleItemID(role->roleType, role->roleI);
        PanelShowTips::Say("恭喜获得" + UDataSupport::Instance->GetItemName(item));
        SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_LotteryGet);
    }
    ChapterLoop::self->GoOnWithRun();
}
