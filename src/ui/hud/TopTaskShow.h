// The level's target at the top of the HUD, with what is left of it.
#pragma once

#include "engine/Component.h"

class Image;
class SpriteNumber;

class TopTaskShow : public Component {
  public:
    void SetTarget();  // shows the kills as complete
    void OnShow() override;
    void OnFrame() override;

    Ref<Object> killBossTF, saveCageTF, killAnimalAllTF, killAnimalWaveTF, limitTimeTF, reachEndTF,
        endLessWaveTF;
    Ref<SpriteNumber> saveCageNum, saveCageNumTarget, killAnimalNum, killAnimalNumTarget,
        killWaveNum, limitTimeNum, endLessWaveNum;

  private:
    void ShowTarget();
    void ShowChapterTarget();
    // Writes a number and makes it pop when it differs from what is shown.
    static void Change(const Ref<SpriteNumber>& number, int value);
    static void Rest(const Ref<SpriteNumber>& number);
};
