// The screens of the game with the phone's services started, as the program's first scene does it.
#pragma once

#include "platform/USDKLinker.h"
#include "platform/USDKUtils.h"
#include "ui/ScreenWorld.h"

class PhoneWorld : public ScreenWorld {
  public:
    PhoneWorld() {
        NativeSide::hasNetwork = true;
        linker = Object::Make("Phone")->Add<USDKLinker>();
        Frames(3);
        errors.clear();
    }
    static UTarvik& Bridge() { return *UTarvik::Instance(); }
    static int Count(int itemId) { return UDataSupport::Instance->GetItemCount(itemId); }

    Ref<USDKLinker> linker;
};
