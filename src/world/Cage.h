// A cage that has to be broken.
#pragma once

#include "combat/Biont.h"

class Cage : public Biont {};
