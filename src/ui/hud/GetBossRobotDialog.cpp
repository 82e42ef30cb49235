/*
 * Shows speech bubbles that follow their speakers, and a picture of limited duration, both on the
 * upper canvas. Callers use the static Say and Silence, which do nothing while UiMgr has no
 * dialog. SetShow remembers the speaker and opens a bubble; OnLateFrame then carries the open ones
 * along, frame by frame, from the filming camera's view to the UI camera's. Bubbles add up until
 * StopShow hides the whole object.
 */
#include "ui/hud/GetBossRobotDialog.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "engine/picture/Camera.h"
#include "player/Player.h"
#include "ui/UiMgr.h"
#include "ui/hud/ControlShowNum.h"

BIND(GetBossRobotDialog, Component) {
    FIELDS(dialog_Brokk1, dialog_Brokk2, dialog_Selv, dialog_Role1, dialog_Role2);
    FIELDS(dialog_Brokk_OffestPosV3, dialog_Selv_OffestPosV3, dialog_Role_OffestPosV3);
}
BIND(BossBrkSlide, Component) {
    FIELD(showTime);
}

namespace {
const Vector3 lowerInRobotCar{0, -10, 3};

Ref<GetBossRobotDialog> Dialog() {
    return UiMgr::self ? UiMgr::self->getBossRobotDialog : nullptr;
}
}  // namespace

void GetBossRobotDialog::Say(int index, const Ref<Object>& posTF, const Ref<Object>& eye) {
    if (const Ref<GetBossRobotDialog> dialog = Dialog()) dialog->SetShow(index, posTF, eye);
}

void GetBossRobotDialog::Silence() {
    if (const Ref<GetBossRobotDialog> dialog = Dialog()) dialog->StopShow();
}

void GetBossRobotDialog::SetShow(int index, const Ref<Object>& posTF, const Ref<Object>& eye) {
    // Replaced on each call, so the newest line decides which eye places the villains' bubbles.
    // Null means the main camera.
    dislogCamera = eye;
    // Must come before Open: showing the object runs OnShow, which hides the bubbles.
    if (!object.IsActiveSelf()) {
        UiMgr::self->uiCanvas_UP->SetShow(true);
        object.Show();
    }
    switch (index) {
        case 0:
        case 3:
            bossBrokk = posTF;
            return Open(index == 0 ? dialog_Brokk1 : dialog_Brokk2);
        case 1:
            bossSelv = posTF;
            return Open(dialog_Selv);
        case wordsAtRobot:
        case wordsBeforeJump: {
            const Player& hero = *Data::self->CurPlayer;
            // The hero's place is found here and posTF is ignored, so a current player must exist.
            playerPos = hero.faceShowPoint ? hero.faceShowPoint : Ref<Object>(hero.object);
            return Open(index == wordsAtRobot ? dialog_Role1 : dialog_Role2);
        }
        default:
            return;
    }
}

void GetBossRobotDialog::StopShow() {
    if (!object.IsActiveSelf()) return;
    object.Hide();
    UiMgr::self->uiCanvas_UP->SetShow(false);
}

void GetBossRobotDialog::Open(const Ref<Object>& bubble) {
    if (!bubble) return;
    bubble->Show();
    bubble->GetInChildren<Animator>()->Play("Appear");
}

void GetBossRobotDialog::Hide() {
    for (const Ref<Object>& bubble :
         {dialog_Brokk1, dialog_Brokk2, dialog_Selv, dialog_Role1, dialog_Role2})
        SetActive(bubble, false);
}

void GetBossRobotDialog::OnHide() {
    // Without a speaker Place leaves a bubble alone. The eye may stay, since SetShow overwrites
    // it.
    bossBrokk = bossSelv = playerPos = nullptr;
}

void GetBossRobotDialog::OnLateFrame() {
    // Until the villains' own eye opens, the level's sees them.
    const bool isFilmed = dislogCamera && dislogCamera->IsActive();
    const Ref<Camera> eye = isFilmed ? dislogCamera->Get<Camera>() : Camera::Main();
    Place(dialog_Brokk1, bossBrokk, dialog_Brokk_OffestPosV3, eye);
    Place(dialog_Brokk2, bossBrokk, dialog_Brokk_OffestPosV3, eye);
    Place(dialog_Selv, bossSelv, dialog_Selv_OffestPosV3, eye);
    const Ref<Player> hero = Data::self->CurPlayer;
    // Asked every frame, so the bubble shifts if the hero transforms in the middle of a line.
    const bool isLow = hero && hero->BePlayerTransform;
    const Vector3 offset = dialog_Role_OffestPosV3 + (isLow ? lowerInRobotCar : Vector3::zero);
    Place(dialog_Role1, playerPos, offset, Camera::Main());
    Place(dialog_Role2, playerPos, offset, Camera::Main());
}

void GetBossRobotDialog::Place(const Ref<Object>& bubble, const Ref<Object>& speaker,
                               Vector3 offset, const Ref<Camera>& eye) const {
    if (!bubble || !bubble->IsActive() || !speaker || !eye) return;
    // Nothing here brings the bubble back when the speaker returns; it takes another SetShow.
    if (!speaker->IsActive()) return bubble->Hide();
    Vector3 place =
        UiMgr::self->UICamera->ScreenToWorld(eye->WorldToScreen(speaker->Position() + offset));
    // The depth left over from the projection is replaced, so that the bubbles share one plane.
    place.z = 1;
    bubble->SetPosition(place);
}

void BossBrkSlide::ShowOnScreen() {
    if (!UiMgr::self || UiMgr::self->bossBrkSlideAni->IsActiveSelf()) return;
    UiMgr::self->uiCanvas_UP->SetShow(true);
    UiMgr::self->bossBrkSlideAni->Show();
}

void BossBrkSlide::OnShow() {
    Tool::SetCoroutine(
        *this, [this] { object.Hide(); }, showTime);
}

// OnHide also runs when only a parent is hidden, with the object's own flag still set. Clearing it
// lets ShowOnScreen, which tests that flag, show the picture again.
void BossBrkSlide::OnHide() {
    // The picture's canvas may be the one that hides it.
    object.Hide();
    UiMgr::self->uiCanvas_UP->SetShow(false);
}
