// A role's rank card: name, level, stars and strength. It does nothing yet.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class SortCompent : public Component {
  public:
    void showSort(RoleType /*roleType*/, int /*roleI*/) {}
};
