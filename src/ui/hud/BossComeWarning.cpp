/*
 * Plays a boss warning along one clock, curBossWarnTM, against which each part has its own start
 * and length. SetShow resets the clock and flags, OnFrame advances the parts, and Close clears up
 * and calls back once both the eye and the words are over. The background and the player's face do
 * not hold up the end. isOver starts true, so nothing runs before SetShow.
 */
#include "ui/hud/BossComeWarning.h"

#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/picture/Camera.h"
#include "engine/screens/Image.h"
#include "ui/Constant.h"
#include "ui/UiMgr.h"
#include "ui/hud/RoleFaceAni.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"

BIND(BossComeWarning, Component) {
    FIELDS(bg, bgAppearTime, bgShowTime, bgAniTime, bossEyeAniAppearTM, bossEyeAniShowTM);
    FIELDS(bossWordAniAppearTM, bossWordAniShowTM, roleFaceAniAppearTM, roleFaceAniShowTM);
    FIELDS(bossEyeObj, bossWordObj, bossWarnScene, bossWordAnimator, bossWordImg, bossCamera);
    FIELDS(BossComeEyeAudio, BossComeWordAudio, beHasBossWarnAni);
}

void BossComeWarning::OnCreate() {
    // Has to be read before the first fade changes it, as both fades are built from it.
    if (bg) initBgColor = bg->colour;
}

void BossComeWarning::SetShow(ChapterBossEnum bossEnum, std::function<void()> action) {
    object.Show();
    // The parts use being active as the sign that they have started, so one left over from an
    // earlier warning would miss its sound or fade.
    HideTransform();
    SetActive(bossWarnScene, true);
    if (const auto* const boss = Constant::self->GetBoss(bossEnum)) {
        bossWordImg->picture = boss->bossNameImg;
        wordAniName = boss->wordAniName;
    }
    curBossWarnTM = 0;
    overAction = std::move(action);
    beBgClose = beBossWarnEyeOver = beBossWarnWordOver = beShowRoleFace = isOver = false;
    ShowCamera();
}

void BossComeWarning::HideTransform() {
    if (bg) bg->object.Hide();
    for (const Ref<Object>& part : {bossEyeObj, bossWordObj, bossWarnScene}) SetActive(part, false);
}

void BossComeWarning::ShowCamera() {
    if (!bossCamera || !CameraMgr::self) return;
    // Copied once and kept for later warnings. It hangs from the level's camera with a zeroed
    // position and turn, and so moves with it.
    if (!bossWarnCamera) bossWarnCamera = Object::Copy(bossCamera);
    bossWarnCamera->Show();
    bossWarnCamera->SetParent(CameraMgr::self->thisCamera->object, false);
    bossWarnCamera->SetLocalPosition(Vector3::zero);
    bossWarnCamera->SetLocalEulerAngles(Vector3::zero);
    bossWarnCamera->SetLocalScale(Vector3::one);
}

void BossComeWarning::OnFrame() {
    if (isOver) return;
    curBossWarnTM += Clock::deltaTime;
    UpdateShowBg();
    UpdateBossEye();
}

void BossComeWarning::UpdateShowBg() {
    if (!bg || beBgClose || curBossWarnTM <= bgAppearTime) return;
    Colour clear = initBgColor;
    clear.a = 0;
    // Being active tells the two fades apart. With bgAppearTime 1, bgShowTime 2 and bgAniTime 0.5,
    // it fades in from 1 and out from 3, and is hidden at about 3.5. The stay therefore includes
    // the fade in.
    if (!bg->object.IsActiveSelf()) {
        bg->object.Show();
        bg->colour = clear;
        Tween::ColourTo(bg, initBgColor, bgAniTime);
    } else if (curBossWarnTM > bgAppearTime + bgShowTime) {
        beBgClose = true;
        Tween::ColourTo(bg, clear, bgAniTime).OnDone([ground = bg] { ground->object.Hide(); });
    }
}

void BossComeWarning::UpdateBossEye() {
    // Checked before the parts move on, so closing comes one frame after the last of them ends.
    if (beBossWarnEyeOver && beBossWarnWordOver) {
        Close();
        return;
    }
    if (!beBossWarnEyeOver && curBossWarnTM > bossEyeAniAppearTM) {
        // Starts the sound once, on the first frame past the start time. With a start of 0.5 and a
        // length of 1, the eye goes after 1.5.
        if (!bossEyeObj->IsActiveSelf()) {
            SoundEffectMgr::self->SetPlayEffectAC(BossComeEyeAudio);
            bossEyeObj->Show();
        }
        beBossWarnEyeOver = curBossWarnTM > bossEyeAniAppearTM + bossEyeAniShowTM;
        if (beBossWarnEyeOver) bossEyeObj->Hide();
    }
    if (!beBossWarnWordOver && curBossWarnTM > bossWordAniAppearTM) {
        if (!bossWordObj->IsActiveSelf()) ShowWords();
        beBossWarnWordOver = curBossWarnTM > bossWordAniAppearTM + bossWordAniShowTM;
        if (beBossWarnWordOver) bossWordObj->Hide();
    }
    // Its start has to lie before the end of the eye and the words, or Close comes first and the
    // face never changes.
    if (!beShowRoleFace && curBossWarnTM > roleFaceAniAppearTM) {
        beShowRoleFace = true;
        UiMgr::self->SetPlayerFace(FaceEnum::流汗, roleFaceAniShowTM);
    }
}

void BossComeWarning::ShowWords() {
    SoundEffectMgr::self->SetPlayEffectAC(BossComeWordAudio);
    bossWordObj->Show();
    bossWordAnimator->Play(wordAniName);
}

void BossComeWarning::Close() {
    isOver = true;
    for (const Ref<Object>& part : {bossWarnScene, bossEyeObj, bossWordObj, bossWarnCamera})
        SetActive(part, false);
    // The level's camera goes with its level; this one is used again.
    if (bossWarnCamera) bossWarnCamera->SetParent(object);
    // If the object stays up for its other animation, isOver keeps OnFrame from doing more.
    if (!beHasBossWarnAni) object.Hide();
    // Emptied before the call, so it runs once and may itself start a new warning without losing
    // that one's callback.
    if (const auto action = std::exchange(overAction, nullptr)) action();
}
