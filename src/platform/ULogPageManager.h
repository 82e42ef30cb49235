// Knows which screen the player is on, by the page ids of the open screens: logs name it.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class ULogPageManager {
  public:
    static ULogPageManager& Instance();
    static constexpr bool isNewSDK = false;  // errors stay out of the phone's own error log

    void Add(int pageId);
    void Remove(int pageId);
    // -1 before the first page, 0 after the last one was closed.
    int TopPageId() const { return _curTopPage; }

  private:
    int _curTopPage = -1;
    List<int> pages;
};

// Placed on a screen, it counts that as a page while it is open.
class ULogPage : public Component {
  public:
    int pageId = 0;
    std::string CN_Name;  // for people

    void OnShow() override;
    void OnHide() override;
};
