// Two treasures to dig for, each for a ticket, or for videos once a day. Kinds are those of
// LuckyData.
#pragma once

#include <functional>

#include "shop/DailyLimit.h"
#include "ui/PanelBase.h"

class ShowCostBtn;

class PanelLucky : public Panel<PanelLucky> {
  public:
    static constexpr const char* panelName = "Lucky";
    static void OpenPanel() { Open(); }

    // A hunt of this kind. `isUseLast` lets a video come first or make it free; without it, it is
    // paid for.
    void BtnFind(int index, bool isUseLast);
    void BtnFindNormal() { BtnFind(0, true); }
    void BtnFindSpecial() { BtnFind(1, true); }
    void BtnGaiLv(int index);

    // Takes the price, with all that `hunt` brings. Who has no ticket is offered one.
    static void Pay(int index, const std::function<void()>& hunt);
    void AddLuckLimitNum(int index);
    void ResetFreeTime();  // shows what is free now

    void OnShow() override;

    struct Card {
        Ref<ShowCostBtn> reward;
        Ref<Object> limitNum;
    };
    List<Card> cards;  // by kind
    static inline DailyLimit luckLimitNum[] = {
        {"普通寻宝", "curNomalLuckLimitNum", "lastNomalLuckDayTm"},
        {"神秘夺宝", "curSpeicalLuckLimitNum", "lastSpeicalLuckDayTm"}};

  private:
    void StartFree(int index);
    void StartLucky(int index);
};
