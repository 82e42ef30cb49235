// Asks for consent to the user agreement.
#pragma once

#include "ui/PanelBase.h"

class PanelUserPrivacy : public Panel<PanelUserPrivacy> {};
