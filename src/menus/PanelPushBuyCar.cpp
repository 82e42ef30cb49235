#include "menus/PanelPushBuyCar.h"

#include "menus/PanelGameSuccess.h"

void PanelPushBuyCar::OpenPanel(int, bool beSuccessPop, std::function<void()>, const Ref<Object>&) {
    if (beSuccessPop) PanelGameSuccess::OpenPanel();
}
