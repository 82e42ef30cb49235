/*
 * Lends an enemy one pooled HP bar. OnInit takes it, a hit shows it and notes the time,
 * UpdateBloodBar hides it again and SetDispose returns it. Without a bar, these later calls change
 * nothing on screen.
 */
#include "ui/float/ShowHpBar.h"

#include "combat/Biont.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "engine/screens/Image.h"
#include "ui/float/BiontHp.h"

BIND_RECORD(ShowHpBar) {
    FIELDS(hpBarHeight, ShowTime, HpWarningNum);
}

void ShowHpBar::OnInit(Biont& biont, int maxHp) {
    if (Data::self->isDirectStart) return;
    // A bar that is still held is set up again instead of spawning a second one.
    if (!bh)
        bh = Data::self->uiPool->SetSpawn(Data::self->BiontHpObj, biont.bodyCenterV3)
                 ->Get<BiontHp>();
    bh->setFatherTF(biont, hpBarHeight, maxHp, HpWarningNum);
    bh->HpIma->picture = bh->HpSprite[1];
    bh->HpMutipleIma->object.Hide();
    bh->FlashIma->object.Hide();
    bh->Hp->Hide();
    showTime = 0;
}

void ShowHpBar::ChangeBloodBar() {
    if (!bh) return;
    bh->Hp->Show();
    showTime = Clock::time;
}

void ShowHpBar::SetBloodDisappear() {
    if (bh) bh->Hp->Hide();
}

void ShowHpBar::UpdateBloodBar() {
    // A hit at 10 with a ShowTime of 2 hides the bar from 12 on.
    const bool isOver = showTime > 0 && Clock::time - showTime >= ShowTime;
    if (isOver || ShowTime == -1) SetBloodDisappear();
}

void ShowHpBar::SetDispose() {
    if (bh) Pool::SetRecycleOrDestroy(bh->object);
    bh = nullptr;
}
