#include "menus/GoalPush.h"

BIND(GoalPush, Component) {}
