/*
 * Covers a change of scene with a progress bar, in two separate ways. LoadScene is a sequence its
 * caller waits for, with a bar that follows the real load. SetLoadGamePool only sets a flag, and
 * OnFrame then moves a counter on until the level's objects are ready and the chapter map can
 * open. Both draw through Display, and LoadScene clears the flag before it starts.
 */
#include "menus/PanelLoading.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/World.h"
#include "engine/screens/Group.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "engine/sound/AudioSource.h"
#include "menus/GarageWay.h"
#include "menus/PanelMainMenu.h"
#include "menus/PanelSelectChapter.h"

BIND(PanelLoading, Component) {
    FIELDS(progressImg, progressNum, particle_load, particle_end);
}

Ref<PanelLoading> PanelLoading::Self;

void PanelLoading::openPanel() {
    object.Show();
    Display(0);
}

// Over whatever is being left.
void PanelLoading::OnShow() {
    Display(0);
    Get<Group>()->FadeIn(0.12f);
}

void PanelLoading::Display(float progress) {
    progressImg->fillAmount = std::clamp(progress, 0.f, 1.f);
    // The cast cuts the fraction off, so 0.999 reads 99%.
    progressNum->text = std::to_string(static_cast<int>(progressImg->fillAmount * 100)) + "%";
    // Display can run before OnFirstFrame has measured the way; the spark then stays put. Later,
    // with a start at 100 and a way of 400, half a bar puts it at 300.
    const bool isMeasured = disPoint.x > 0;
    if (isMeasured) particle_load->SetX(initPoint.x + disPoint.x * progressImg->fillAmount);
}

void PanelLoading::OnFirstFrame() {
    initPoint = particle_load->Position();
    disPoint = particle_end->Position() - initPoint;
}

void PanelLoading::OnFrame() {
    if (beLoadGamePool) StepGamePool();
}

Sequence PanelLoading::LoadScene(std::string sceneStr) {
    beLoadGamePool = false;
    co_await StartLoadScene(sceneStr);
}

Sequence PanelLoading::StartLoadScene(std::string sceneStr) {
    float shown = 0;
    co_await EndOfFrame();
    const SceneLoad load = Scenes::Load(sceneStr);
    while (!load.IsDone()) {
        if (shown < load.Progress()) Display(shown += 0.01f);
        co_await NextFrame();
    }
    // The load is done by now, and the rest of the bar fills at 0.02 a frame: from 0.4 that takes
    // about 30 frames.
    while (shown < 1) {
        Display(shown += 0.02f);
        co_await NextFrame();
    }
    if (sceneStr == "Clear") co_await Scenes::Load("PanelCarport").Done();
    exitPanel();
    SoundEffectMgr& sounds = *SoundEffectMgr::self;
    sounds.SetLoopAudioStop();
    sounds.loopaudio->volume = sounds.speakAS->volume;  // silent when the sound is off
}

void PanelLoading::SetLoadGamePool() {
    loadprogress = 0;
    beLoadGamePool = true;
    object.Show();
}

// A level must not begin while copies are still being made.
bool PanelLoading::IsPoolReady() const {
    if (!SceneAsyncOperation_loadpool.IsDone()) return false;
    const Ref<Object> pool = World::Find("ObjectPool");
    // A missing pool counts as ready, or the bar would wait at 95% for good. StepGamePool reports
    // it at the end.
    return !pool || pool->Get<Pool>()->IsFilled();
}

void PanelLoading::StepGamePool() {
    constexpr float start = 0.11f, holdsAt = 0.95f;
    const float before = loadprogress;
    loadprogress += 0.01f;
    // The window is one step wide, so the scene is requested once, when the counter stands near
    // 0.12, and not on every frame after.
    if (before > start && before <= start + 0.01f)
        SceneAsyncOperation_loadpool = Scenes::Load("Data");
    // Putting the counter back to 0.95 makes the next frame cross the mark and ask again. Once it
    // is past, the pool is not asked any more.
    if (before <= holdsAt && loadprogress > holdsAt && !IsPoolReady()) loadprogress = holdsAt;
    Display(loadprogress);
    if (loadprogress < 1) return;
    beLoadGamePool = false;
    exitPanel();
    GarageWay::Leave();
    if (!World::Find("ObjectPool")) {
        Log::Error("the scene Data has no ObjectPool");
        return PanelMainMenu::OpenPanel();
    }
    Data::self->objectPool = Pool::Find("ObjectPool");
    PanelSelectChapter::OpenPanel();
}
