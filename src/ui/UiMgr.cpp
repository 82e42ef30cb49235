/*
 * Finds or copies panels for the other screens and hands the program's events on to them. Panels
 * add a back action as they show and take it off as they hide; OnFrame runs the last one when the
 * key is pressed, unless a purchase or a blocking panel is in the way. OnFrame also resets the
 * HUD's controls while nothing is touched. The cameras meet in GetUICameraPos, which places things
 * on the screens over things in the world.
 */
#include "ui/UiMgr.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Input.h"
#include "engine/Settings.h"
#include "engine/picture/Camera.h"
#include "engine/screens/Image.h"
#include "menus/PanelLoading.h"
#include "menus/PanelSelectChapter.h"
#include "menus/PanelUserPrivacy.h"
#include "platform/InitSet.h"
#include "platform/USDKUtils.h"
#include "player/Player.h"
#include "shop/UPay.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/ControlShowNum.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/GetBossRobotDialog.h"
#include "ui/hud/RoleFaceAni.h"
#include "ui/teach/PanelTeach.h"

BIND_RECORD(UiMgr::SkillAudio) {
    FIELD(audioClips);
}
BIND(UiMgr, Component) {
    CALL(loadGameData);
    FIELDS(uiCanvas, uiCanvas_BG, uiCanvas_UP, uiPay);
    FIELDS(panelLoading, panelShowTips, mapBackGround);
    FIELDS(mapBG, roleFaceAniObj, uiDebuff, playerSkillAudios, gameBgAudio, BossBgAudio, UICamera,
           isOriresolution);
    FIELDS(getBossRobotDialog, bossBrkSlideAni);
}

Ref<UiMgr> UiMgr::self;

void UiMgr::OnCreate() {
    object.KeepAcrossScenes();
    // Has to be set before the first panel is made and shown, since its UIMgrControl comes back
    // here through self.
    self = *this;
    if (const Ref<Object> start = GetPanel("InitGame", 1)) start->Show();
    uiCanvas_BG->SetInit();
    uiCanvas_UP->SetInit();
    SetActive(uiPay, false);
}

void UiMgr::OnFirstFrame() {
    SetActive(mapBackGround, false);
}

Ref<Object> UiMgr::GetPanel(const std::string& panelName, int layer) {
    const Ref<Object> canvas = layer == 1   ? uiCanvas
                               : layer == 0 ? Ref<Object>(uiCanvas_BG->object)
                                            : Ref<Object>(uiCanvas_UP->object);
    // A panel already under this canvas, shown or hidden, wins over the template of the same name.
    if (const Ref<Object> known = canvas->FindChild(panelName)) return known;
    const Ref<Object> panel = Resources::Template("UI/Panel/" + panelName);
    return panel ? Object::Copy(panel, canvas) : nullptr;
}

void UiMgr::PushBackAction(Object& owner, Action action) {
    // Of the owner only the address is kept, for comparing, so it has to take its action off
    // before it goes.
    PanelAction.Add({&owner, std::move(action)});
}

void UiMgr::PopBackAction(const Object& owner) {
    // The owner need not be on top: with A, B and C open, closing B leaves A and C, and the key
    // still belongs to C. An owner without an entry changes nothing.
    for (int i = PanelAction.Count() - 1; i >= 0; --i) {
        if (PanelAction[i].owner != &owner) continue;
        PanelAction.erase(PanelAction.begin() + i);
        return;
    }
}

void UiMgr::loadGameData() {
    // When the pool is there already, the loading panel is skipped.
    if (Data::self->objectPool)
        PanelSelectChapter::OpenPanel();
    else
        panelLoading->SetLoadGamePool();
}

void UiMgr::SetSpriteCustom(const Ref<Image>& im, const std::string& sp) {
    im->SetOn(!sp.empty());
    im->picture = sp;
}

void UiMgr::setShadowColor(Object& trans, bool isDone) {
    constexpr Colour grey{0.7f, 0.7f, 0.7f, 1}, plain{1, 1, 1, 1};
    for (const Ref<Image>& image : trans.GetAllInChildren<Image>(true))
        if (!image->IsWaiting()) image->colour = isDone ? grey : plain;
}

void UiMgr::SetPlayerFace(FaceEnum faceEnum, float showTM) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || !GamePanel::self) return;
    const Ref<Object> anchor =
        hero->faceShowPoint ? hero->faceShowPoint : Ref<Object>(hero->object);
    RoleFaceAni::SetShow({faceEnum, GamePanel::self->object, anchor, showTM, {}, false});
}

void UiMgr::SetShowPay(bool show) {
    // The switch holds back only the showing; hiding goes through, so the sign can't get stuck.
    if (show && InitSet::self->beNotShowPayloading) return;
    SetActive(uiPay, show);
}

void UiMgr::OnFrame() {
    if (Input::IsPressed("Escape")) CheckBackKey();
    ReleaseControls();
}

void UiMgr::CheckBackKey() {
    // A running purchase takes the key for itself, so that no panel closes beneath it.
    if (USDKUtils::isPurchasing) {
        if (UPay::self) UPay::self->StopWaiting();
        return;
    }
    const bool isBlocked = PanelTeach::bePanelActive() || PanelUserPrivacy::bePanelActive() ||
                           (panelLoading && panelLoading->object.IsActive()) ||
                           Data::self->BeBtnDisable();
    if (isBlocked || PanelAction.IsEmpty()) return;
    // The action hides its panel, and that takes it off the list.
    const Action top = PanelAction.back().run;
    // Run from the copy, because PopBackAction erases the entry during this call and would destroy
    // the function while it runs.
    top();
}

void UiMgr::ReleaseControls() {
    const auto& fingers = Input::Fingers();
    const bool isTouched = std::any_of(fingers.begin(), fingers.end(),
                                       [](const auto& finger) { return finger.isDown; });
    // Repeated in each frame without a finger, so a release that the controls did not hear can't
    // leave them held.
    if (isTouched || !GamePanel::bePanelActive()) return;
    GamePanel::self->SetJoySticMove();
    GamePanel::self->AttackBtnUp();
}

void UiMgr::OnProgramPause(bool isPaused) {
    // With the sound off the volume is left alone, or coming back would set it to 1.
    if (SoundEffectMgr::beAllSoundPlay())
        SoundEffectMgr::self->SetBgAudioVolume(isPaused ? 0.f : 1.f);
    // Coming back restores the volume but does not resume the level.
    if (isPaused) PauseLevel();
}

void UiMgr::PauseLevel() {
    if (GamePanel::bePanelActive() && USDKUtils::UCommon::TopChargePageId() <= 0 &&
        Clock::timeScale != 0 && !Data::self->isGameOver)
        GamePanel::self->stopGame();
}

void UiMgr::OnProgramQuit() {
    Settings::Save();
}

// Goes from the world to a point on the display, and from there into the space of the screens'
// camera. The depth is replaced by 1, so far and near things land on one plane.
Vector3 Tool::GetUICameraPos(Vector3 worldScreenPos, int) {
    const Ref<Camera> world = Camera::Main();
    const Ref<Camera> screens = UiMgr::self ? UiMgr::self->UICamera : nullptr;
    // Without one of the cameras the answer is a fixed place, not an error, so callers need no
    // check.
    if (!world || !screens) return {0, 0, 1};
    Vector3 place = screens->ScreenToWorld(world->WorldToScreen(worldScreenPos));
    place.z = 1;
    return place;
}
