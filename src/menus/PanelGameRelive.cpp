#include "menus/PanelGameRelive.h"

void PanelGameRelive::OpenPanel() {}
