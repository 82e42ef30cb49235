#include "ui/hud/MemberUseControl.h"

BIND(MemberUseControl, Component) {}
