// Sound on or off, help, and what the game is.
#pragma once

#include "ui/PanelBase.h"

class Text;

// A page that lies over the options and hides them meanwhile.
class OptionPage : public PanelBase {
  public:
    // Covers the options: the page comes up first, then optionTF goes. BtnBack undoes both, so the
    // two belong together.
    void openPanel();
    void BtnBack() override;
    void OnCreate() override { SetControlPhoneBack(); }
    void OnShow() override;

    Ref<Object> optionTF;

  protected:
    // Called by OnShow, so the words are set anew at each showing. A page with nothing to fetch
    // may leave it out.
    virtual void ShowWords() {}
};

class PanelGameHelp : public OptionPage {
  public:
    Ref<Text> helpTF;

  private:
    void ShowWords() override;
};

class PanelGameAbout : public OptionPage {
  public:
    Ref<Text> aboutText;

  private:
    void ShowWords() override;
};

class PanelGameOption : public Panel<PanelGameOption> {
  public:
    static constexpr const char* panelName = "PanelGameOption";

    static void OpenPanel() { Open(); }
    void exitPanel() { object.Hide(); }
    void BtnBack() override;
    void BtnMusic();
    void BtnHelp() { panelHelp->openPanel(); }
    void BtnAbout() { panelAbout->openPanel(); }
    void BtnMore();

    void OnShow() override;

    Ref<PanelGameHelp> panelHelp;
    Ref<PanelGameAbout> panelAbout;
    Ref<Object> btnMore, musicOn, musicOff;

  private:
    // Sets both marks from one value, so that exactly one is on. It changes no sound.
    void ShowMusic(bool isOn);
};
