/*
 * Registers GoRight as a component without any bound fields.
 */
#include "ui/GoRight.h"

BIND(GoRight, Component) {}
