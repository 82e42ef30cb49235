// Short names for moves that buttons and tips make.
#pragma once

#include "engine/animation/Tween.h"

namespace UIFrame::TweenShortcuts {
inline Tween DOLocalMoveY(const Ref<Object>& target, float endValue, float duration,
                          bool snapping = false) {
    if (!snapping) return Tween::LocalMoveYTo(target, endValue, duration);
    // Over whole numbers, so that texts stay sharp.
    return Tween::Count(target, target->LocalPosition().y, endValue, duration,
                        [target](float y) { target->SetLocalY(std::round(y)); });
}
inline Tween DOScale(const Ref<Object>& target, Vector3 endValue, float duration) {
    return Tween::ScaleTo(target, endValue, duration);
}
inline Tween DOScale(const Ref<Object>& target, float endValue, float duration) {
    return Tween::ScaleTo(target, endValue, duration);
}
inline int DOKill(const Object& target, bool complete = false) {
    return Tween::StopAll(target, complete);
}
}  // namespace UIFrame::TweenShortcuts
