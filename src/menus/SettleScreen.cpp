/*
 * Gives result screens a common beginning and end. BeginResults frees the controls, silences the
 * looping sound, swaps the HUD for the page and clears the mark of leaving; BeginToLeave sets that
 * mark and tears the page down. In between, the parts that offer a role can be shown, hidden and
 * refreshed.
 */
#include "menus/SettleScreen.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "garage/PushBtnContrl.h"
#include "garage/RoleUIShow.h"
#include "garage/SortCompent.h"
#include "menus/GoalPush.h"
#include "menus/Interlude.h"
#include "menus/PanelVip.h"
#include "menus/SettleTarget.h"
#include "shop/ShowGiftBox.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/TeachMgr.h"

BIND(SettleScreen, PushScreen) {
    FIELDS(page, settleTarget);
    CALL(BtnNext);
    CALL(BtnVip);
}

void SettleScreen::BeginResults() {
    isLeaving = false;
    // The level's end still holds them, and with them the back key.
    Data::self->controls.buttons.ReleaseAll();
    SoundEffectMgr::self->SetLoopAudioStop();
    GamePanel::self->SetPanelShow(false);
    GamePanel::self->SetJoySticMove();
    page->Show();
    object.Show();
}

void SettleScreen::ShowPush(bool isShown) {
    const GoalPush& push = *goalPush;
    for (const Ref<Component>& part :
         {Ref<Component>(push.sortCompent), Ref<Component>(push.roleUIShow),
          Ref<Component>(push.pushBtnContrl)})
        part->object.SetActive(isShown);
    if (isShown) goalPush->showPushDetails();
}

void SettleScreen::RefreshPush() {
    // ShowPush switches the three parts together, so one of them tells whether the details are on
    // view at all.
    if (goalPush->sortCompent->object.IsActive()) goalPush->showPushDetails();
}

bool SettleScreen::BeginToLeave() {
    // The exchange sets the mark and answers its former value, so a second press gets false and
    // the steps below run once until BeginResults clears it.
    if (std::exchange(isLeaving, true)) return false;
    // With it all ends that still comes in, and its sounds.
    page->Hide();
    reveal.Stop();
    canClick = false;
    PanelTeach::GetPanel()->SetFreeTeach(nullptr, {}, false, TeachFingerDic::F_LeftDown);
    return true;
}

void SettleScreen::EndLessons() {
    constexpr int forGood = -2;
    for (const TeachEnum step : {TeachEnum::Teach_Move, TeachEnum::Teach_Attack})
        TeachMgr::setTeachTimes(step, forGood);
}

void SettleScreen::ShowPushGift() {
    // A gift box takes the place of the advertisement. The interlude is reported only if shownAds
    // is above 0 after the request.
    if (ShowGiftBox::self->beShowGiftBox(GiftBoxPathEnum::结算界面)) return;
    if (!Interlude::MayCome(Interlude::Advertisement)) return;
    ADManager::instance->OpenScreenAdvertisement(7);
    if (ADManager::instance->shownAds > 0) Interlude::Came(Interlude::Advertisement);
}

void SettleScreen::BtnVip() {
    PanelVip::OpenPanel(VIPShowType::全部, false, nullptr);
}
