// Short messages that rise over everything else and fade, one after another, and the burst that
// celebrates a role's new level.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Rect;
class Text;

class PanelShowTips : public Component {
  public:
    // Nothing before there are screens.
    static void Say(const std::string& word);
    static void Refuse(const std::string& word);  // not yet, or not enough
    void ShowWordTips(const std::string& word);
    void ShowRoleUpLvAni(bool level);  // its advancement form with level
    void ShowNewRole();                // once for all that come together
    void HideAll();

    void OnFrame() override;
    void OnHide() override;

    Ref<Rect> rectTrans;                                     // where they begin
    Ref<Object> showWordTips, showRoleUpLvAni, showNewRole;  // templates
    List<Ref<Object>> specialAniList;                        // what shows now
    List<std::string> words;                                 // what waits
    float showWordCD = 0.2f;
    double showWordTm = 0;

  private:
    Ref<Object> SpawnItem(const Ref<Object>& itemTemplate);
    std::function<void()> Return(const Ref<Object>& item);

    Ref<Object> newRole;
};

// One message.
class ShowWordTips : public Component {
  public:
    void ShowWordTip(const std::string& tip, std::function<void()> action);

    Ref<Rect> thisTF;
    Ref<Text> wordTip;
    Vector2 smallest, largest;  // its frame

  private:
    void FitFrame();
    Sequence RiseAndFade();
    std::function<void()> endAction;
};

// One burst.
class ShowTips : public Component {
  public:
    void showRoleUpLv(bool Level, std::function<void()> action);
    void OnShow() override;
    void OnFrame() override;

    Ref<Animator> ani_roleUpLv, ani_roleUpLv_LEVEL;

  private:
    std::function<void()> checkAction;
};
