/*
 * Registers a component that merely switches its own object on or off.
 */
#include "ui/hud/GoRight.h"

BIND(GoRight, Component) {}
