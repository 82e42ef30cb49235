// Praise for quick kills: a word for each grade of combo, and a counter that counts up to it.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Image;
class SpriteNumber;

enum class HitAniType { CZ = 0, GDPL = 1, WRND = 2, ZLH = 3 };

// The word. Another one that comes while it plays is dropped.
class HitAni : public Component {
  public:
    void showHitAni(HitAniType aniType);
    void OnFrame() override;

    Ref<Animator> myAnimator;
    Ref<Image> aniImg;
    List<std::string> aniImgs;  // by grade
    bool beShowAni = false;
};

class GameDoubleHit : public Component {
  public:
    void showHitAni(HitAniType aniType) { hitAni->showHitAni(aniType); }
    void OnShow() override;

    Ref<HitAni> hitAni;
};

class DoubleHit : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    Ref<Object> HitTF;
    Ref<SpriteNumber> hitNum;
    Ref<Object> particle_back, particle_top;
    int maxhitnum = 0;  // of this run of kills
    int curhitnum = 0;  // shown

  private:
    void CountStep();
    Sequence EndStep();
    void Pop();
    void FlashBack();

    bool beShowHit = false;
    bool add = false;  // a step is under way
    bool beShowBack = false, beShowTop = false;
};
