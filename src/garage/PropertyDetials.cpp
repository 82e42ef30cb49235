/*
 * Turns a role's level into numbers and bar lengths for two displays. RoleValues::At gathers
 * attack, HP and power for one level and measures the first two against the last role of the
 * roster; both displays call it for today's level and, below the top, for the one after.
 * PropertyDetials fills single fields and can shake after an advancement, while
 * ShowPropertyDetials fills pairs of items and shows power for vehicles only.
 */
#include "garage/PropertyDetials.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "garage/SortCompent.h"
#include "ui/Items.h"
#include "ui/float/SpriterNumberMgr.h"

BIND(PropertyDetials, Component) {
    FIELDS(detialsAni, sortCompent, nowAttackFill, nowHpFill, nextAttackFill, nextHpFill);
    FIELDS(nowAttackNum, nowHpNum, nextAttackNum, nextHpNum, nowPowerTX, nextPower, roleNextTF,
           maxLevelTF);
}
BIND_RECORD(ShowPropertyDetials::PropertyItem) {
    FIELDS(propertyObj, propertyName, propertyNum, propertyImgFill);
}
BIND(ShowPropertyDetials, Component) {
    FIELDS(nextPropertyTF, maxLevelTF, powerTrack, attackProperty, hpProperty, powerProperty);
}

namespace {
float ShareOf(int value, int best) {
    constexpr float least = 0.04f;
    // With a best of 200, 50 gives 0.25, 2 gives 0.04 instead of 0.01, and 300 gives 1. A best of
    // 0 counts as 1, which avoids a division by zero.
    return std::clamp(static_cast<float>(value) / static_cast<float>(std::max(best, 1)), least,
                      1.f);
}

bool IsAtTop(RoleType roleType, int roleI) {
    // At or above the top both count, so a level beyond it asks for no next one either.
    return GameDataSave::GetLevel(roleType, roleI) >=
           RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI);
}

void Show(const Ref<Text>& text, const Ref<Image>& bar, int number, float share) {
    text->text = Items::Number(number);
    bar->fillAmount = share;
}

void PlayOpening() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_UpLV_Down);
}
}  // namespace

RoleValues RoleValues::At(RoleType roleType, int roleI, int level) {
    const RoleDataConfig& config = *RoleDataConfig::self;
    // The last index is one less than the roster's size. Any type but T_Sheep is measured against
    // the vehicles.
    const int last = (roleType == RoleType::T_Sheep ? Data::MaxPlayer : Data::MaxCar) - 1;
    const int top = config.GetRoleMaxLevel(roleType, roleI);
    RoleValues values;
    values.attack = config.getRoleAttack(roleType, roleI, level);
    values.hp = GameDataSave::GetRoleMaxHp(roleType, roleI, level);
    values.power = config.getRoleFight(roleType, roleI, level);
    values.attackShare = ShareOf(values.attack, config.getRoleAttack(roleType, last, top));
    values.hpShare = ShareOf(values.hp, GameDataSave::GetRoleMaxHp(roleType, last, top));
    return values;
}

void PropertyDetials::OnShow() {
    PlayOpening();
}

void PropertyDetials::showDetials(RoleType roleType, int roleI, bool change) {
    sortCompent->showSort(roleType, roleI);
    const int level = GameDataSave::GetLevel(roleType, roleI);
    const RoleValues now = RoleValues::At(roleType, roleI, level);
    Show(nowAttackNum, nowAttackFill, now.attack, now.attackShare);
    Show(nowHpNum, nowHpFill, now.hp, now.hpShare);
    nowPowerTX->text = Items::Number(now.power);
    const bool isTop = IsAtTop(roleType, roleI);
    maxLevelTF->SetActive(isTop);
    for (const Ref<Object>& part : roleNextTF) part->SetActive(!isTop);
    // At the top, level + 1 has no values to show, and the parts for it were hidden just above.
    if (isTop) return;
    const RoleValues next = RoleValues::At(roleType, roleI, level + 1);
    Show(nextAttackNum, nextAttackFill, next.attack, next.attackShare);
    Show(nextHpNum, nextHpFill, next.hp, next.hpShare);
    nextPower->setNumber(next.power);
    // The level is read after the change, so one above levelOfAdvancement means that the role has
    // just passed it: were that 5, the shake would come on reaching 6. A plain redraw at the same
    // level passes change as false and stays still.
    if (change && level == RoleDataConfig::levelOfAdvancement + 1) Run(Shake());
}

Sequence PropertyDetials::Shake() {
    co_await RealSeconds(0.1);
    detialsAni->Play("Shake");
}

void ShowPropertyDetials::OnShow() {
    PlayOpening();
}

void ShowPropertyDetials::showDetials(RoleType roleType, int roleI) {
    const bool isTop = IsAtTop(roleType, roleI), isVehicle = roleType == RoleType::T_Car;
    const int level = GameDataSave::GetLevel(roleType, roleI);
    // The number is both the place in each list and the levels to add: 0 is today, 1 the next
    // level. Each list therefore needs two items, unless the role is at its top, where the loop
    // stops after the first.
    for (const int ahead : {0, 1}) {
        if (ahead == 1 && isTop) break;
        const RoleValues values = RoleValues::At(roleType, roleI, level + ahead);
        ShowProperty(attackProperty[ahead], values.attackShare, "攻击", values.attack);
        ShowProperty(hpProperty[ahead], values.hpShare,
                     roleType == RoleType::T_Sheep ? "生命" : "耐久", values.hp);
        // It has no best one to be measured by, and grows with the HP.
        ShowProperty(powerProperty[ahead], values.hpShare, "战力", values.power);
        // This must follow ShowProperty, which shows the item each time and would undo the hiding
        // for a driver.
        powerProperty[ahead].propertyObj->SetActive(isVehicle);
    }
    powerTrack->SetActive(isVehicle);
    maxLevelTF->SetActive(isTop);
    nextPropertyTF->SetActive(!isTop);
}

void ShowPropertyDetials::ShowProperty(const PropertyItem& item, float fill,
                                       const std::string& name, int num) {
    item.propertyObj->Show();
    Show(item.propertyNum, item.propertyImgFill, num, fill);
    // The name is optional; an item without one still gets its number and bar.
    if (item.propertyName) item.propertyName->text = name;
}
