#include "menus/PanelSelectChapter.h"

#include "menus/ChapterLoop.h"

void PanelSelectChapter::OpenPanel() {
    ChapterLoop::self->StartChapter();
}
