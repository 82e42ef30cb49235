/*
 * Keeps the switches of a launch alive across scenes and puts USDKDataSupport in place as the item
 * store on the first frame. OnCreate publishes the object through self, which the hook on reading
 * the save looks at. From the first frame on it also waits for a moment to tell the player of a
 * save that failed.
 */
#include "platform/InitSet.h"

#include "core/GameDataSave.h"
#include "core/ItemEnum.h"
#include "core/USDKDataSupport.h"
#include "engine/Settings.h"
#include "platform/PhonePage.h"
#include "platform/USDKUtils.h"
#include "shop/ShowGiftBox.h"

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

// The variable exists so that the hook is registered at program start. No InitSet has been created
// by then, hence the test of self inside.
static const bool setsChapter = GameDataSave::OnRead([] {
    if (!InitSet::self || InitSet::self->SetChapterI <= 0) return;
    constexpr int counter = static_cast<int>(ItemEnum::GameLevel);
    UDataSupport& store = *UDataSupport::Instance;
    // Adding the difference lands on the wanted value: 12 wanted and 5 stored adds 7, 3 wanted
    // adds -2.
    store.AddItemCount(counter, InitSet::self->SetChapterI - store.GetItemCount(counter));
});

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
    Run(TellOfLostProgress());
}

// Once in a run of the game.
Sequence InitSet::TellOfLostProgress() {
    const auto canTell = [] { return !Settings::IsSaved() && PhoneScreen::CanOpen(); };
    // Both must hold at the same moment: if saving works again before a page can open, nothing is
    // told.
    co_await Until(canTell);
    PhonePage::Tell("进度没有保存",
                    "磁盘满了，或者存档文件夹不能写入。\n\n"
                    "可以接着玩：有了空间，进度会一起补存。\n"
                    "在那之前关掉游戏，新的进度就没有了。");
}
