// What videos with a reward are watched for, and the places where ads are offered. Names are those
// that the design uses.
#pragma once

enum class WatchVideoType {
    免费获得30钻石 = 0,
    钻石不足 = 1,
    金币不足 = 2,
    修复提示 = 3,
    免费复活 = 4,
    商店免费金币 = 5,
    商店免费钻石 = 6,
    胜利结算双倍领取 = 7,
    伙伴属性加倍 = 8,
    载具购买 = 9,
    修复免费金币 = 10,
    犀犀王的礼物 = 11,
    犀犀王的大红包 = 12,
    点亮角色 = 13,
    免费寻宝 = 14
};

// Of videos with a reward: that is what a negative position means.
enum class ADSite {
    七日登陆双倍领取 = -1,
    神秘视频推送界面 = -2,
    免费30钻石 = -3,
    点亮角色恐龙 = -4,
    免费升级 = -5,
    载具修复 = -6,
    商店金币 = -7,
    商店钻石 = -8,
    钻石金币购买 = -9,
    免费寻宝 = -10,
    复活 = -11,
    犀犀王的礼物 = -12,
    犀犀王的大红包 = -13,
    机甲霸王龙 = -14,
    战神机甲 = -15,
    结算 = -16
};

// Of ads between screens.
enum class ADPOS { 主界面 = 1, 选人界面 = 2, 关卡界面 = 3, 暂停界面 = 4 };
