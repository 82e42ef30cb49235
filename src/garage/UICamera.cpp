#include "garage/UICamera.h"

#include "engine/picture/Camera.h"

BIND(UICamera, CameraMgr) {}

Ref<UICamera> UICamera::self;

void UICamera::OnCreate() {
    self = *this;
    thisCamera = Get<Camera>();
}
