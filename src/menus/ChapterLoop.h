// Leads from start-up into the first chapter, and from each level's end into the next one.
#pragma once

#include "engine/Component.h"

class ChapterLoop : public Component {
  public:
    static Ref<ChapterLoop> self;

    void Begin();
    void StartChapter();  // the chosen one, with a vehicle in good repair
    void EndLevel(bool isWon);
    void GoOnWithRun();        // an endless one, after a won wave
    static void ClearLevel();  // hides what a level has shown, before another scene comes
    void OnCreate() override;

  private:
    Sequence AskForConsent();  // before the first game
    Sequence GoOn(bool isWon);
    static Sequence ShowLoss();
    bool isEnding = false;
};
