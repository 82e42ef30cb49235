#include "shop/BtnYSQ.h"

BIND(BtnYSQ, Component) {}
