/*
 * Connects the game's screens with the phone's services and hands out rewards that arrive in
 * server answers. One manager, made on first use, holds the switches and the page names read from
 * XML. Answers go through RewardEntry::ReadAll; addUserItem and giveUserReward grant items
 * themselves through addData, while GetCDKey and GetOldGifts go through Receive, which grants
 * opened levels and only names the items. Many other methods just pass the call on to USDKUtils.
 */
#include "platform/TarvikManager.h"

#include <nlohmann/json.hpp>
#include <pugixml.hpp>

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/Notices.h"
#include "core/Texts.h"
#include "core/UDataSupport.h"
#include "engine/AtWorldsEnd.h"
#include "engine/JsonExtension.h"
#include "engine/Numbers.h"
#include "framework/URank.h"
#include "platform/InitSet.h"
#include "platform/USDKUtils.h"

namespace {
std::unique_ptr<TarvikManager> manager;
[[maybe_unused]] const bool isForgotten = AtWorldsEnd([] { manager.reset(); });

// Fragments, badges, cards, and what is counted at the top of the menus.
bool IsCounted(int itemId) {
    const auto isAmong = [itemId](ItemEnum first, ItemEnum last) {
        return itemId >= ItemID::GetItemID(first) && itemId <= ItemID::GetItemID(last);
    };
    return ItemID::IsPiece(itemId) || isAmong(ItemEnum::Diamond, ItemEnum::Physical) ||
           isAmong(ItemEnum::Prop1_Card_Repair, ItemEnum::Prop4_Card_DebrisAdd);
}

// A role is told by its name alone, a counted item by its name and its count, such as x5; anything
// else gives an empty text, which the callers leave out of the list.
std::string Told(const RewardEntry& reward) {
    const std::string name = UDataSupport::Instance->GetItemName(reward.itemId);
    if (ItemID::GetRole(reward.itemId).roleI >= 0) return name;
    return IsCounted(reward.itemId) ? name + "x" + std::to_string(reward.count) : "";
}

bool IsSuccess(const nlohmann::json& reply) {
    // A reply without a status reads as 0, and so as a failure.
    return JsonExtension::optInt(reply, "status", 0) == 1;
}
void ShowReceived(const std::string& what) {
    Notices::say("兑换成功！" + (what.empty() ? "" : "恭喜获得" + what));
    Notices::giftArrived();
}
}  // namespace

// Exists for its initializer alone, which registers the request for gifts at program start; the
// manager is fetched only when the callback runs.
static const bool asksForGifts =
    GameDataSave::OnRead([] { TarvikManager::GetInstance().GetOldGifts(); });

TarvikManager& TarvikManager::GetInstance() {
    // The constructor is private, so make_unique could not call it.
    if (!manager) manager.reset(new TarvikManager);
    return *manager;
}
TarvikManager::TarvikManager() {
    ReadXml();
}

void TarvikManager::ReadXml() {
    // Cleared before loading, so a table that can't be read leaves no names. Of two pages with one
    // id the later wins.
    logPageConfigDic.clear();
    pugi::xml_document table;
    const std::string path = "AllDatas/logPageConfig.xml";
    if (!table.load_string(Resources::Text(path).c_str()))
        return Log::Error(path + " can't be read");
    for (const pugi::xml_node page : table.child("ArrayOfLLogPageData"))
        logPageConfigDic[page.child("id").text().as_int()] = page.child("name").text().get();
}

bool TarvikManager::JudgeChannel() const {
    return ChannelIDs.Contains(GetChannelId());
}
std::string TarvikManager::GetChannelId() const {
    return USDKUtils::UChannelID::Current();
}

void TarvikManager::initPusePaymentData() {
    // The three steps run in this order because later ones override earlier ones. With the default
    // ChannelIDs, 2000000 passes the first step and loses ShowLoginVIP in the second; popUpPayment
    // then turns that and others on again, but leaves GeneralControl and ShowMember false.
    // Switches that no step touches keep their values.
    if (JudgeChannel()) {
        isShowCostConfirm = beRepairBtn = true;
        bePopRole = ShowBigGold = RandomControl = beStationBuy = GeneralControl = ShowBtUI =
            ShowMember = false;
    }
    if (GetChannelId() == "2000000") ShowLoginVIP = false;
    if (InitSet::self && InitSet::self->popUpPayment)
        beRepairBtn = ShowLoginVIP = bePopRole = ShowBigGold = RandomControl = beStationBuy =
            ShowBtUI = isShowCostConfirm = true;
}

void TarvikManager::ShowServerControl() const {
    USDKUtils::UServerData::GetServerParamB("iscode", false);
}
bool TarvikManager::GetIsHaveInternet() const {
    return USDKUtils::UCommon::IsHaveInternet();
}

std::string TarvikManager::GetUID() const {
    const std::string uid = USDKUtils::UUser::UID();
    Log::Info("当前玩家UID = " + uid);
    return uid;
}
std::string TarvikManager::GetNickName() const {
    const std::string name = USDKUtils::UUser::NickName();
    Log::Info("当前玩家昵称 = " + name);
    return name;
}
void TarvikManager::UpdateNickName(const std::string& nickName) const {
    USDKUtils::UUser::UpdateNickName(nickName, "", [](bool isOk, const std::string& data) {
        Log::Info("服务器返回数据 ： " + data);
        if (!isOk) Log::Info("昵称修改失败");
    });
}
bool TarvikManager::IsNicknameMofifed() const {
    return USDKUtils::UUser::IsNicknameMofifed();
}

// The texts go in the order of the written form: type, item, count.
std::string TarvikManager::addData(const RewardEntry& reward) {
    return Data::self->ShowKeyAchieve(
        {std::to_string(reward.type), std::to_string(reward.itemId), std::to_string(reward.count)});
}

// Grants without telling the player; giveUserReward grants the same kind and shows a notice.
void TarvikManager::addUserItem(const std::string& value) {
    const nlohmann::json reply = JsonExtension::Parse(value);
    if (!IsSuccess(reply)) return;
    for (const RewardEntry& reward : RewardEntry::ReadAll(reply))
        if (reward.type == RewardEntry::addsItem) addData(reward);
}

void TarvikManager::giveUserReward(const std::string& value) {
    const nlohmann::json reply = JsonExtension::Parse(value);
    if (IsSuccess(reply)) {
        std::string received;
        for (const RewardEntry& reward : RewardEntry::ReadAll(reply)) {
            if (reward.type != RewardEntry::addsItem) continue;
            addData(reward);
            const std::string told = Told(reward);
            // Items with nothing to tell are granted all the same, just not listed.
            if (!told.empty()) received += told + ",";
        }
        ShowReceived(received);
    }
    Log::Info("客户端giveUserReward = " + value);
}

void TarvikManager::GetCDKey(const std::string& cdKey) {
    USDKUtils::UCommon::GetCDKeyData(cdKey, [this](bool isOk, const std::string& data) {
        if (!isOk) return;
        ShowReceived(Receive(data));
        List<GameItemData> rewards;
        // Reads the answer a second time, since Receive gives back only text. These entries are
        // for the reward window alone; nothing is granted from them here.
        for (const RewardEntry& reward : RewardEntry::ReadAll(JsonExtension::Parse(data)))
            if (reward.type == RewardEntry::addsItem && IsCounted(reward.itemId))
                rewards.Add({static_cast<ItemEnum>(reward.itemId), reward.count});
        if (!rewards.IsEmpty()) Notices::showReward(rewards, false, "", false);
    });
}

void TarvikManager::GetOldGifts() {
    USDKUtils::UCommon::AskForOldGifts([this](bool isOk, const std::string& data) {
        if (isOk) ShowReceived(Receive(data));
    });
}

std::string TarvikManager::Receive(const std::string& data) {
    std::string received;
    for (const RewardEntry& reward : RewardEntry::ReadAll(JsonExtension::Parse(data))) {
        // Only opened levels are granted here, through addData, which also gives their text. Items
        // are just named, as the bridge has added them and a second grant would double them.
        const std::string told = reward.type == RewardEntry::opensLevels ? addData(reward)
                                 : reward.type == RewardEntry::addsItem  ? Told(reward)
                                                                         : "";
        if (!told.empty()) received += (received.empty() ? "" : ",") + told;
    }
    return received;
}

void TarvikManager::GetAdPage() const {
    USDKUtils::UCommon::GetAdPage();
}
void TarvikManager::OpenKefu() const {
    USDKUtils::UCommon::OpenKefu();
}
void TarvikManager::OpenWebPage() const {
    USDKUtils::UCommon::OpenWebPage("", "");
}
void TarvikManager::OpenOnlineChatRoom() const {
    USDKUtils::UCommon::OpenOnlineChatRoom(
        UDataSupport::Instance->GetItemLevel(static_cast<int>(ItemEnum::VIP1)));
}
void TarvikManager::ShowMailAbout() const {
    USDKUtils::UMail::ShowMailDialog("normal");
}
void TarvikManager::SetMailCountListener() const {
    USDKUtils::UMail::SetMailCountListener([](int count) {
        // Checked on each call and not at registration, so a handler can be set after the
        // listener.
        if (Notices::showMailCount) Notices::showMailCount(count);
    });
}
void TarvikManager::ShowActivityPage() const {
    // A false answer means that no page opened; the connection decides which reason the player
    // reads.
    if (!USDKUtils::UCommon::ShowActivityPage(false))
        Notices::refuse(GetIsHaveInternet() ? "活动暂未开启，敬请期待"
                                            : "数据异常，请检查你的网络");
}

void TarvikManager::GotRankData() const {
    // The ranking is only logged; nothing is kept.
    URank::GetGameRank([](const URankData& rank) {
        Log::Info("距离活动结束还剩时间:" + rank.overTime);
        Log::Info("玩家总数 : " + rank.userCount);
        Log::Info("奖励图片 : " + rank.imageUrl);
        Log::Info("当前玩家信息 : ");
        rank.mSelf.LogShow();
        Log::Info("排行榜数据 : ");
        for (const URankUser& user : rank.rankUsers) user.LogShow();
    });
}

void TarvikManager::SendPageLog(bool bePage, const std::string& forPageName,
                                const std::string& remark) const {
    USDKUtils::ULogSender::SendPageLog(bePage, GetTopPage(), forPageName, remark);
}

void TarvikManager::LoginQHSuccess() const {
    // Set first, so that SetSaveData already sees it.
    Data::self->beLogin360 = true;
    Data::self->SetSaveData();
}
