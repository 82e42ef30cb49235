// A badge that looks like a button and has nothing to open: it takes the tap, so that nothing
// behind it does.
#pragma once

#include "engine/Component.h"

class BtnActivity : public Component {
  public:
    void OnCreate() override;
    void BtnClick() {}

    Ref<Object> thisBtn;  // itself
};
