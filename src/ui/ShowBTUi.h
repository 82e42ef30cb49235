// For a screen that exists in two variants: shows the parts of the one that this build's store
// wants to see.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class ShowBTUi : public Component {
  public:
    void OnCreate() override;

    List<Ref<Object>> YG_UITF, KS_UITF;  // with TarvikManager's switch off, and on
    bool isKuanSong = false;             // the second ones are shown
};
