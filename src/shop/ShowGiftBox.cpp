/*
 * Reads from a text which offer box belongs to which screen, and tells from it whether the red
 * envelope's button is shown. Each new text replaces all that was kept before.
 */
#include "shop/ShowGiftBox.h"

#include "core/Texts.h"
#include "engine/Numbers.h"
#include "platform/TarvikManager.h"
#include "shop/GiftBoxScreens.h"

BIND_ENUM(GiftBoxPathEnum, 每日登陆奖励界面关闭, 角色界面, 伙伴界面, 载具界面, 地图界面, 结算界面)
BIND_ENUM(GiftBoxEnum, Gift_NULL, Gift_VIP1, Gift_VIP2, Gift_VIP_ALL, 超级机甲合体, 犀犀王大联盟,
          棉铃仔黄金战队_卡牌, 碧野坡地福利, 眠绒仔, 黄金棉铃仔, 星际机甲, 战神机甲, 蓬溪寨开心红包,
          墨岩王的礼物)
BIND(ShowGiftBox, Component) {
    FIELDS(hasShowGiftBox, showGiftBoxData);
    CALL(openGiftBox);
}

Ref<ShowGiftBox> ShowGiftBox::self;

void ShowGiftBox::GetShowGiftBoxData(const std::string& data) {
    hasShowGiftBox = false;
    showGiftBoxData.Clear();
    if (data.find_first_of(",_") == std::string::npos) return;
    // Filled aside and stored only at the end, so one bad number drops everything: "12_5,7_x"
    // doesn't even place box 12.
    List<List<int>> groups;
    for (const std::string& part : Split(data, ',')) {
        List<int>& group = groups.emplace_back();
        // A part without a place stays as an empty group: "12_5,7" gives {12, 5} and {}.
        if (part.find('_') == std::string::npos) continue;
        for (const std::string& piece : Split(part, '_')) {
            int number = 0;
            if (!ParseNumber(piece, number)) return;
            group.Add(number);
        }
    }
    showGiftBoxData = groups;
    hasShowGiftBox = true;
}

bool ShowGiftBox::beShowGiftYSQBtn() const {
    if (!hasShowGiftBox || TarvikManager::GetInstance().JudgeChannel()) return false;
    const List<int> envelope{static_cast<int>(GiftBoxEnum::蓬溪寨开心红包),
                             static_cast<int>(GiftBoxPathEnum::地图界面)};
    return std::any_of(showGiftBoxData.begin(), showGiftBoxData.end(), [&](const List<int>& group) {
        // The length is tested first, because two numbers are read from the group. Further ones
        // don't matter: {12, 5, 3} matches too.
        return group.Count() >= 2 && std::equal(envelope.begin(), envelope.end(), group.begin());
    });
}

void ShowGiftBox::openGiftBox(GiftBoxEnum box) {
    GiftBoxScreens::Open(box);
}
