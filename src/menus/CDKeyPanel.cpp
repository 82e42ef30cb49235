/*
 * Sends the typed code through USDKUtils and turns the answer into one line of text. getCdKeyBack
 * asks, and its callback either refuses with a tip or passes the data to GetCDKeyDataCallBack and
 * closes the panel. Told words each reward, and a hook in Notices lets an arriving gift close the
 * panel too.
 */
#include "menus/CDKeyPanel.h"

#include <nlohmann/json.hpp>

#include "core/Data.h"
#include "core/Notices.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/JsonExtension.h"
#include "engine/screens/TextField.h"
#include "framework/ULanguageInf.h"
#include "platform/RewardEntry.h"
#include "platform/USDKUtils.h"
#include "ui/float/PanelShowTips.h"

BIND(CDKeyPanel, PanelBase) {
    FIELD(cdkeyInput);
    CALL(OpenPanel);
    CALL(getCdKeyBack);
}

namespace {
// What is one of a kind is told by its name alone, and parted from the rest.
bool IsUnique(int itemId) {
    constexpr ItemEnum unique[] = {
        ItemEnum::VIP1,         ItemEnum::VIP2,     ItemEnum::超级机甲合体, ItemEnum::犀犀王大联盟,
        ItemEnum::犀犀王的礼物, ItemEnum::Gift_001, ItemEnum::zazu合体};
    return std::ranges::find(unique, static_cast<ItemEnum>(itemId)) != std::end(unique);
}

// Counted items follow each other without a comma, while a unique one puts a comma before itself
// unless it opens the line. Three of an item A and then a unique B read "3A,B". Rewards of other
// types add nothing, so the one after them still counts as first.
std::string Told(const RewardEntry& reward, bool isFirst) {
    const std::string count = std::to_string(reward.count);
    if (reward.type == RewardEntry::opensLevels)
        return Data::self->ShowKeyAchieve(
            {std::to_string(reward.type), std::to_string(reward.itemId), count});
    if (reward.type != RewardEntry::addsItem) return "";
    const std::string name = UDataSupport::Instance->GetItemName(reward.itemId);
    return IsUnique(reward.itemId) ? (isFirst ? "" : ",") + name : count + name;
}
}  // namespace

static void CloseAfterGift() {
    if (CDKeyPanel::bePanelActive()) CDKeyPanel::self->BtnBack();
}
// The comma expression sets the hook while the program's statics are initialised, before a panel
// exists; that is why CloseAfterGift asks whether one is active.
static const bool closesAfterGift = (Notices::giftArrived = CloseAfterGift, true);

void CDKeyPanel::OnShow() {
    cdkeyInput->Clear();
}

void CDKeyPanel::getCdKeyBack() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    USDKUtils::UCommon::GetCDKeyData(cdkeyInput->value, [](bool isOk, const std::string& data) {
        // The answer may come after the panel is gone.
        if (!self) return;
        Log::Info(data);
        // A refusal returns before BtnBack, so the panel stays open for another try.
        if (!isOk)
            return PanelShowTips::Refuse(USDKUtils::UCommon::IsHaveInternet()
                                             ? "兑换码错误，请重新输入"
                                             : UTarvik::getLangugae().getNetErrorTip());
        self->GetCDKeyDataCallBack(data);
        self->BtnBack();
    });
}

void CDKeyPanel::GetCDKeyDataCallBack(const std::string& data) {
    const nlohmann::json reply = JsonExtension::Parse(data);
    std::string received;
    if (JsonExtension::optInt(reply, "status", 0) == 1)
        for (const RewardEntry& reward : RewardEntry::ReadAll(reply))
            received += Told(reward, received.empty());
    PanelShowTips::Say("恭喜获得" + received);
}
