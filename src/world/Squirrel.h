// The small animal in a cage: it falls out, thanks the hero and runs away, dropping coins.
#pragma once

#include "engine/Component.h"

class Animator;
class AudioClip;
class Cage;

class Squirrel : public Component {
  public:
    void SetDown();  // its cage has broken

    void OnCreate() override;
    void OnShow() override { beHasEscape = false; }
    void OnHide() override;
    void OnFrame() override;

    float downSpeed = 0;
    float escapeSpeed = 0, escapeTm = 0;
    float perCreatCoinTime = 0;  // between two coins
    Ref<Object> coinObj;
    Ref<AudioClip> thankAC;

    bool isDown = false;       // falls
    bool beHasEscape = false;  // has left its cage

  private:
    void Fall();
    void Fidget();
    void Thank(float clipTime);
    void Escape();
    void RunAway();
    void CheckShowHelpAni();
    void AskForHelp(bool isAsking);

    Ref<Animator> animator;
    Ref<Cage> cage;
    bool isPlaySavedAC = false;
    double endEscapeTm = 0;
    float coinTm = 0;
};
