/*
 * Plays an ad as a countdown. Play opens the screen, hands it the two callbacks and lets Begin set
 * it up; OnFrame then counts down on unscaled time until it or the button closes the screen.
 */
#include "ads/VideoScreen.h"

#include "engine/screens/Image.h"
#include "engine/screens/Text.h"

BIND(VideoScreen, PhoneScreen) {
    FIELDS(length, lengthWithoutReward);
    FIELDS(countdown, message, tip, close, ring);
    FIELDS(tips, messageWithoutReward, closeWithoutReward);
    CALL(BtnClose);
}

bool VideoScreen::Play(bool hasReward, std::function<void()> watched, End closed) {
    const Ref<VideoScreen> screen = Open<VideoScreen>("Video");
    // Neither callback will run then, so the caller has to tell of the failure.
    if (!screen) return false;
    screen->watched = std::move(watched);
    screen->closed = std::move(closed);
    screen->Begin(hasReward);
    return true;
}

void VideoScreen::Begin(bool pays) {
    hasReward = pays;
    began = Clock::unscaledTime;
    tip->text = tips[Random::effects.Below(0, tips.Count())];
    if (hasReward) return;
    // The fields start out set for a video with a reward, so only the other kind changes them.
    length = lengthWithoutReward;
    message->text = messageWithoutReward;
    close->text = closeWithoutReward;
}

void VideoScreen::OnFrame() {
    PhoneScreen::OnFrame();
    // Without this, watched and Close would run again in the frames while the screen closes.
    if (IsClosing()) return;
    const auto left = static_cast<float>(began + length - Clock::unscaledTime);
    // The small margin keeps 2.0005 seconds from showing as 3, and the last number shown is 1.
    countdown->text = std::to_string(std::max(1, static_cast<int>(std::ceil(left - 1e-3f))));
    ring->fillAmount = std::clamp(left / length, 0.f, 1.f);
    if (left > 1e-3f) return;
    watched();
    Close([ended = closed] { ended(true); });
}

// An ad between screens has nothing to wait for.
void VideoScreen::BtnClose() {
    // Closing early loses a reward but counts as watched for an ad without one.
    Close([ended = closed, isWatched = !hasReward] { ended(isWatched); });
}
