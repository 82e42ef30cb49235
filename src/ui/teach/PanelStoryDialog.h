// Conversations between heroes and villains around a level.
#pragma once

#include "ui/PanelBase.h"

enum class DialogPath {
    关卡开始 = 1,
    关卡结束 = 2,
    Path_LJProvocation = 3,  // of a boss: it has had enough of the road,
    Path_FlySky = 4,         // has left it,
    Path_LJAppear = 6,       // and comes again in the sky
};

class PanelStoryDialog : public Panel<PanelStoryDialog> {
  public:
    // True when a conversation began; it goes on with the level when it ends.
    static bool OpenPanel(int /*chapterI*/, DialogPath) { return false; }
};

class StoryDialogMgr {
  public:
    static void GetDialogFlag() {}  // which ones were shown
    static void SaveDialogFlag() {}
};
