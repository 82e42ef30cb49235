#include "menus/PanelGameRelive.h"

#include "menus/ChapterLoop.h"

void PanelGameRelive::OpenPanel() {
    ChapterLoop::self->EndLevel(false);
}
