// Asks for consent to the user agreement. It has no screen yet, and so is never open.
#pragma once

#include "ui/PanelBase.h"

class PanelUserPrivacy : public Panel<PanelUserPrivacy> {};
