// Opens when tickets for the wheel or a hunt are short, and sells the missing ones.
#pragma once

#include "core/ItemEnum.h"
#include "ui/PanelBase.h"

class PanelTicketTips : public Panel<PanelTicketTips> {
  public:
    static constexpr const char* panelName = "PanelTicketTips";
    // `buyNum` is how many are needed, not how many are missing.
    static void OpenPanel(int buyItemId, int buyNum, std::function<void()> successAction);
    static void OpenFor(ItemEnum ticket) { OpenPanel(static_cast<int>(ticket), 1, nullptr); }
};
