/*
 * Runs the logo screen as a chain of steps, advanced by OnFrame: two animations, then the bar,
 * then the load of UIScene. OnFirstFrame chooses whether to begin with the animations or at the
 * bar, and BtnBack jumps to the bar. The object outlives the scene change and destroys itself when
 * the load is done.
 */
#include "ui/start/Init.h"

#include "core/SoundEffectMgr.h"
#include "engine/DataFile.h"
#include "engine/Settings.h"
#include "ui/PlaysOnce.h"

BIND(Init, LoadingBar) {
    FIELDS(animation1TF, animation2TF, progress, animation1, animation2);
    CALL(BtnBack);
}

namespace {
constexpr const char* seenKey = "beShowAnimation";
enum Step { Begin, FirstAnimation, SecondAnimation, BarAppears, Loading };

}  // namespace

// Stops at the first template that can't be had or scene file that can't be read, and throws an
// Error for it.
void Init::CheckWay() {
    for (const std::string part : {"Core/Sounds", "UI/Root", "UI/Panel/PanelMainMenu"})
        if (!Resources::Template(part)) throw Error(DataFile::FaultIn(part + ".xml"));
    for (const std::string scene : {"UIScene", "Data", "Clear", "PanelCarport"}) {
        const std::string file = "Scenes/" + scene + ".xml";
        if (!DataFile(file).IsReadable()) throw Error(DataFile::FaultIn(file));
    }
}

void Init::BtnBack() {
    // Only the step changes here; the next OnFrame swaps the parts and hides the button.
    loadState = BarAppears;
}

void Init::OnFirstFrame() {
    object.KeepAcrossScenes();
    beShowAnimation = Settings::GetText(seenKey) == "1";
    const bool isShowing = !beShowAnimation || ShowAniAgain;
    ShowPart(isShowing ? animation1TF : progress);
    loadState = isShowing ? Begin : BarAppears;
    if (isShowing) {
        beShowAnimation = true;
        // Saved before the animations play, so quitting halfway through still counts as having
        // seen them.
        Settings::SetText(seenKey, "1");
        Settings::Save();
    }
    MeasureBar();
    SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->M_BG_Menu);
    ShowProgress();
}

void Init::ShowPart(const Ref<Object>& shown) {
    for (const Ref<Object>& part : {animation1TF, animation2TF, progress})
        part->SetActive(part == shown);
}

void Init::OnFrame() {
    switch (loadState) {
        case Begin:
            ShowPart(animation1TF);
            loadState = FirstAnimation;
            break;
        case FirstAnimation:
            if (!HasPlayed(animation1)) break;
            ShowPart(animation2TF);
            loadState = SecondAnimation;
            break;
        case SecondAnimation:
            if (!HasPlayed(animation2)) break;
            ShowPart(progress);
            loadState = BarAppears;
            break;
        case BarAppears:
            ShowPart(progress);
            btnBack->Hide();
            loadState = Loading;
            break;
        default:
            Load();
    }
    updateParticleLoad();
}

// The bar climbs by 0.01 a frame, from 0.05 in about 92 frames. Between 0.97 and 0.98 the scene is
// requested, and the step added there moves the value on, so that later frames only wait for it.
void Init::Load() {
    if (DisplayProgress <= 0.97f) {
        DisplayProgress += 0.01f;
    } else if (DisplayProgress <= 0.98f) {
        SceneAsyncOperation = Scenes::Load("UIScene");
        DisplayProgress += 0.01f;
    } else if (SceneAsyncOperation.IsDone()) {
        object.Destroy();  // the screens are there
    }
    ShowProgress();
}
