#include "menus/PanelMainMenu.h"

#include "menus/ChapterLoop.h"

void PanelMainMenu::OpenPanel() {
    ChapterLoop::self->Begin();
}
