// The big enemy of a plane stage.
#pragma once

#include "enemies/ObjectBase.h"

class Virus : public ObjectBase {};
