// Says what a chapter asks for, and what kinds of reward it pays.
#pragma once

#include "engine/Component.h"
#include "world/ChapterMgr.h"

class Image;
class Text;

class LevelTarget : public Component {
  public:
    void showDetials(int chapterI);
    static std::string TextOf(const ChapterMgr::ChapterContrl& row);

    Ref<Text> targetTX;
    Ref<Image> figure;  // as on the map
    Ref<Object> rewardDiamondTF, rewardCoinsTF, rewardDebrisTF;
    Ref<Image> rewardDebrisImg;

  private:
    void showLevelTarget(int chapterI);
    void showChapterReward(int chapterI);
};
