// A red packet, which a video opens: what is in it floats above. It comes at most as often a day as
// its video may be watched.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class HuntPrize;

class PanelGiftYSQ : public Panel<PanelGiftYSQ> {
  public:
    static constexpr const char* panelName = "PanelGifYSQ_20";
    using Action = std::function<void()>;
    // The action follows the video, once the screen has closed; it may be none.
    static void OpenPanel(Action successAction);
    static void Show() { OpenPanel(nullptr); }  // for scripts

    void BtnBuy();
    void BtnBack() override;

    Ref<Object> btnBackTF, btnGet;
    Ref<Object> itemsParentTF;
    List<Ref<HuntPrize>> itemsTF;

  private:
    Sequence InitPanelAni();
    void OnWatched();

    Action successAction;
};
