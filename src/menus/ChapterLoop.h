// Leads out of a level, back to the menus. Until its results have screens of their own, it also
// counts a won chapter.
#pragma once

#include "engine/Component.h"

class ChapterLoop : public Component {
  public:
    static Ref<ChapterLoop> self;

    void EndLevel(bool isWon);  // on to the chapter map
    void GoToGarage();          // from a level that is given up
    void GoOnWithRun();         // an endless one, after a won wave
    static void ClearLevel();   // hides what a level has shown, before another scene comes
    void OnCreate() override;

  private:
    Sequence GoOn(bool isWon);
    static Sequence LeaveLevel();
    static Sequence EnterGarage();
    static Sequence ShowLoss();
    bool isEnding = false;
};
