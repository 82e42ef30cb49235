// Shows an enemy's HP bar for a moment after each hit. A level that runs on its own has no bars.
#pragma once

#include "engine/Ref.h"

class Biont;
class BiontHp;

struct ShowHpBar {
    void OnInit(Biont& biont, int maxHp);  // when it enters play
    void ChangeBloodBar();                 // when it is hit
    void SetBloodDisappear();
    void UpdateBloodBar();
    void SetDispose();  // when it dies or leaves

    float hpBarHeight = 10;
    float ShowTime = 2;  // seconds; -1 never shows it
    float HpWarningNum = 0.2f;

  private:
    Live<BiontHp> bh;
    double showTime = 0;  // 0: never shown
};
