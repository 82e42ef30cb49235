#include "garage/UiRabbit.h"

#include "core/SoundSpecialEffectMgr.h"
#include "engine/animation/Animator.h"
#include "garage/Figures.h"

BIND(UiRabbit, Component) {
    FIELDS(myAnimator, effect, uiComeAC);
    CALL(OnClickToSpecialIdle);
}
BIND(UIIdleRabbit, StateBehaviour) {}

void UiRabbit::OnShow() {
    for (const Ref<Object>& each : effect) Figures::Restart(each);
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
