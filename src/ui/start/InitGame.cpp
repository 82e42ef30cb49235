/*
 * Plays the story pictures or skips them, fills the bar, loads UIScene and hands over to the main
 * menu. OnCreate must run before OnFirstFrame, as it settles the screen shape that decides on
 * skipping. From then on loadState leads OnFrame from Story over the bar to Finish. LoadPrefabs
 * separately sorts a scene's panels below the main canvas.
 */
#include "ui/start/InitGame.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "core/UPlayerUtils.h"
#include "engine/screens/Canvas.h"
#include "garage/PanelCarport.h"
#include "menus/PanelMainMenu.h"
#include "platform/StepLoggerManager.h"
#include "ui/PlaysOnce.h"
#include "ui/UiMgr.h"
#include "ui/teach/PanelTeach.h"

BIND(InitGame, LoadingBar) {
    FIELDS(loadProgress, loadSceneAni, sceneAniList, _loadingProgress, _loadingCricle, beCanClick);
    CALL(BtnBack);
}
BIND(LoadPrefabs, Component) {
    FIELDS(panelRTFs, panelPrefabs);
}

namespace {
constexpr const char* seenKey = "beShowAnimation";
constexpr float wideScreen = 1.7777778f;
// Over matches no branch of OnFrame, so Finish can't run twice.
enum Step { Over = -1, Story, BarAppears, Loading };
}  // namespace

void InitGame::OnCreate() {
    object.KeepAcrossScenes();
    // BtnBack ignores touches for the first two seconds.
    Tool::SetCoroutine(
        *this, [this] { beCanClick = true; }, 2);
    if (Tool::GetScreen() < wideScreen) UiMgr::self->isOriresolution = false;
}

void InitGame::OnFirstFrame() {
    beShowAnimation = UPlayerUtils::GetInt(seenKey, 0) == 1;
    StepLoggerManager::SendStep(2);
    HidePictures();
    // A screen narrower than 16:9 skips the story even when ShowAniAgain is set.
    const bool isSkipping = (beShowAnimation && !ShowAniAgain) || !UiMgr::self->isOriresolution;
    ShowBar(isSkipping);
    loadState = isSkipping ? BarAppears : Story;
    // A skipped story isn't marked as seen, so a narrow screen doesn't use it up.
    if (!isSkipping) {
        beShowAnimation = true;
        UPlayerUtils::Save(seenKey, 1);
        sceneAniStep = 0;
        sceneAniList[0]->object.Show();
    }
    MeasureBar();
    SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->M_BG_Menu);
    ShowProgress();
    SetActive(_loadingProgress, true);
    SetActive(_loadingCricle, false);
}

void InitGame::HidePictures() {
    for (const Ref<Animator>& picture : sceneAniList) picture->object.Hide();
}

void InitGame::ShowBar(bool isBar) {
    loadProgress->SetActive(isBar);
    loadSceneAni->SetActive(!isBar);
    btnBack->SetActive(!isBar);
}

void InitGame::BtnBack() {
    if (!beCanClick) return;
    beUpdateLoad = true;
    loadState = BarAppears;
}

void InitGame::OnFrame() {
    if (loadState == Story) {
        if (HasPlayed(sceneAniList[sceneAniStep])) ShowNextPicture();
    } else if (loadState == BarAppears) {
        beUpdateLoad = true;
        ShowBar(true);
        loadState = Loading;
        StepLoggerManager::SendStep(3);
    } else if (loadState == Loading) {
        if (beUpdateLoad) AdvanceBar();
        ShowProgress();
    }
    updateParticleLoad();
}

void InitGame::ShowNextPicture() {
    HidePictures();
    // With three pictures the step goes 0, 1, 2; at 3 the bar takes over.
    if (++sceneAniStep < sceneAniList.Count())
        sceneAniList[sceneAniStep]->object.Show();
    else
        loadState = BarAppears;
}

void InitGame::AdvanceBar() {
    // Below 0.9 both additions apply, which makes 0.03 a frame; after that it is 0.01 up to 0.98.
    // The request, the wait and Finish then each take frames of their own.
    if (DisplayProgress < 0.9f) DisplayProgress += 0.02f;
    if (DisplayProgress <= 0.98f) {
        DisplayProgress += 0.01f;
    } else if (!beStartLoadUiScene) {
        // Once more: whatever the first load lacked comes with it.
        SceneAsyncOperation = Scenes::Load("UIScene");
        beStartLoadUiScene = true;
    } else if (!beLoadUiScene) {
        beLoadUiScene = SceneAsyncOperation.IsDone();
    } else {
        Finish();
    }
}

void InitGame::Finish() {
    // The pools and panels are looked up only now, when the scene load is done. Nothing after
    // Destroy may touch a member of this object; the lines below use only statics and locals.
    loadState = Over;
    if (PanelCarport::self) PanelCarport::self->object.Hide();
    object.Hide();
    object.Destroy();
    Data& data = *Data::self;
    data.uiPool = Pool::Find("UiPool");
    data.uiPool->object.SetParent(UiMgr::self->uiCanvas, false);
    data.pathPool = Pool::Find("PathPool");
    if (const Ref<Object> teach = UiMgr::self->uiCanvas->FindChild("PanelTeach"))
        PanelTeach::self = teach->Get<PanelTeach>();
    // Comes last, when the pools are already in place.
    PanelMainMenu::OpenPanel();
}

void LoadPrefabs::OnCreate() {
    // Orders run 0, 2, 4 and so on, which leaves a free one between two panels. A panel without a
    // Canvas still uses up its index.
    for (int i = 0; i < panelRTFs.Count(); ++i)
        if (const Ref<Canvas> canvas = panelRTFs[i]->Get<Canvas>()) canvas->order = 2 * i;
    for (const Ref<Object>& panel : panelPrefabs) {
        panel->SetParent(UiMgr::self->uiCanvas, false);
        panel->Hide();
    }
    object.Hide();
}
