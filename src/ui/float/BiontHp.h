// The small HP bar that floats over a fighter. Pooled: a fighter that keeps one asks whether it is
// still its own.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Biont;
class Image;

class BiontHp : public Component {
  public:
    void setFatherTF(Biont& biont, float heigh, int maxHp, float warning);
    static bool IsOf(const Ref<Object>& bar, const Biont& biont);

    void OnShow() override;
    void OnLateFrame() override;

    Ref<Object> HpShowTF;                      // the whole bar
    Ref<Object> Hp;                            // what fighters show and hide
    List<std::string> HpSprite;                // pictures: usual, warning and enemies, pet
    Ref<Image> HpIma, HpMutipleIma, FlashIma;  // the HP, what drains after it, the warning
    float MutipleIntervalTm = 0.05f;
    Ref<Biont> WorldBiont;

  private:
    void Follow();
    void Warn();
    void Drain(float fill);

    float Heigh = 0, warningNum = 0;
    float HpMutipleFillAmount = 1, tempMutipleIntervalTm = 0;
    bool isWarning = false;
};

// Makes the warning blink.
class FlashHp : public Component {
  public:
    void OnShow() override;
    void OnHide() override;

    Ref<Image> FlashIma;
};
