#include "platform/InitSet.h"

#include "core/ShowGiftBox.h"
#include "core/USDKDataSupport.h"
#include "platform/USDKUtils.h"

BIND_ENUM(BuildChannnel, Nomal, QH_360, BaiDu, UUC, MiGu)
BIND(InitSet, Component) {
    FIELDS(SetChapterI, passAllChapter, beQuickPassLevel, beCancleTeach, beCancleDialog,
           beUnTryRole);
    FIELDS(showGift, showGiftStr, popUpPayment, beNotShowPayloading, BeDisappearLottery,
           beADPackage, LimitLuckNum, buildChannel);
    FIELDS(beTestADReward, beTestIOS, beTestSpecialUser, beTestADByServer, beCheckCD, cdKey,
           isCode);
}

Ref<InitSet> InitSet::self;

void InitSet::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
}

void InitSet::OnFirstFrame() {
    if (showGift && ShowGiftBox::self) ShowGiftBox::self->GetShowGiftBoxData(showGiftStr);
    UDataSupport::Instance = std::make_unique<USDKDataSupport>();
    USDKUtils::UListeners::OnGotPackageListData().Add([] {
        Log::Info("获取服务器数据回调");
        isCode = USDKUtils::UServerData::GetServerParamB("iscode", false);
    });
}
