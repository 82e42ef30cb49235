// The results of a won chapter. It settles the win, once, and shows it step by step: stars, goals,
// rewards, and then what may be done next.
#pragma once

#include "menus/SettleScreen.h"

class SettleReward;
class SettleStars;
class Text;

class PanelGameSuccess : public Panel<PanelGameSuccess, SettleScreen> {
  public:
    static constexpr const char* panelName = "PanelSuccess";

    static void OpenPanel();  // whoever has seen the win; a conversation may come first
    // Pays and stores the win, before whatever comes between it and this screen: the game may be
    // closed meanwhile.
    static void SettleWin();
    static bool IsWinSettled() { return isSettled; }
    static void ForgetWin();  // with its level
    void BtnVideo();          // the rewards once more, once for each chapter
    void BtnBack() override;
    void BtnNext() override;

    Ref<Object> titleTF, panel_bgTF, partilceTF;
    Ref<SettleStars> settleStars;
    Ref<SettleReward> settleReward;
    Ref<Text> nextLevelTF;
    Ref<Object> btnNext, btnVideo;
    int levelTargetStars = 0;
    bool bePanelAniOver = false;

  private:
    void openPanel();
    void updateGameData();
    void initPanelAni();
    Sequence Reveal();
    void OfferDouble();

    static inline bool isSettled = false, isStoryTold = false;
    int settledWins = 0;
};
