#include "menus/PanelEndLessSettle.h"

#include "menus/ChapterLoop.h"

void PanelEndLessSettle::OpenPanel() {
    ChapterLoop::self->EndLevel(false);
}
