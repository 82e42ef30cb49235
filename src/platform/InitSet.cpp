#include "platform/InitSet.h"

#include "ads/Push.h"
#include "core/ShowGiftBox.h"
#include "core/USDKDataSupport.h"
#include "shop/UPaymentConfigManager.h"

BIND(InitSet, Component) {
    FIELDS(SetChapterI, showGift, showGiftStr, beCancleTeach, beCancleDialog, beUnTryRole,
           beQuickPassLevel, beNotShowPayloading, beTestADReward);
}

Ref<InitSet> InitSet::self;

void InitSet::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
    UDataSupport::Instance = std::make_unique<USDKDataSupport>();
    UPaymentConfigManager::Initialize();
    Push::Init();
}

void InitSet::OnFirstFrame() {
    if (showGift && ShowGiftBox::self) ShowGiftBox::self->GetShowGiftBoxData(showGiftStr);
}
