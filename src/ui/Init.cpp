/*
 * Plays two opening animations, then fills a bar and loads the scene of the screens. OnFirstFrame
 * picks the state to begin with, OnFrame takes loadState from 0 to 4, and from then on Load runs
 * in each frame.
 */
#include "ui/Init.h"

#include "core/SoundEffectMgr.h"
#include "engine/Settings.h"
#include "ui/PlaysOnce.h"

BIND(Init, LoadingBar) {
    FIELD(animation1TF);
    FIELD(animation2TF);
    FIELD(progress);
    FIELD(animation1);
    FIELD(animation2);
    CALL(BtnBack);
}

namespace {
constexpr const char* seenKey = "beShowAnimation";
}

void Init::OnFirstFrame() {
    // The bar has to outlast the change of scene; Load destroys it afterwards.
    object.KeepAcrossScenes();
    beShowAnimation = Settings::GetText(seenKey) == "1";
    const bool isShowing = !beShowAnimation || ShowAniAgain;
    ShowPart(isShowing ? animation1TF : progress);
    loadState = isShowing ? 0 : 3;
    if (isShowing) {
        beShowAnimation = true;
        // Noted at the start, so animations that are broken off count as seen too.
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
        case 0:
            ShowPart(animation1TF);
            loadState = 1;
            break;
        case 1:
            if (!HasPlayed(animation1)) break;
            ShowPart(animation2TF);
            loadState = 2;
            break;
        case 2:
            if (!HasPlayed(animation2)) break;
            ShowPart(progress);
            loadState = 3;
            break;
        case 3:
            ShowPart(progress);
            btnBack->Hide();
            loadState = 4;
            break;
        default:
            Load();
    }
    updateParticleLoad();
}

void Init::Load() {
    // The bar rises by 0.01 a frame, whatever is really loaded.
    if (DisplayProgress <= 0.97f) {
        DisplayProgress += 0.01f;
    } else if (DisplayProgress <= 0.98f) {
        // The step below lifts the bar over 0.98, say from 0.975 to 0.985, so the scene is asked
        // for only once.
        SceneAsyncOperation = Scenes::Load("UIScene");
        DisplayProgress += 0.01f;
    } else if (SceneAsyncOperation.IsDone()) {
        object.Destroy();  // the screens are there
    }
    ShowProgress();
}
