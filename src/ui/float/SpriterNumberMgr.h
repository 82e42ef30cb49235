// Numbers of the game are drawn with digit pictures, in many styles.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Image;

enum class NumSpriteEnum {
    Yellow = 0,
    Red = 1,
    White = 2,
    Green = 3,
    CoinsNum = 4,
    RMBNum = 5,
    LevelNum = 6,
    LvNum = 7,
    HurtNum = 8,
    PowerNum = 9,
    RMB_YellowNum = 10,
    HeartNum = 11,
    BossHp = 12,
    WaveNum = 13,
    HitNum = 14,
    TargetNum = 15,
    ChapterNum = 16,
    RMB_Blue = 17,
    DistanceNum = 18,
    EndLessWaveNum = 19,
    EndLessWaveNum1 = 20,
    Debuff_Green = 21,
    Debuff_Red = 22,
    Debuff_Pro = 23,
};

class SpriterNumberMgr {
  public:
    // With isCell the slots' parents are shown and hidden instead of the slots. Leading zeros stay
    // hidden unless isShowZero; digits without a slot are lost.
    static void SetImageNumber(int number, const List<Ref<Image>>& images,
                               NumSpriteEnum numSpriteEnum, bool isCell, bool isShowZero);
    static std::string GetnumberSprite(NumSpriteEnum numSpriteEnum, int digit);
};

// Draws a whole number into the pictures below its object. One that is too long for them gets more,
// and all of them share the room of the first ones.
class SpriteNumber : public Component {
  public:
    void setNumber(int number);
    void setNumber(float number) { setNumber(static_cast<int>(number)); }
    void OnCreate() override;

    NumSpriteEnum color = NumSpriteEnum::Yellow;
    bool beCell = false, beShowZero = false;
    List<Ref<Image>> NumImage;  // from the left
    // How far the number moves for each place that it leaves empty: with the width of a digit it
    // ends where a longer one would, with half of it, it stands in the middle.
    float stepToRight = 0;
    int nums = 0;

  private:
    void MakeRoom(int digits);
    void CloseGap();

    int places = 0;   // in the file
    float share = 1;  // that a digit has of its place
    int curnums = -1;
    float moved = 0;
};
