// Covers the whole screen with a colour or a picture, and uncovers it again.
#pragma once

#include <functional>

#include "engine/animation/Tween.h"
#include "framework/QuesselInstanceMono.h"

class Image;

enum class QuesselCameraFadeType { In = 1, Out, InOut };  // InOut covers it for a moment

class QuesselCameraFade : public QuesselInstanceMono<QuesselCameraFade> {
  public:
    // In game time. What was covered by In stays so.
    void Fade(QuesselCameraFadeType fadeType, float duration, std::function<void()> callback = {});
    void FadeIn(std::function<void()> callback = {}, float duration = 0.5f);
    void FadeOut(std::function<void()> callback = {}, float duration = 0.5f);
    void FadeInOut(std::function<void()> callback = {}, float duration = 0.5f);
    void SetTexture(Colour colour, const std::string& picture = "");  // black at first
    void SetRect();                           // the whole screen, as at first
    void SetRect(float width, float height);  // from its upper left corner

  protected:
    void OnInstance() override;

  private:
    Ref<Image> cover;
    Tween fade;
};
