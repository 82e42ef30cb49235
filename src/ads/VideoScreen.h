// Stands for an advertisement where there is none: a short film of the game's own, with a
// countdown.
#pragma once

#include "engine/List.h"
#include "platform/PhoneScreen.h"

class Image;
class Text;

class VideoScreen : public PhoneScreen {
  public:
    using End = std::function<void(bool isWatched)>;

    // False when another screen of the phone is open.
    static bool Play(bool hasReward, std::function<void()> watched, End closed);
    void BtnClose();
    void OnFrame() override;

    float length = 6, lengthWithoutReward = 4;  // seconds
    Ref<Text> countdown, message, tip, close;
    Ref<Image> ring;
    List<std::string> tips;
    std::string messageWithoutReward, closeWithoutReward;

  private:
    void OnBackKey() override { BtnClose(); }
    void Begin(bool hasReward);

    bool hasReward = false;
    double began = 0;
    std::function<void()> watched;
    End closed;
};
