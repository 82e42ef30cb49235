/*
 * Brings the parts of a goal screen in one after another, timed by the progress of initAni.
 * StartReveal closes the input, hides the parts and starts Reveal, which waits for three moments
 * in turn and opens the input again at its end. Small helpers let a part grow, tell whether a role
 * has no health left, and take the lesson's finger away.
 */
#include "menus/GoalScreen.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Group.h"
#include "menus/GoalPush.h"
#include "ui/teach/PanelTeach.h"

BIND(GoalScreen, PushScreen) {
    FIELDS(initAni, touch, rolesTF, roleShadowTF, roleBuyBtnTF, btnStartTF, btnExitTF);
    FIELDS(rolesAniAppearTM, roleBuyBtnAniAppearTM, btnStartAniAppearTM, isClick);
}

void GoalScreen::StartReveal() {
    isClick = touch->isTouchable = false;
    for (const Ref<Object>& part : {Ref<Object>(goalPush->object), rolesTF, roleShadowTF,
                                    roleBuyBtnTF, btnStartTF, btnExitTF})
        part->Hide();
    // A reveal still running from an earlier call would go on showing parts that were just hidden.
    reveal.Stop();
    reveal = Run(Reveal());
}

// In one sequence, so that closing the screen breaks all of it off.
Sequence GoalScreen::Reveal() {
    co_await NextFrame();
    float due = rolesAniAppearTM;
    // It captures due by reference, so each new value below moves the moment that the next wait is
    // for.
    const auto isDue = [&] { return initAni->State().normalizedTime >= due; };
    co_await Until(isDue);
    // This has to precede showPushDetails, because GoalPush chooses its role in OnShow.
    goalPush->object.Show();
    const Wait grown = Grow(rolesTF, 0.2f);
    goalPush->showPushDetails();
    co_await grown;
    roleShadowTF->Show();

    due = roleBuyBtnAniAppearTM;
    co_await Until(isDue);
    Grow(roleBuyBtnTF, 0.2f);

    due = btnStartAniAppearTM;
    co_await Until(isDue);
    btnExitTF->Show();
    co_await Grow(btnStartTF, 0.15f);
    if (IsStartTaught())
        PanelTeach::GetPanel()->SetFreeTeach(btnStartTF, {}, true, TeachFingerDic::F_RightDown);
    isClick = touch->isTouchable = true;
}

Wait GoalScreen::Grow(const Ref<Object>& part, float seconds) {
    // A tween left over from an interrupted reveal would work against the new scale.
    Tween::StopAll(*part);
    part->SetLocalScale(Vector3::one * 0.1f);
    part->Show();
    Tween::ScaleTo(part, 1, seconds).RealTime();
    return RealSeconds(seconds);
}

bool GoalScreen::IsWornOut(RoleType roleType, int roleI) {
    // A role without a save entry counts as fit; with one, Hp of 0 is already worn out.
    const Data::SavePlayer* const save = Data::self->GetSave(roleType, roleI);
    return save && save->Hp <= 0;
}

void GoalScreen::DropFinger() {
    PanelTeach::GetPanel()->SetFreeTeach(nullptr, {}, false, TeachFingerDic::F_RightUp);
}

void GoalScreen::OnButtonClick(Object&) {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Click);
    BtnStart(true, true);
}
