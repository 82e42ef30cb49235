#include "ui/hud/TransformBar.h"

#include "core/Data.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"

BIND(TransformBar, Component) {
    FIELDS(transformIMG, transformNun, transformAni);
}

void TransformBar::OnShow() {
    transformIMG->fillAmount = 0;
    transformNun->text = "0%";
    SetActive(transformAni, false);
}

void TransformBar::OnFrame() {
    if (Data::self->curPlayerI != Data::MaxPlayer - 1) object.Hide();
}
