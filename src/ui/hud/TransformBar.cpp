/*
 * Starts the gauge empty at each show and hides it when the last player index isn't the current
 * one. Once beAni is set, the celebration runs for 1.5 seconds and the bar hides itself.
 */
#include "ui/hud/TransformBar.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"

BIND(TransformBar, Component) {
    FIELDS(transformIMG, transformNun, transformAni, beAni);
}

void TransformBar::OnShow() {
    transformIMG->fillAmount = 0;
    transformNun->text = "0%";
    SetActive(transformAni, false);
    beAni = false;
    aniTM = 0;
}

void TransformBar::OnFrame() {
    if (Data::self->curPlayerI != Data::MaxPlayer - 1) return object.Hide();
    if (!beAni) return;
    SetActive(transformAni, true);
    aniTM += Tool::deltaTime;
    constexpr float lengthOfClip = 1.5f;
    if (aniTM > lengthOfClip) object.Hide();
}
