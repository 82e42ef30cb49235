/*
 * Puts a pooled icon over an object in the world and keeps it there. The static calls choose
 * whether to spawn one, Set shows the entry for its type, and each late frame follows the object
 * until its fighter is dead. Hiding lets go of both references, so a pooled icon holds on to
 * nobody.
 */
#include "ui/float/UIDebuff.h"

#include "combat/Biont.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "ui/UiMgr.h"
#include "ui/float/SpriterNumberMgr.h"

BIND_ENUM(UIDebuff::DebuffType, 治疗, 灼烧, 吸血, 金币, 冰冻, 减速, 眩晕, 击飞, 击倒, 大金币)
BIND_RECORD(UIDebuff::DebuffUiShow) {
    FIELDS(debuffType, debuffObj, debuffNum);
}
BIND(UIDebuff, Component) {
    FIELD(debuffUiList);
}

namespace {
constexpr float heightOfIcon = 10;

// One clock serves all callers, and a refused coin does not restart it. With an interval of 0.5,
// coins at 1.0, 1.3 and 1.6 show the first and the third.
bool IsCoinTooSoon(float interval) {
    static double showCoinTime = -1e9;
    if (Clock::unscaledTime - showCoinTime < interval) return true;
    showCoinTime = Clock::unscaledTime;
    return false;
}
}  // namespace

void UIDebuff::SetUIDebuff(Object& worldPosTF, DebuffType debuffType, int num,
                           float delayIntervalTM) {
    SetUIDebuff(worldPosTF, debuffType, num, Vector3::zero, delayIntervalTM);
}

void UIDebuff::SetUIDebuff(Object& worldPosTF, DebuffType debuffType, int num, Vector3 offset,
                           float delayIntervalTM) {
    if (!UiMgr::self || !UiMgr::self->uiDebuff) return;
    // The type is tested first, so other icons never touch the coin clock; an interval of 0 passes
    // it by as well.
    if (debuffType == DebuffType::金币 && delayIntervalTM != 0 && IsCoinTooSoon(delayIntervalTM))
        return;
    Data::self->uiPool->SetSpawn(UiMgr::self->uiDebuff, worldPosTF.Position())
        ->Get<UIDebuff>()
        ->Set(worldPosTF, debuffType, num, offset);
}

void UIDebuff::Set(Object& followed, DebuffType debuffType, int num, Vector3 offset) {
    // A reused icon may still show its last entry. A type that is not in the list shows nothing.
    for (const DebuffUiShow& each : debuffUiList) each.debuffObj->Hide();
    const auto shown =
        std::find_if(debuffUiList.begin(), debuffUiList.end(),
                     [&](const DebuffUiShow& each) { return each.debuffType == debuffType; });
    if (shown != debuffUiList.end()) {
        shown->debuffObj->Show();
        if (shown->debuffNum) shown->debuffNum->setNumber(num);
    }
    worldPosTF = followed;
    worldBiont = followed.Get<Biont>();
    offestPosV3 = offset;
    // Placed at once, since the spawn left it at a world position rather than a screen one.
    Follow();
}

void UIDebuff::Follow() {
    object.SetPosition(
        Tool::GetUICameraPos(worldPosTF->Position() + Vector3{0, heightOfIcon, 0} + offestPosV3));
}

void UIDebuff::OnLateFrame() {
    if (worldPosTF) Follow();
    // What is followed need not be a Biont; without one, no death hides the icon here.
    if (worldBiont && worldBiont->isDead) object.Hide();
}

void UIDebuff::OnHide() {
    worldPosTF = nullptr;
    worldBiont = nullptr;
}
