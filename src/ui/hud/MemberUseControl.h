// The squad's summon buttons.
#pragma once

#include "engine/Component.h"

class MemberUseControl : public Component {
  public:
    void SetShowTip(bool) {}  // the squad is full
    void SetSelectMember(int) {}
};
