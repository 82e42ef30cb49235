/*
 * Asks before the game is left, and tries to save once more as it opens, so that the warning fits
 * the state of the disk.
 */
#include "platform/ExitSheet.h"

#include "engine/Settings.h"
#include "engine/screens/Text.h"

BIND(ExitSheet, PhoneScreen) {
    FIELDS(words, unsaved);
    CALL(BtnStay);
    CALL(BtnLeave);
}

void ExitSheet::Ask() {
    if (PhoneScreen::IsOneOpen()) return;
    // If the sheet cannot be opened, the game quits unasked, so the player is not kept in.
    if (!Open<ExitSheet>("Exit")) World::Quit();
}

void ExitSheet::OnShow() {
    PhoneScreen::OnShow();
    Settings::Save();  // there may be space again
    if (!Settings::IsSaved()) words->text = unsaved;
}

void ExitSheet::BtnLeave() {
    World::Quit();
}
