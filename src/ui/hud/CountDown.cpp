#include "ui/hud/CountDown.h"

#include "core/SoundEffectMgr.h"
#include "core/TimeScale.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Text.h"
#include "engine/sound/AudioSource.h"

BIND(CountDown, Component) {
    FIELD(CountDownText);
}

void CountDown::OnShow() {
    CountDownText->object.SetLocalScale(Vector3::one);
    Tween::ScaleTo(CountDownText->object, 0.1f, 1).Loop(3).RealTime();
    Run(Count());
}

Sequence CountDown::Count() {
    for (const char* const number : {"3", "2", "1"}) {
        CountDownText->text = number;
        co_await RealSeconds(1);
    }
    object.Hide();
    TimeScale::SetPause(false);
    SoundEffectMgr::self->bgAS->Play();
}
