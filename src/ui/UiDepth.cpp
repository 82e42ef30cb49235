/*
 * Sets the order in which canvases are drawn. An opening panel gets the next multiple of depthNum,
 * and then each SetOrderLayer inside it sets its own again, as it may count from the panel's.
 * RemovePanelDepthOrder only counts down, so it has to be called once for each SetPanelDepthOrder.
 */
#include "ui/UiDepth.h"

#include "engine/screens/Button.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Widget.h"

BIND(UiDepth, Component) {
    FIELDS(depthNum, PanelDepthOrder, panelRTFs, beDepthPanelAll, beChangeRaycastTarget);
}
BIND(SetOrderLayer, Component) {
    FIELDS(layerIndex, beSet, beBaseInObj, baseInObj);
}

Ref<UiDepth> UiDepth::self;

void UiDepth::OnCreate() {
    self = *this;
    for (int i = 0; i < panelRTFs.Count(); ++i) {
        if (beChangeRaycastTarget) ChangeRaycastTarget(*panelRTFs[i]);
        if (beDepthPanelAll) panelRTFs[i]->Get<Canvas>()->order = i * depthNum;
    }
}

void UiDepth::SetPanelDepthOrder(Object& obj) {
    ++PanelDepthOrder;
    // Orders can meet: when the first of two panels closes and another opens, the count goes 2, 1,
    // 2, and the new one shares the order of the one still open.
    obj.SetAsLastSibling();  // in front of a panel that has the same order
    const Ref<Canvas> canvas = obj.Get<Canvas>();
    if (canvas)
        canvas->order = depthNum * PanelDepthOrder;
    else
        Log::Error(obj.Path() + " has no canvas, and lies behind the screens before it");
    for (const Ref<SetOrderLayer>& pinned : obj.GetAllInChildren<SetOrderLayer>(true))
        pinned->SetOrderInLayer();
}

void UiDepth::ChangeRaycastTarget(Object& obj) {
    for (const Ref<Object>& child : obj.Children()) {
        const Ref<PointerHandler> handler = child->Get<PointerHandler>();
        const bool isButton = bool(child->Get<Button>());
        if (handler && !isButton) continue;  // a slider or the like keeps all of its parts
        // The walk goes on into buttons too, so a label inside one stops catching the touches
        // meant for the button.
        if (const Ref<Widget> widget = child->Get<Widget>()) widget->isTouchable = isButton;
        ChangeRaycastTarget(*child);
    }
}

void SetOrderLayer::OnCreate() {
    mCanvas = Get<Canvas>();
    // Begins outside this object, so that its own canvas is not taken for its base.
    const Ref<Object> outer = object.Parent();
    if (baseInObj)
        baseCanvas = baseInObj->Get<Canvas>();
    else if (outer)
        baseCanvas = outer->GetInParents<Canvas>();
    SetOrderInLayer();
}

void SetOrderLayer::SetOrderInLayer() {
    if (!mCanvas) return;
    if (beSet) mCanvas->order = layerIndex;
    // Wins over beSet when both are on: a layerIndex of 1 in a panel of order 4 gives 5.
    if (beBaseInObj && baseCanvas) mCanvas->order = baseCanvas->order + layerIndex;
}

void SetOrderLayer::SetOrderInLayer(const Ref<Canvas>& canvas) {
    baseCanvas = canvas;
    SetOrderInLayer();
}
