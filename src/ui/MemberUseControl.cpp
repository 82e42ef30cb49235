/*
 * Registers a component that binds no fields and no methods.
 */
#include "ui/MemberUseControl.h"

BIND(MemberUseControl, Component) {}
