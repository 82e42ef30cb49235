// One prepared object for each driver and each vehicle, of which a button shows one.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"
#include "engine/List.h"

class RoleShowPanel : public Component {
  public:
    void ShowRolePanel(RoleType roleType, int roleI);

    void OnShow() override;

    List<Ref<Object>> tanksTF, planesTF;  // drivers, vehicles; some may be missing
};
