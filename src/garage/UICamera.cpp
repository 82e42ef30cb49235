/*
 * Publishes the camera as self on creation and sets a figure's z to the camera's minus savewide.
 */
#include "garage/UICamera.h"

#include "engine/picture/Camera.h"

BIND(UICamera, CameraMgr) {
    CALL(SetPlayerPos);
}

Ref<UICamera> UICamera::self;

void UICamera::OnCreate() {
    self = *this;
    thisCamera = Get<Camera>();
}

void UICamera::SetPlayerPos(const Ref<Object>& node) const {
    node->SetZ(object.Position().z - savewide);
}
