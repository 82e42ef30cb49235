#include "shop/BuyVipPanel.h"

BIND(BuyVipPanel, Component) {}
