// Counts how often each page of the game was shown, and tells the phone's log when the game is put
// away.
#pragma once

#include <vector>

#include "engine/List.h"
#include "platform/NativeSide.h"

class LogPageManager : public Component {
  public:
    static Ref<LogPageManager> Instance();  // made when it is missing
    static Ref<LogPageManager> Known() { return _instance; }

    void Add(int pageId);
    void Remove(int pageId);
    int TopPageId() const { return _curTopPage; }
    void Flush() { SendPageShownLog(); }
    void SendPageShownLog();  // without a network the counts wait

    void OnCreate() override;
    void OnProgramPause(bool isPaused) override;
    void OnProgramQuit() override { SendPageShownLog(); }

  private:
    void SetTopPage(int pageId);

    static inline Ref<LogPageManager> _instance;
    int _curTopPage = -1;
    List<int> pages;
    struct Shown {
        int pageId, times;
    };
    std::vector<Shown> caching;  // in the order in which they were first shown
};
