#include "platform/InitSet.h"

#include "core/ShowGiftBox.h"
#include "core/USDKDataSupport.h"

BIND(InitSet, Component) {
    FIELDS(SetChapterI, showGift, showGiftStr, beCancleTeach, beCancleDialog, beUnTryRole,
           beQuickPassLevel, beNotShowPayloading);
}

Ref<InitSet> InitSet::self;

void InitSet::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
    UDataSupport::Instance = std::make_unique<USDKDataSupport>();
}

void InitSet::OnFirstFrame() {
    if (showGift && ShowGiftBox::self) ShowGiftBox::self->GetShowGiftBoxData(showGiftStr);
}
