/*
 * Runs the options window and the pages that lie over it. A page hides the options when it opens
 * and brings them back in BtnBack; OnShow has it fetch its words through ShowWords, which help and
 * about override. The music button switches all sound, and ShowMusic makes the two marks follow.
 */
#include "menus/PanelGameOption.h"

#include "core/SoundEffectMgr.h"
#include "core/Texts.h"
#include "engine/screens/Text.h"
#include "engine/sound/AudioSource.h"
#include "platform/USDKUtils.h"

BIND(OptionPage, PanelBase) {
    FIELD(optionTF);
}
BIND(PanelGameHelp, OptionPage) {
    FIELD(helpTF);
}
BIND(PanelGameAbout, OptionPage) {
    FIELD(aboutText);
}
BIND(PanelGameOption, PanelBase) {
    FIELDS(panelHelp, panelAbout, btnMore, musicOn, musicOff);
    CALL(bePanelActive);
    CALL(BtnMusic);
    CALL(BtnHelp);
    CALL(BtnAbout);
    CALL(BtnMore);
}

void OptionPage::openPanel() {
    object.Show();
    optionTF->Hide();
}

void OptionPage::OnShow() {
    ShowWords();
}

void OptionPage::BtnBack() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    object.Hide();
    optionTF->Show();
}

void PanelGameHelp::ShowWords() {
    helpTF->text = Trimmed(USDKUtils::UCommon::HelpText());
}
void PanelGameAbout::ShowWords() {
    aboutText->text = Trimmed(USDKUtils::UCommon::AboutText());
}

void PanelGameOption::OnShow() {
    ShowMusic(SoundEffectMgr::self->bgAS->volume != 0);
    btnMore->SetActive(USDKUtils::UCommon::HaveMoreGame());
}

void PanelGameOption::BtnBack() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    exitPanel();
}

void PanelGameOption::BtnMusic() {
    SoundEffectMgr& sounds = *SoundEffectMgr::self;
    // The state after the press, not before it: if all sound plays now, isOn is false, everything
    // stops and musicOff shows.
    const bool isOn = !SoundEffectMgr::beAllSoundPlay();
    if (isOn) {
        sounds.SetAllSoundPlay();
        // Turning sound on also picks the menu's track as background.
        sounds.SetPlayBgAC(sounds.M_BG_Menu);
    } else {
        sounds.SetAllSoundStop();
    }
    ShowMusic(isOn);
}

void PanelGameOption::ShowMusic(bool isOn) {
    musicOn->SetActive(isOn);
    musicOff->SetActive(!isOn);
}

void PanelGameOption::BtnMore() {
    USDKUtils::UCommon::StartMoreGame();
}
