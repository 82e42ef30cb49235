#include "garage/UiRabbit.h"

#include "combat/EffectParts.h"
#include "core/SoundSpecialEffectMgr.h"
#include "engine/animation/Animator.h"
#include "garage/Figures.h"

BIND(UiRabbit, Component) {
    FIELDS(myAnimator, effect, myParticleScalers, uiComeAC);
    CALL(OnClickToSpecialIdle);
}
BIND(UIIdleRabbit, StateBehaviour) {}

void UiRabbit::OnShow() {
    for (int i = 0; i < effect.Count(); ++i) {
        if (i < myParticleScalers.Count()) Figures::FitEffect(object, myParticleScalers[i]);
        Figures::Restart(effect[i]);
    }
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
