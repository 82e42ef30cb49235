#include "ui/teach/Conversation.h"

#include "core/Data.h"
#include "player/Player.h"

BIND(Conversation, Component) {}

void Conversation::conversation(RoleType, Vector3) {
    Data::self->CurPlayer->isEndDialogue = true;
    object.Hide();
}
