// A speech bubble at the start of a level.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class Conversation : public Component {
  public:
    void conversation(RoleType type, Vector3 pos);
};
