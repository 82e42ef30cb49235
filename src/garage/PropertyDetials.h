// What a role is worth today and at its next level, as numbers and as bars beside the last role of
// its roster: next to the garage, and in the window that raises a role over other screens.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Image;
class SortCompent;
class SpriteNumber;
class Text;

struct RoleValues {
    static RoleValues At(RoleType roleType, int roleI, int level);

    int attack = 0, hp = 0, power = 0;
    float attackShare = 0, hpShare = 0;  // of a bar: never so little that it can't be seen
};

class PropertyDetials : public Component {
  public:
    // `change`: after a change of the role.
    void showDetials(RoleType roleType, int roleI, bool change);
    void OnShow() override;

    Ref<Animator> detialsAni;  // "Shake", when the role has grown out of its old form
    Ref<SortCompent> sortCompent;
    Ref<Image> nowAttackFill, nowHpFill, nextAttackFill, nextHpFill;
    Ref<Text> nowAttackNum, nowHpNum, nextAttackNum, nextHpNum, nowPowerTX;
    Ref<SpriteNumber> nextPower;
    List<Ref<Object>> roleNextTF;  // all that is of the next level
    Ref<Object> maxLevelTF;

  private:
    Sequence Shake();
};

class ShowPropertyDetials : public Component {
  public:
    struct PropertyItem {
        Ref<Object> propertyObj;
        Ref<Text> propertyName, propertyNum;
        Ref<Image> propertyImgFill;
    };

    void showDetials(RoleType roleType, int roleI);
    void OnShow() override;

    Ref<Object> nextPropertyTF, maxLevelTF;
    Ref<Object> powerTrack;  // behind the bar that only vehicles have
    // Today's and the next level's.
    List<PropertyItem> attackProperty, hpProperty, powerProperty;

  private:
    static void ShowProperty(const PropertyItem& item, float fill, const std::string& name,
                             int num);
};
