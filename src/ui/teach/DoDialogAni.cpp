/*
 * Types a text out step by step, or shows it whole for Dialog_All. OnShow restarts the typing.
 */
#include "ui/teach/DoDialogAni.h"

#include "engine/Clock.h"
#include "engine/screens/Text.h"

BIND_ENUM(DialogEnum, Dialog_All, Dialog_Word)
BIND(DoDialogAni, Component) {
    FIELDS(dialogTX, dialogEnum, ignoreTime, intervalTime, dialogIndex, dialogStr, showDialogAni,
           showWordIndex);
}

void DoDialogAni::SetDialogStr(const std::string& text) {
    // Hiding first makes OnShow run again when the text is already visible.
    object.Hide();
    dialogStr = text;
    object.Show();
}

void DoDialogAni::OnShow() {
    dialogTX->text = dialogStr;
    dialogTX->shownCount = showWordIndex = 0;
    waited = 0;
    showDialogAni = true;
    if (dialogEnum == DialogEnum::Dialog_All) SetDialogOver();
}

void DoDialogAni::SetDialogOver() {
    // -1 lifts the limit on shown characters.
    dialogTX->shownCount = -1;
    showDialogAni = false;
    showWordIndex = 0;
}

void DoDialogAni::OnFrame() {
    if (!showDialogAni) return;
    waited += ignoreTime ? Clock::unscaledDeltaTime : Clock::deltaTime;
    // A long frame catches up: at an interval of 0.05, a wait of 0.12 takes two steps and keeps
    // 0.02.
    for (; waited >= intervalTime && showDialogAni; waited -= intervalTime) {
        showWordIndex += dialogIndex;
        dialogTX->shownCount = showWordIndex;
        if (showWordIndex >= dialogTX->CharacterCount()) SetDialogOver();
    }
}
