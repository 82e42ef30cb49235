#include "menus/PanelGameSuccess.h"

#include "menus/ChapterLoop.h"

void PanelGameSuccess::OpenPanel() {
    ChapterLoop::self->EndLevel(true);
}
