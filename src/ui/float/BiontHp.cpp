/*
 * Keeps an HP bar above a fighter. setFatherTF ties the bar to a Biont and undoes the traces of
 * the one before, so it has to come first. From then on OnLateFrame moves the bar, fills it and
 * lets a second one run down after it, until the fighter is gone or inactive and the bar hides
 * itself. FlashHp makes an image blink while it is shown.
 */
#include "ui/float/BiontHp.h"

#include "combat/Biont.h"
#include "core/Data.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "engine/picture/Camera.h"
#include "engine/screens/Image.h"
#include "engine/screens/Rect.h"
#include "ui/hud/BossHp.h"
#include "ui/hud/GamePanel.h"

BIND(BiontHp, Component) {
    FIELDS(HpShowTF, Hp, HpSprite, HpIma, HpMutipleIma, FlashIma, MutipleIntervalTm);
}
BIND(FlashHp, Component) {
    FIELD(FlashIma);
}

namespace {
// A boss's HP stands where the pet flies, and would hide the pet's: that keeps to the lower edge.
Vector3 BelowBossHp(Vector3 place) {
    const Ref<BossHp> boss = GamePanel::self ? GamePanel::self->bossHp : nullptr;
    if (!boss || !boss->object.IsActive()) return place;
    const Ref<Rect> room = boss->Get<Rect>();
    const Vector2 low = room->Low(), high = room->High();
    // Test and shift both use the boss bar's own space, where its corners are given. Only the
    // height changes, so the place to the left or right is kept.
    Vector3 inside = boss->object.ToLocal(place);
    if (inside.x < low.x || inside.x > high.x || inside.y < low.y || inside.y > high.y)
        return place;
    inside.y = low.y;
    return boss->object.ToWorld(inside);
}
}  // namespace

void BiontHp::setFatherTF(Biont& biont, float heigh, int, float warning) {
    WorldBiont = biont;
    Heigh = heigh;
    warningNum = warning;
    isWarning = false;
    HpIma->fillAmount = HpMutipleIma->fillAmount = HpMutipleFillAmount = 1;
    HpIma->picture = HpSprite[0];
    FlashIma->object.Hide();
    HpIma->object.Show();
    HpMutipleIma->object.Show();  // enemies hide it
    Follow();
}

bool BiontHp::IsOf(const Ref<Object>& bar, const Biont& biont) {
    const Ref<BiontHp> hp = bar ? bar->Get<BiontHp>() : nullptr;
    // The bar may have been tied to another fighter since the caller got it.
    return hp && hp->WorldBiont == &biont;
}

void BiontHp::OnShow() {
    HpShowTF->SetActive(!Data::self->isNonShowHpTF);
    Hp->Show();
}

void BiontHp::OnLateFrame() {
    if (!WorldBiont || !Camera::Main() || !WorldBiont->object.IsActive()) {
        object.Hide();
        return;
    }
    // Read in each frame, so that the switch also reaches bars already on show.
    HpShowTF->SetActive(!Data::self->isNonShowHpTF);
    Follow();
    // 30 of 120 HP gives 0.25; a maxHp of 0 counts as empty and is not divided by.
    const float fill = WorldBiont->maxHp > 0 ? static_cast<float>(WorldBiont->curHp) /
                                                   static_cast<float>(WorldBiont->maxHp)
                                             : 0;
    // Happens once for each setFatherTF: healing above warningNum does not bring the first picture
    // back.
    if (!isWarning && fill <= warningNum) Warn();
    // Both are filled, as Warn swaps which of them is seen.
    HpIma->fillAmount = FlashIma->fillAmount = Clamp01(fill);
    Drain(fill);
}

void BiontHp::Follow() {
    // The height is added in the world, before the change to the screens' camera.
    const Vector3 over = WorldBiont->object.Position() + Vector3{0, Heigh, 0};
    object.SetPosition(BelowBossHp(Tool::GetUICameraPos(over)));
}

void BiontHp::Warn() {
    isWarning = true;
    HpIma->picture = HpSprite[1];
    FlashIma->object.Show();
    HpIma->object.Hide();
}

void BiontHp::Drain(float fill) {
    if (tempMutipleIntervalTm > 0) {
        tempMutipleIntervalTm -= Clock::deltaTime;
    } else if (fill < HpMutipleFillAmount) {
        // Runs down in steps with a pause of MutipleIntervalTm between them: after a hit to 0.5, a
        // frame of 0.02 seconds takes it from 1 to 0.98. It never rises, so healing leaves it
        // where it is.
        HpMutipleFillAmount -= Clock::deltaTime;
        tempMutipleIntervalTm = MutipleIntervalTm;
        HpMutipleIma->fillAmount = HpMutipleFillAmount;
    }
}

void FlashHp::OnShow() {
    // Fades out in half a second and back in the next, without end, so OnHide has to stop it.
    Tween::ColourTo(FlashIma, {1, 1, 1, 0}, 0.5f).Loop(-1, LoopType::Yoyo);
}

void FlashHp::OnHide() {
    Tween::StopAll(FlashIma->object);
    // The tween may stop half faded, and the next OnShow would start from there.
    FlashIma->colour = {};
}
