// Two bars: a role's attack and HP beside those of the strongest role of its roster, and what the
// next level adds. Any part may be missing.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class Animator;
class Image;
class SortCompent;
class Text;

class MemberProperty : public Component {
  public:
    struct Bar {
        Ref<Text> now, nowAtTop, growth;  // at the top level another style, and no growth
        Ref<Image> fill, nextFill;
    };

    void ShowDetials(RoleType roleType, int roleI, bool change);

    Bar attack, hp;
    Ref<Animator> detialsAni;  // "Shake", after the step up to a new stage

  private:
    Sequence Shake();
};

// The same for drivers and vehicles, under their rank card.
class UIPropertyShow : public MemberProperty {
  public:
    void showDetials(RoleType roleType, int roleI, bool change);

    void OnShow() override;

    Ref<SortCompent> sortCompent;
};
