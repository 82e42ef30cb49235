// Stacks the open panels: each new one is drawn above those before it. A canvas inside a panel may
// keep a place of its own there with SetOrderLayer.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Canvas;

class UiDepth : public Component {
  public:
    static Ref<UiDepth> self;

    void SetPanelDepthOrder(Object& obj);
    void RemovePanelDepthOrder() { --PanelDepthOrder; }

    void OnCreate() override;

    int depthNum = 2;         // from one panel to the next
    int PanelDepthOrder = 0;  // how many are open
    // Once, for these: their order by their place, and fingers only for what answers to them.
    List<Ref<Object>> panelRTFs;
    bool beDepthPanelAll = false, beChangeRaycastTarget = false;

  private:
    static void ChangeRaycastTarget(Object& obj);
};

class SetOrderLayer : public Component {
  public:
    void SetOrderInLayer();
    void SetOrderInLayer(const Ref<Canvas>& canvas);
    void OnCreate() override;

    int layerIndex = 0;
    bool beSet = false;        // layerIndex is the order itself
    bool beBaseInObj = false;  // it counts from the canvas of baseInObj
    Ref<Object> baseInObj;     // none: the canvas around it

  private:
    Ref<Canvas> mCanvas, baseCanvas;
};
