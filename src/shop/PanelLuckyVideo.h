// Videos towards a free treasure hunt, or a paid hunt at once.
#pragma once

#include "ui/PanelBase.h"

class Image;
class Text;

class PanelLuckyVideo : public Panel<PanelLuckyVideo> {
  public:
    static constexpr const char* panelName = "luckyVideo";
    static void OpenPanel(int luckyIndex);  // for this kind of hunt (LuckyData::Kind)

    void BtnVideo();
    void BtnGet();
    void BtnBack() override;

    Ref<Image> imageSchedule;
    Ref<Text> textNextHint, textSchedule;
    Ref<Object> panelNormalTreasure, panelSpecialTreasure, btnNormalTreasure, btnSpecialTreasure;

  private:
    void Fill();
    void CountVideo(int kind);

    int _luckyIndex = 0;
};
