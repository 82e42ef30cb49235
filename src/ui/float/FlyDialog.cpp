/*
 * Keeps a speech bubble over its speaker. SetDialog fills it by type and places it, then each late
 * frame moves it along or hides it once the speaker is gone or dead or the clip has played.
 */
#include "ui/float/FlyDialog.h"

#include "core/Tool.h"
#include "enemies/sky/SpecialEnemy.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "ui/PlaysOnce.h"

BIND_ENUM(FlyDialog::FlyDialogType, KBW, KLK, LD, LRP, CYB, DDX)
BIND(FlyDialog, Component) {
    FIELDS(dialogTX, dialogBG, dialogAni, dialogTexts, dialogBacks);
}

namespace {
// Indexed by FlyDialogType, so it needs one entry per type in the enum's order: LRP is 3 and takes
// dialogBacks[2].
constexpr int backOfType[]{0, 0, 1, 2, 1, 2};
}

void FlyDialog::SetDialog(FlyDialogType type, SpecialEnemy& biont) {
    dialogTX->text = dialogTexts[static_cast<int>(type)];
    dialogBG->picture = dialogBacks[backOfType[static_cast<int>(type)]];
    parentBiont = biont;
    Follow();
}

void FlyDialog::OnLateFrame() {
    if (parentBiont && !parentBiont->isDead && !HasPlayed(dialogAni))
        Follow();
    else
        object.Hide();
}

void FlyDialog::Follow() {
    const Ref<Object> mouth = parentBiont->DialogPosTF;
    object.SetPosition(Tool::GetUICameraPos(mouth ? mouth->Position() : parentBiont->bodyCenterV3));
}
