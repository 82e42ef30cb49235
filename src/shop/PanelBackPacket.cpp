/*
 * Fills a grid of pockets from itemShowList and opens the tips of the item whose pocket is
 * clicked. Pockets past the end of the list show the empty picture.
 */
#include "shop/PanelBackPacket.h"

#include "core/ItemID.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "shop/PanelBackPacketTips.h"
#include "ui/EventTriggerListener.h"
#include "ui/ItemSlot.h"

BIND(PanelBackPacket, PanelBase) {
    CALL(bePanelActive);
    FIELDS(itemShowContect, slotNums, bgImg_None, itemShowList);
    CALL(OpenPanel);
    CALL(BtnItem);
    CALL(BtnOK);
}

void PanelBackPacket::ShowDetials() {
    FillRows(*itemShowContect, slotNums, [this](Object& pocket, int i) {
        ItemSlot& slot = *pocket.Get<ItemSlot>();
        const bool isFilled = i < itemShowList.Count();
        // Set both ways, so a pocket comes out right whatever it showed before.
        slot.icon->object.SetActive(isFilled);
        slot.count->object.SetActive(isFilled);
        if (isFilled)
            slot.Show(itemShowList[i],
                      UDataSupport::Instance->GetItemCount(ItemID::GetItemID(itemShowList[i])));
        else
            slot.frame->picture = bgImg_None;
        // Assigned, not added, so filling the rows again leaves one handler per pocket. Empty
        // pockets get one too; BtnItem turns their index away.
        EventTriggerListener::Get(pocket)->onClick = [this, i](Object&) { BtnItem(i); };
    });
}

void PanelBackPacket::BtnItem(int index) {
    if (index < 0 || index >= itemShowList.Count()) return;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    PanelBackPacketTips::OpenPanel(ItemID::GetItemID(itemShowList[index]));
}
