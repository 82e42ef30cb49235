/*
 * Opens nothing, whatever step is asked for, and returns false.
 */
#include "ui/PanelTeach.h"

bool PanelTeach::OpenPanel(TeachEnum, const Ref<Component>&, int) {
    return false;
}
