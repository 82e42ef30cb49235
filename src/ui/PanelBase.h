// The base of every screen.
#pragma once

#include "engine/Component.h"

class PanelBase : public Component {};

// What each screen class offers beside its own: its one instance, and whether it is open.
template <class T>
class Panel : public PanelBase {
  public:
    static inline Ref<T> self;
    static bool bePanelActive() { return self && self->object.IsActive(); }
};
