/*
 * Passes the game's questions and orders on to whoever can answer them. Many go to the UTarvik
 * bridge through Ask and Tell, logs go to its logSender through Send, and the store's texts and
 * switches come from a Java class that Store() looks up. The page id and the gifts come from
 * managers of their own, without a look for the bridge. Little is kept here: the server's values
 * and the purchase flag are statics, put back when a world ends.
 */
#include "platform/USDKUtils.h"

#include "engine/AtWorldsEnd.h"
#include "framework/ULanguageInf.h"
#include "framework/UShowGiftsBoxManager.h"
#include "platform/NativeClasses.h"
#include "platform/ULogPageManager.h"

BIND_RECORD(USDKUtils::UServerData) {
    FIELDS(isNeedCurrencyConfirm, isOpenChannelIcon, serverControlData);
}

namespace {
// Statics outlive a world, so without this the next one would begin with the last server's
// switches and, after a purchase cut short, with isPurchasing still true. A new static in
// UServerData needs its own line here.
[[maybe_unused]] const bool isForgotten = AtWorldsEnd([] {
    using Server = USDKUtils::UServerData;
    Server::isNeedCurrencyConfirm = Server::isOpenChannelIcon = false;
    Server::serverControlData.clear();
    Server::serverDynamicData.values.clear();
    USDKUtils::isPurchasing = false;
});

// Without a bridge, as in a scene that is looked at alone, nobody is asked and nothing is sent.
template <class T>
T Ask(T (UTarvik::*question)()) {
    const Ref<UTarvik> bridge = UTarvik::Instance();
    // T() is the answer when there is no bridge: false for a bool, empty for a string. A question
    // with arguments does not fit this signature and has to check the bridge itself, as
    // ShowActivityPage does.
    return bridge ? (bridge.Get()->*question)() : T();
}
// The order's parameter types and the given values are deduced apart, so a literal such as
// "normal" can go where a std::string is wanted. Values are forwarded, which lets a callback be
// moved along. Without a bridge that callback is dropped uncalled, so a caller must not wait for
// it.
template <class... Parameters, class... Values>
void Tell(void (UTarvik::*order)(Parameters...), Values&&... values) {
    if (const Ref<UTarvik> bridge = UTarvik::Instance())
        (bridge.Get()->*order)(std::forward<Values>(values)...);
}
// Like Tell, but for a method of the bridge's logSender: without a bridge the log is lost, not
// kept for later.
template <class... Parameters, class... Values>
void Send(void (ULogManager::*log)(Parameters...), Values&&... values) {
    if (const Ref<UTarvik> bridge = UTarvik::Instance())
        (bridge->logSender.*log)(std::forward<Values>(values)...);
}

// Looked up anew at each call. The result may be empty, which the callers with a fallback of their
// own test first.
NativeClass Store() {
    return NativeClass::Find(native::store);
}
}  // namespace

void USDKUtils::LogOnTestChannel(const std::string& logStr) {
    if (NativeSide::isEditor) Log::Info(logStr);
}
void USDKUtils::ShowTipsOnTestChannel(const std::string& tips) {
    // Also shown on a device when its channel is the test one, unlike LogOnTestChannel, which
    // needs the editor.
    if (NativeSide::isEditor || UChannelID::IsTestChannel()) UTarvik::ShowAlertTip(tips);
}

std::string USDKUtils::UUser::UID() {
    return Ask(&UTarvik::UID);
}
std::string USDKUtils::UUser::NickName() {
    return Ask(&UTarvik::NickName);
}
void USDKUtils::UUser::UpdateNickName(const std::string& nickName, const std::string& phoneNum,
                                      Result callback) {
    Tell(&UTarvik::UpdateNickName, nickName, phoneNum, std::move(callback));
}

std::string USDKUtils::UChannelID::Current() {
    return Ask(&UTarvik::getChannelID);
}
bool USDKUtils::UChannelID::Is(std::initializer_list<std::string_view> ids) {
    // Whole strings are compared, so leading zeros count.
    return std::find(ids.begin(), ids.end(), Current()) != ids.end();
}

int64_t USDKUtils::UCommon::StartTime() {
    const Ref<UTarvik> bridge = UTarvik::Instance();
    // startTime is a field and not a method, so Ask cannot fetch it.
    return bridge ? bridge->startTime : 0;
}
int USDKUtils::UCommon::TopChargePageId() {
    return ULogPageManager::Instance().TopPageId();
}
void USDKUtils::UCommon::OpenKefu() {
    Tell(&UTarvik::OpenKefu);
}
void USDKUtils::UCommon::GetAdPage() {
    Tell(&UTarvik::GetAdPage);
}
void USDKUtils::UCommon::OpenWebPage(const std::string&, const std::string&) {
    Tell(&UTarvik::OpenWebPage, "", "normal");
}
void USDKUtils::UCommon::OpenOnlineChatRoom(int vipLevel) {
    Tell(&UTarvik::OpenOnlineChatRoom, vipLevel);
}
bool USDKUtils::UCommon::ShowActivityPage(bool autoAlertTip) {
    const Ref<UTarvik> bridge = UTarvik::Instance();
    // The bridge is tested first, so it is not touched when it is missing; false may therefore
    // mean just that there is none.
    return bridge && bridge->ShowActivityPage(autoAlertTip);
}
void USDKUtils::UCommon::GameArchive(const std::string& data, Result callback) {
    Tell(&UTarvik::GameArchive, data, std::move(callback));
}
bool USDKUtils::UCommon::CanShowLottery() {
    return Ask(&UTarvik::CanShowLottery);
}
bool USDKUtils::UCommon::UseValidateUI(bool isGift) {
    const Ref<UTarvik> bridge = UTarvik::Instance();
    return bridge && bridge->UseValidateUI(isGift);
}
void USDKUtils::UCommon::GetCDKeyData(const std::string& cdKey, Result callback) {
    Tell(&UTarvik::GetCDKeyData, cdKey, std::move(callback));
}
void USDKUtils::UCommon::AskForOldGifts(Result callback) {
    Tell(&UTarvik::AskForOldGifts, std::move(callback));
}
void USDKUtils::UCommon::getPacksData(Answer callback) {
    Tell(&UTarvik::getPackageListData, std::move(callback));
}
void USDKUtils::UCommon::GetClipboardContent(Answer callback) {
    Tell(&UTarvik::GetClipboardContent, std::move(callback));
}
void USDKUtils::UCommon::CopyMessageToClipboard(const std::string& message) {
    Tell(&UTarvik::CopyMessageToClipboard, message);
}
void USDKUtils::UCommon::getArenaList(Answer callback) {
    Tell(&UTarvik::getArenaList, std::move(callback));
}
void USDKUtils::UCommon::getArenaRival(Answer callback) {
    Tell(&UTarvik::getArenaRival, std::move(callback));
}
void USDKUtils::UCommon::submitArenaResult(const std::string& rival_uid, int is_win, int my_srore,
                                           int rival_score, Answer callback) {
    // The outcome goes out as the caller states it: is_win is not compared with the two scores
    // here.
    Tell(&UTarvik::submitArenaResult, rival_uid, is_win, my_srore, rival_score,
         std::move(callback));
}
bool USDKUtils::UCommon::isFormGameCenter() {
    return Ask(&UTarvik::isFormGameCenter);
}
void USDKUtils::UCommon::launchGameCenter() {
    Tell(&UTarvik::launchGameCenter);
}
void USDKUtils::UCommon::setAllowPrivacy() {
    Guard([] { Tell(&UTarvik::setAllowPrivacy); }, [] { return std::string("setAllowPrivacy"); });
}
void USDKUtils::UCommon::setLanguageInf(std::unique_ptr<ULanguageInf> inf) {
    // A static of UTarvik takes this, so no bridge is looked for, and ownership of inf is handed
    // over with the call.
    UTarvik::setLanguageInf(std::move(inf));
}

std::string USDKUtils::UCommon::AboutText() {
    const NativeClass store = Store();
    // Without the store class the page still gets a text to show.
    return store ? store.Call("getAboutText") : "这里是关于信息文本";
}
std::string USDKUtils::UCommon::HelpText() {
    const NativeClass store = Store();
    return store ? store.Call("getHelpText") : "这里是帮助信息文本";
}
bool USDKUtils::UCommon::HaveMoreGame() {
    return Store().CallForBool("hasMoreGame");
}
void USDKUtils::UCommon::StartMoreGame() {
    Store().Call("startMoreGame");
}
bool USDKUtils::UCommon::IsMusicOpen() {
    const NativeClass store = Store();
    // Without a store class music counts as on. !store has to come first, so that an empty class
    // is not asked.
    return !store || store.CallForBool("isMusicOpen");
}
void USDKUtils::UCommon::InitOperator() {
    Store().Call("initOperator");
}
void USDKUtils::UCommon::SetMobileNet(bool isOn) {
    Store().Call("setMobileNet", isOn);
}
bool USDKUtils::UCommon::IsSpecialUser() {
    return Store().CallForBool("isSpecialUser");
}
int USDKUtils::UCommon::MonthlyStatus() {
    return Store().CallForInt("getMonthlyStatus");
}
bool USDKUtils::UPhoneCard::Is(const std::string& carrier) {
    // The carrier comes from the store's class, not from the bridge, and must match to the letter.
    return Store().Call("getCarrier") == carrier;
}

int USDKUtils::UCommon::HasGiftToShow(int pageId) {
    return UShowGiftsBoxManager::Instance().HasGiftToShow(pageId);
}
void USDKUtils::UCommon::TryShowPushGift(int pageId, const std::function<void(int)>& callback) {
    UShowGiftsBoxManager::Instance().TryShow(pageId, callback);
}

void USDKUtils::UMail::SetMailCountListener(std::function<void(int)> listener) {
    Tell(&UTarvik::SetMailCountListener, std::move(listener));
}
void USDKUtils::UMail::ShowMailDialog(const std::string& linkType) {
    Tell(&UTarvik::ShowMailDialog, linkType);
}
void USDKUtils::UMail::getMailList(Answer callback) {
    Tell(&UTarvik::getMailList, std::move(callback));
}
void USDKUtils::UMail::delMailList(const List<std::string>& ids, Answer callback) {
    Tell(&UTarvik::delMail, ids, std::move(callback));
}

void USDKUtils::UListeners::AddOnInit(std::function<void()> listener) {
    // A late listener is called at once and still added below, so it runs again if OnInit is
    // raised again. The call has to come before the move, after which listener can no longer be
    // relied on to hold its function.
    if (UTarvik::isAlreadyInited) listener();
    UTarvik::OnInit.Add(std::move(listener));
}

void USDKUtils::ULogSender::sendConsumeLogWithoutUseUPay(int count, int itemId,
                                                         const ULogData& record) {
    // The log takes a pointer to a record that belongs to the caller, so the address is good for
    // certain just while this call lasts.
    Send(&ULogManager::sendConsumeLog, count, itemId, &record);
}
void USDKUtils::ULogSender::SendStartGameLog() {
    Send(&ULogManager::SendStartGameLog);
}
void USDKUtils::ULogSender::SendGameOverLog(bool isWin, int revieveCount, float distance,
                                            float score, int gameTimeSeconds, int coinCollection) {
    Send(&ULogManager::SendGameOverLog, isWin, revieveCount, distance, score, gameTimeSeconds,
         coinCollection);
}
void USDKUtils::ULogSender::SendPageLog(bool isPage, const std::string& from, const std::string& to,
                                        const std::string& mark) {
    Send(&ULogManager::SendPageLog, isPage, from, to, mark);
}
void USDKUtils::ULogSender::send307ConsumeLog(int costType, int costForItem, int costCount,
                                              int costItemId, int countAfterCost,
                                              int levelAfterCost, int pageId) {
    // The order must be that of ULogManager's parameters. All seven are ints, so two that are
    // swapped would still compile and fill the wrong fields.
    Send(&ULogManager::send307ConsumeLog, costType, costForItem, costCount, costItemId,
         countAfterCost, levelAfterCost, pageId);
}
void USDKUtils::ULogSender::send307PlayLog(int result, int costItemId, int itemCostCount,
                                           int modeName, int diamondNumRemain,
                                           const std::string& roleIds, int playerLevel,
                                           int gameTimeSeconds) {
    Send(&ULogManager::send307PlayLog, result, costItemId, itemCostCount, modeName,
         diamondNumRemain, roleIds, playerLevel, gameTimeSeconds);
}
void USDKUtils::ULogSender::send307ProductLog(int type, const std::string& items,
                                              const std::string& param1,
                                              const std::string& param2) {
    Send(&ULogManager::send307ProductLog, type, items, param1, param2);
}
