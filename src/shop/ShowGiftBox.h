// Which offer box may pop up on which screen, as the service said at launch. In this game none
// does: the screens that ask go on in their own way.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

enum class GiftBoxPathEnum {
    每日登陆奖励界面关闭 = 1,
    角色界面 = 2,
    伙伴界面 = 3,
    载具界面 = 4,
    地图界面 = 5,
    结算界面 = 6,
};

enum class GiftBoxEnum {
    Gift_NULL = 0,
    Gift_VIP1 = 1,
    Gift_VIP2 = 2,
    Gift_VIP_ALL = 3,
    超级机甲合体 = 4,
    犀犀王大联盟 = 5,
    棉铃仔黄金战队_卡牌 = 6,
    碧野坡地福利 = 7,
    眠绒仔 = 8,
    黄金棉铃仔 = 9,
    星际机甲 = 10,
    战神机甲 = 11,
    蓬溪寨开心红包 = 12,
    墨岩王的礼物 = 13,
};

class ShowGiftBox : public Component {
  public:
    static Ref<ShowGiftBox> self;

    // "12_5,7_6": box 12 at place 5, box 7 at place 6. Anything else places nothing.
    void GetShowGiftBoxData(const std::string& data);
    bool beShowGiftBox(GiftBoxPathEnum /*path*/) const { return false; }
    bool beShowGiftYSQBtn() const;  // the red envelope on the chapter map
    void openGiftBox(GiftBoxEnum box);
    void OnCreate() override { self = *this; }

    bool hasShowGiftBox = false;
    List<List<int>> showGiftBoxData;
};
