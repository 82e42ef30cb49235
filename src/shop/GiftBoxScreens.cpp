#include "shop/GiftBoxScreens.h"

void GiftBoxScreens::Open(GiftBoxEnum) {}
