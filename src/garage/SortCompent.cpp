/*
 * Fills the rank card and lets the power run to its new value. showSort writes the texts and hands
 * the power to ShowPower, which sets the goal nextfightnum and the step disfightnum; showFightAni
 * then moves lastfightnum by one step a frame. The role and level of the last call are kept, to
 * tell growth from a change of role.
 */
#include "garage/SortCompent.h"

#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "engine/animation/Animator.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "ui/Constant.h"
#include "ui/float/SpriterNumberMgr.h"

BIND(SortCompent, Component) {
    FIELDS(starLvImg, sortNameImg, roleLvTX, fightWord, fightNum, fightUpAni, fightLineAni,
           starLVAni, lastfightnum, nextfightnum);
}

void SortCompent::OnFirstFrame() {
    SetActive(fightUpAni, showfightani);
}
void SortCompent::OnShow() {
    if (starLVAni) starLVAni->SetOn(false);
    SetActive(fightLineAni, false);
}

void SortCompent::showSort(RoleType roleType, int roleI) {
    const RoleDataConfig& config = *RoleDataConfig::self;
    const RoleData& role = config.GetRoleData(roleType, roleI);
    const int level = GameDataSave::GetLevel(roleType, roleI);
    const int top = config.GetRoleMaxLevel(roleType, roleI);
    if (sortNameImg) sortNameImg->picture = role.GetName();
    // A grade above the last picture uses the last one.
    if (const List<std::string>& grades = Constant::self->starLvImg; starLvImg && !grades.IsEmpty())
        starLvImg->picture = grades[std::min(role.GetStarLV(), grades.Count() - 1)];
    // Has to be worked out before SetStarLVAni, which overwrites the remembered role.
    const bool isSame = roleType == _lastRoleType && roleI == _lastRoleI;
    SetStarLVAni(roleType, roleI, level);
    for (const Ref<Text>& text : roleLvTX) text->object.SetActive(text == roleLvTX[0]);
    if (!roleLvTX.IsEmpty())
        roleLvTX[0]->text = "等级 " + std::to_string(level) + "/" + std::to_string(top);
    const bool isOwned = GameDataSave::BeHas(roleType, roleI);
    if (fightWord) fightWord->text = isOwned ? "战力" : "满级战力";
    // Uses the top level for a role that isn't owned. Buying it can therefore lower the power,
    // which the next step deals with.
    const int power = config.getRoleFight(roleType, roleI, isOwned ? level : top);
    // Whoever was just bought begins at his first level. While he is welcomed, nothing runs down.
    if (isSame && power < nextfightnum) lastfightnum = 0;
    ShowPower(power);
}

// Stars dance for a role that has just grown, not for one that is shown next.
void SortCompent::SetStarLVAni(RoleType roleType, int roleI, int lv) {
    const bool isSame = roleType == _lastRoleType && roleI == _lastRoleI;
    // Only the first level past the advancement counts: with levelOfAdvancement at 10, that is
    // reaching 11. Going on to 12 doesn't start the stars.
    if (starLVAni && isSame && lv != _lastLV && lv == RoleDataConfig::levelOfAdvancement + 1) {
        starLVAni->SetOn(true);
        starLVAni->Play("StarLV");
    }
    _lastRoleType = roleType;
    _lastRoleI = roleI;
    _lastLV = lv;
}

void SortCompent::ShowPower(int power) {
    constexpr int frames = 50;
    nextfightnum = power;
    showfightani = lastfightnum < nextfightnum;
    SetActive(fightUpAni, showfightani);
    // Whole numbers: from 0 to 1030 the step is 20. A difference below 50 gives 0, and
    // showFightAni then jumps to the goal. The step is negative when the power falls.
    disfightnum = (nextfightnum - lastfightnum) / frames;
    tweenfightani.Stop();
    if (fightNum) {
        // A pulse that was stopped halfway would leave the number too large.
        fightNum->object.SetLocalScale(Vector3::one);
        fightNum->setNumber(lastfightnum);  // from which it counts
    }
    flash.Stop();
    if (fightLineAni && object.IsActive()) flash = Run(Flash());
}

Sequence SortCompent::Flash() {
    fightLineAni->Show();
    co_await RealSeconds(0.5);
    fightLineAni->Hide();
}

void SortCompent::showFightAni() {
    if (lastfightnum == nextfightnum) return;
    lastfightnum += disfightnum;
    // In the example from 0 to 1030, the 51st step reaches 1020. The 10 that are left are less
    // than a step, so the goal is taken at once and not overshot.
    const int left = std::abs(nextfightnum - lastfightnum);
    if (left < std::abs(disfightnum) || disfightnum == 0) {
        lastfightnum = nextfightnum;
        if (showfightani && fightNum) Pulse();
    }
    if (fightNum) fightNum->setNumber(lastfightnum);
}

void SortCompent::Pulse() {
    const Ref<Object> number = fightNum->object;
    const auto grow = [this, number](float size, std::function<void()> next) {
        tweenfightani = Tween::ScaleTo(number, size, 0.2f).RealTime().OnDone(std::move(next));
    };
    // Up, back, a little up and back again, 0.2 seconds each. tweenfightani holds the present
    // part, so that ShowPower can stop it.
    grow(1.2f, [=] { grow(1, [=] { grow(1.1f, [=] { grow(1, nullptr); }); }); });
}
