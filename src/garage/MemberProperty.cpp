/*
 * Turns a role's level into texts and bars. ShowDetials reads attack and HP at that level, packs
 * each into a Value with its growth and the figure of the strongest role at its top level, and
 * hands it to Show, which fills one Bar. Texts, images, the animator and the rank card are tested
 * for null on the way, so a layout may leave them out. UIPropertyShow refreshes its rank card
 * first and then takes the same path.
 */
#include "garage/MemberProperty.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "garage/SortCompent.h"
#include "ui/Items.h"

BIND_RECORD(MemberProperty::Bar) {
    FIELDS(now, nowAtTop, growth, fill, nextFill);
}
BIND(MemberProperty, Component) {
    FIELDS(attack, hp, detialsAni);
}
BIND(UIPropertyShow, MemberProperty) {
    FIELD(sortCompent);
}

namespace {
struct Value {
    int now, growth, ofStrongest;
    bool isTop;
};

void ShowNumber(const Ref<Text>& text, const std::string& number, bool isShown) {
    if (!text) return;
    text->text = number;
    text->object.SetActive(isShown);
}

void ShowShare(const Ref<Image>& image, int value, int ofStrongest) {
    if (!image) return;
    // The divisor is at least 1, so a strongest value of 0 can't divide by zero, and a share above
    // 1 is cut to a full bar.
    const float share = static_cast<float>(value) / static_cast<float>(std::max(ofStrongest, 1));
    image->fillAmount = std::min(share, 1.f);
}

void Show(const MemberProperty::Bar& bar, const Value& value) {
    const std::string now = Items::Number(value.now);
    // At the top level the ordinary text gives way to nowAtTop, but stays visible if the layout
    // has no such text, so the number is never lost.
    ShowNumber(bar.now, now, !value.isTop || !bar.nowAtTop);
    ShowNumber(bar.nowAtTop, now, value.isTop);
    ShowNumber(bar.growth, "+" + Items::Number(value.growth), !value.isTop);
    ShowShare(bar.fill, value.now, value.ofStrongest);
    // Measured from zero like the first bar, so only its end shows beyond it: 80 now, 10 growth
    // and 200 at most give 0.4 and 0.45. At the top level it is emptied.
    ShowShare(bar.nextFill, value.isTop ? 0 : value.now + value.growth, value.ofStrongest);
}
}  // namespace

void MemberProperty::ShowDetials(RoleType roleType, int roleI, bool) {
    const RoleDataConfig& config = *RoleDataConfig::self;
    const RoleData& role = config.GetRoleData(roleType, roleI);
    const PlayerProperty& figure = Data::self->GetProperty(roleType, roleI);
    constexpr int pets = Data::MaxRabbit, drivers = Data::MaxPlayer, vehicles = Data::MaxCar;
    // The last role of a roster counts as its strongest, so its index is the count less one.
    const int strongest = OfRoster(roleType, drivers, vehicles, pets) - 1;
    const int top = config.GetRoleMaxLevel(roleType, roleI);
    const int level = GameDataSave::GetLevel(roleType, roleI);
    // Reaching upStageLV is enough: at exactly that level the growth of the second stage is
    // already shown.
    const bool isTop = level >= top, isAdvanced = level >= role.upStageLV;
    Show(attack, {role.GetAttack(level), isAdvanced ? role.attackWithLevel1 : role.attackWithLevel,
                  config.getRoleAttack(roleType, strongest, top), isTop});
    Show(hp, {GameDataSave::GetRoleMaxHp(roleType, roleI, level),
              isAdvanced ? figure.HpAddWithLevel2 : figure.HpAddWithLevel,
              GameDataSave::GetRoleMaxHp(roleType, strongest, top), isTop});
    if (level == RoleDataConfig::levelOfAdvancement + 1 && detialsAni) Run(Shake());
}

Sequence MemberProperty::Shake() {
    co_await Seconds(0.1);
    detialsAni->Play("Shake");
}

void UIPropertyShow::OnShow() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_UpLV_Down);
}

void UIPropertyShow::showDetials(RoleType roleType, int roleI, bool change) {
    if (sortCompent) sortCompent->showSort(roleType, roleI);
    ShowDetials(roleType, roleI, change);
}
