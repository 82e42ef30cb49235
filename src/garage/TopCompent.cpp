#include "garage/TopCompent.h"

BIND(TopCompent, Component) {}
