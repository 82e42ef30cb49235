#include "shop/PanelDadgeTips.h"

void PanelDadgeTips::OpenPanel(int, int, std::function<void()>) {}
