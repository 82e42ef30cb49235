/*
 * Shows a prize for two seconds and hides itself. OnShow puts the panel into the depth order and
 * starts the timing, and OnHide takes it out again. SetRewardItem fills in the picture and the
 * count.
 */
#include "shop/PanelLotteryGet.h"

#include "core/Data.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "ui/Items.h"
#include "ui/UiDepth.h"

BIND(PanelLotteryGet, PanelBase) {
    FIELDS(rewardItemIMG, rewardNumTX, rewardGetAni, rewardGetAniDelay);
}

void PanelLotteryGet::SetRewardItem(int itemId, int count) {
    rewardItemIMG->picture = Items::Picture(itemId);
    rewardNumTX->text = Items::Times(count);
}

// No UIMgrControl does this: it would keep the back key from the wheel.
void PanelLotteryGet::OnShow() {
    UiDepth::self->SetPanelDepthOrder(object);
    rewardGetAni->Hide();
    Run(ComeAndGo());
}
void PanelLotteryGet::OnHide() {
    if (UiDepth::self) UiDepth::self->RemovePanelDepthOrder();
}

Sequence PanelLotteryGet::ComeAndGo() {
    constexpr float seconds = 2;
    co_await Data::self->GameDelayTime(rewardGetAniDelay);
    rewardGetAni->Show();
    // The delay is part of the two seconds: after 0.5, another 1.5 remain.
    co_await Data::self->GameDelayTime(seconds - rewardGetAniDelay);
    object.Hide();
}
