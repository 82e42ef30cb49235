// What the player holds: a pocket for each item, and each leads to what it is good for.
#pragma once

#include "core/ItemEnum.h"
#include "ui/PanelBase.h"

class PanelBackPacket : public Panel<PanelBackPacket> {
  public:
    static constexpr const char* panelName = "PanelBackPacket";
    static void OpenPanel() { Open(); }
    void BtnItem(int index);
    void BtnOK() { BtnBack(); }
    void ShowDetials();
    void OnShow() override { ShowDetials(); }

    Ref<Object> itemShowContect;  // the pockets
    int slotNums = 0;             // of them
    std::string bgImg_None;       // behind an empty one
    List<ItemEnum> itemShowList;
};
