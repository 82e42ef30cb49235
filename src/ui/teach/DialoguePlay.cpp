/*
 * Puts up the line of a given moment with its speaker's frame and pauses the game. Hiding the
 * object in any way releases the pause through OnHide.
 */
#include "ui/teach/DialoguePlay.h"

#include "engine/screens/Text.h"

BIND_ENUM(DialogueType, Player, FollowT, FollowC, Enemy)
BIND_ENUM(DialogueEnum, StartDia, EndDia, BossDia, TriggerDia)
BIND_RECORD(DialogueOfRole) {
    FIELDS(speaker, word);
}
BIND(DialoguePlay, PointerHandler) {
    FIELDS(DialogueTF, dialogueText, dialogueStr);
    CALL(SetPlayDialogue);
}

void DialoguePlay::SetPlayDialogue(DialogueEnum diaEnum) {
    const int moment = static_cast<int>(diaEnum);
    // With two lines, BossDia (2) returns here, without a pause.
    if (moment >= dialogueStr.Count()) return;
    const DialogueOfRole& line = dialogueStr[moment];
    for (int i = 0; i < DialogueTF.Count(); ++i)
        DialogueTF[i]->SetActive(i == static_cast<int>(line.speaker));
    dialogueText->text = line.word;
    object.Show();
    pause.Set(true);
}
