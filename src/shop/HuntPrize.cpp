/*
 * Shows a won item at a hundredth of its size, then lets it swing up to its resting size with the
 * light behind it.
 */
#include "shop/HuntPrize.h"

#include "core/Prices.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Tween.h"
#include "ui/ItemSlot.h"

BIND(HuntPrize, Component) {
    FIELDS(slot, huode, lastSwing);
}

void HuntPrize::Show(const GameItemData& prize) {
    object.Show();
    slot->Show(prize.itemEnum, prize.itemNum);
    huode->Hide();
    // A tween still running from an earlier prize would overwrite the small scale.
    Tween::StopAll(object);
    object.SetLocalScale(restScale * 0.01f);
}

// In real time, so that no pause keeps the player from his prize.
Sequence HuntPrize::Appear(float delay) {
    co_await RealSeconds(delay);
    SoundEffectMgr::Play(&SoundEffectMgr::E_Luckey_Get);
    huode->Show();
    // Factors of restScale with their seconds: 1.2, 0.9, lastSwing, then 1, in 0.4 seconds
    // together.
    const std::pair<float, float> swings[] = {
        {1.2f, 0.2f}, {0.9f, 0.1f}, {lastSwing, 0.05f}, {1, 0.05f}};
    for (const auto& [size, seconds] : swings) {
        Tween::ScaleTo(object, restScale * size, seconds).RealTime();
        co_await RealSeconds(seconds);
    }
}
