// What the phone's services tell the player. A game that wants other words derives from it.
#pragma once

#include "core/Texts.h"

// Supplies the default Chinese tips as virtual functions, so that a derived class replaces single
// sentences and keeps the others. Fixed tips return a literal, while the others fill the places
// {0} and {1} through Format.
class ULanguageInf {
  public:
    virtual ~ULanguageInf() = default;

    virtual std::string getInvalidTip() { return "无效的操作"; }
    virtual std::string getNetErrorTip() { return "网络异常，请检查你的网络！"; }
    virtual std::string getActivityNotOpenTip() { return "活动暂未开启，敬请期待"; }
    // The item's number is unused here but stays in the signature for overrides. A name "金币" with
    // num 5 gives "恭喜你获得金币 x 5".
    virtual std::string getAddItemTip(int /*itemId*/, const std::string& name, int num) {
        return Format("恭喜你获得{0} x {1}", {name, std::to_string(num)});
    }
    virtual std::string getUpgradeTip(int /*itemId*/, const std::string& name, int num) {
        return Format("恭喜你升级 {0} x {1}级", {name, std::to_string(num)});
    }
    virtual std::string getOpenLevelTip(int num) {
        return Format("恭喜你解锁关卡到 {0}", {std::to_string(num)});
    }
    virtual std::string getOpenAllLevelTip() { return "恭喜你解锁所有关卡"; }
    virtual std::string getCostItemTip(int /*itemId*/, const std::string& name, int num) {
        return Format("消耗 {0} x {1}", {name, std::to_string(num)});
    }
    virtual std::string getSensitivewordTip() { return "用户名带有敏感词，请重新输入！"; }
};
