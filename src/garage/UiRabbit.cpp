/*
 * Runs the pet figures: showing one restarts its effects, fits its trails and plays its sound,
 * which hiding stops. A tap sets a trigger for the animator, cleared when the idle begins. Clip
 * events switch trails, and figures without orders loop by a coroutine.
 */
#include "garage/UiRabbit.h"

#include "combat/EffectParts.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/SoundSpecialEffectMgr.h"
#include "engine/animation/Animator.h"
#include "engine/sound/AudioClip.h"
#include "garage/Figures.h"

BIND(UiRabbit, Component) {
    FIELDS(myAnimator, effect, myParticleScalers, uiComeAC);
    CALL(OnClickToSpecialIdle);
}
BIND(UIIdleRabbit, StateBehaviour) {}
BIND(UiRabbitAnimEvent_TuoWei, Component) {
    FIELDS(bangTuoWei, dunTuoWei, dunPaiZaDiAC);
    CALL(PlayDunPaiZaDiAC);
    CALL(ShowBangTuoWei);
    CALL(HideBangTuoWei);
    CALL(ShowDunTuoWei);
    CALL(HideDunTuoWei);
}
BIND(UIAnimatorControl, Component) {
    FIELDS(myAnimator, showSpecialDelayTM);
}

void UiRabbit::OnShow() {
    for (const Ref<Object>& each : effect) Figures::Restart(each);
    // The x scale stands for the whole figure, which holds as long as it is scaled evenly.
    for (const Ref<MyParticleScaler>& scaler : myParticleScalers)
        scaler->SetParticleScale(object.Scale().x);
    SoundSpecialEffectMgr::instance->SetPlaySpecialEffectAC(uiComeAC, false, AudioClipScene::UI);
}

void UiRabbit::OnHide() {
    SoundSpecialEffectMgr::instance->SetCloseSpecialEffectAC(uiComeAC);
}

void UiRabbit::OnClickToSpecialIdle() {
    myAnimator->SetTrigger("specialIdle");
}

void UIIdleRabbit::OnEnter() {
    animator->ResetTrigger("specialIdle");
}

// The clip's call stays silent when no sound is set.
void UiRabbitAnimEvent_TuoWei::PlayDunPaiZaDiAC() {
    if (dunPaiZaDiAC) SoundEffectMgr::self->SetPlayEffectAC(dunPaiZaDiAC);
}

void UIAnimatorControl::OnShow() {
    myAnimator->Play("Appear");
    Run(ShowSpecialDelay());
}

// The wait comes first, so Appear has showSpecialDelayTM to play before the first Special. The
// loop has no end of its own.
Sequence UIAnimatorControl::ShowSpecialDelay() {
    while (true) {
        co_await Data::self->GameDelayTime(showSpecialDelayTM);
        myAnimator->Play("Special");
    }
}
