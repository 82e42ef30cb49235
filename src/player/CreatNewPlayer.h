// A driver who comes down from the sky to join the convoy: another one in some chapters.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class CreatNewPlayer : public Component {
  public:
    struct ChapterNewPlayer {
        int chapterI = 0, playerI = 0;
    };

    int getPlayerId() const;  // of the chosen chapter; 0 when no row names it
    void OnFrame() override;

    List<ChapterNewPlayer> chapterNewPlayer;
    float MoveSpeed = 0;  // downwards
};
