#include "garage/PanelCarport.h"

BIND(PanelCarport, PanelBase) {}
