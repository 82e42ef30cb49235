/*
 * Finds the player that belongs to the selected chapter and moves its object down at a steady
 * speed.
 */
#include "player/CreatNewPlayer.h"

#include "core/Data.h"
#include "engine/Clock.h"

BIND_RECORD(CreatNewPlayer::ChapterNewPlayer) {
    FIELDS(chapterI, playerI);
}
BIND(CreatNewPlayer, Component) {
    FIELDS(chapterNewPlayer, MoveSpeed);
}

int CreatNewPlayer::getPlayerId() const {
    // The first matching row wins; later rows for that chapter are ignored.
    for (const ChapterNewPlayer& row : chapterNewPlayer)
        if (row.chapterI == Data::self->selectChapterI) return row.playerI;
    return 0;
}

void CreatNewPlayer::OnFrame() {
    object.MoveOwn({0, -MoveSpeed * Clock::deltaTime, 0});
}
