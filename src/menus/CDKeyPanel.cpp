#include "menus/CDKeyPanel.h"

#include <nlohmann/json.hpp>

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Notices.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/JsonExtension.h"
#include "engine/screens/TextField.h"
#include "platform/RewardEntry.h"
#include "platform/USDKUtils.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"

BIND(CDKeyPanel, PanelBase) {
    FIELD(cdkeyInput);
    CALL(getCdKeyBack);
    CALL(closePanel);
}

namespace {
void ShowToast(const std::string& text) {
    UiMgr::self->panelShowTips->ShowWordTips(text);
}
void PlayBackSound() {
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_Btn_Back);
}

// What is one of a kind is told by its name alone, and parted from the rest.
std::string NameOfUnique(ItemEnum item, const std::string& name) {
    switch (item) {
        case ItemEnum::VIP1:
            return "黄金VIP";
        case ItemEnum::VIP2:
            return "钻石VIP";
        case ItemEnum::超级机甲合体:
        case ItemEnum::犀犀王大联盟:
        case ItemEnum::犀犀王的礼物:
        case ItemEnum::Gift_001:
        case ItemEnum::zazu合体:
            return name;
        default:
            return "";
    }
}

int OpenChapters(const RewardEntry& reward) {
    constexpr int all = -1, upTo = 1;
    const int last = reward.itemId == all ? Data::self->ChapterMaxNum : reward.count;
    if (reward.itemId == all ||
        (reward.itemId == upTo && GameDataSave::GetPassChapterI() + 2 < last))
        GameDataSave::AddPassChapterI(last, true);
    return last;
}
}  // namespace

static void CloseAfterGift() {
    if (CDKeyPanel::bePanelActive()) CDKeyPanel::self->object.Hide();
}
static const bool closesAfterGift = (Notices::giftArrived = CloseAfterGift, true);

void CDKeyPanel::OpenPanel() {
    if (Fetch("CDKeyPanel", 1)) self->object.Show();
}

void CDKeyPanel::OnShow() {
    cdkeyInput->Clear();
    UiMgr::self->PushBackAction(object, [] { self->closePanel(); });
}
void CDKeyPanel::OnHide() {
    UiMgr::self->PopBackAction(object);
}

void CDKeyPanel::getCdKeyBack() {
    PlayBackSound();
    USDKUtils::UCommon::GetCDKeyData(cdkeyInput->value, OnAnswer);
}

void CDKeyPanel::OnAnswer(bool isOk, const std::string& data) {
    if (!self) return;
    Log::Info(data);
    if (!isOk) return ShowToast("兑换码错误，请重新输入");
    self->GetCDKeyDataCallBack(data);
    self->object.Hide();
}

void CDKeyPanel::GetCDKeyDataCallBack(const std::string& data) {
    const nlohmann::json reply = JsonExtension::Parse(data);
    std::string received;
    if (JsonExtension::optInt(reply, "status", 0) == 1)
        for (const RewardEntry& reward : RewardEntry::ReadAll(reply)) {
            const std::string count = std::to_string(reward.count);
            if (reward.type == RewardEntry::opensLevels)
                received += "解锁到第" + std::to_string(OpenChapters(reward)) + "关";
            if (reward.type != RewardEntry::addsItem) continue;
            const std::string name = UDataSupport::Instance->GetItemName(reward.itemId);
            const std::string unique = NameOfUnique(static_cast<ItemEnum>(reward.itemId), name);
            received += unique.empty() ? count + name : (received.empty() ? "" : ",") + unique;
        }
    ShowToast("恭喜获得" + received);
}

void CDKeyPanel::closePanel() {
    PlayBackSound();
    object.Hide();
}
