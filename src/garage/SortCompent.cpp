#include "garage/SortCompent.h"

BIND(SortCompent, Component) {}
