#include "menus/PanelEndLessGetTreasure.h"

#include "menus/ChapterLoop.h"

void PanelEndLessGetTreasure::OpenPanel() {
    ChapterLoop::self->GoOnWithRun();
}
