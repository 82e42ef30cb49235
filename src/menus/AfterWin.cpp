#include "menus/AfterWin.h"

#include "menus/PanelGameSuccess.h"

void AfterWin::Begin(bool isAfter) {
    isAfterWin = isAfter;
    pause.Set(isAfter);
}

void AfterWin::End() {
    pause.Set(false);
    if (std::exchange(isAfterWin, false)) PanelGameSuccess::OpenPanel();
}
