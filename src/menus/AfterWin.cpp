#include "menus/AfterWin.h"

#include "menus/Interlude.h"
#include "menus/PanelGameSuccess.h"

// What a win began leads to the win screen, whoever opens it once more meanwhile.
void AfterWin::Begin(bool isAfter) {
    isAfterWin = isAfterWin || isAfter;
    pause.Set(isAfterWin);
    if (isAfterWin) Interlude::Came();
}

void AfterWin::End() {
    pause.Set(false);
    if (std::exchange(isAfterWin, false)) PanelGameSuccess::OpenPanel();
}
