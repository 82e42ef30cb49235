#include "garage/PushBtnContrl.h"

BIND(pushBtnContrl, Component) {}
