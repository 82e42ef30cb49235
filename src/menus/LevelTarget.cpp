/*
 * Fills the display of a chapter's goal and rewards from the tables in ChapterMgr. showDetials
 * passes the chapter's index to two steps: one writes the goal as text and picture, the other
 * switches the reward symbols on or off. TextOf needs just a table row, so it can be used without
 * a LevelTarget.
 */
#include "menus/LevelTarget.h"

#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "menus/ChapterItem.h"
#include "ui/Constant.h"
#include "ui/Items.h"

BIND(LevelTarget, Component) {
    FIELDS(targetTX, figure, rewardDiamondTF, rewardCoinsTF, rewardDebrisTF, rewardDebrisImg);
}

std::string LevelTarget::TextOf(const ChapterMgr::ChapterContrl& row) {
    // The chapter type decides which column of the row goes into the text; the other columns are
    // not looked at.
    switch (row.chapterType) {
        case ChapterTargetType::Resuce_Animal:
            return "击败" + std::to_string(row.resuceAnimalNum) + "个敌人";
        case ChapterTargetType::Resuce_Animal_Mode:
            return "击败" + std::to_string(row.resuceAnimalModeNums) + "波敌人";
        case ChapterTargetType::Limit_Time:
            return "坚守阵地" + Items::Number(row.limitTime) + "秒";
        case ChapterTargetType::Resuce_Boss:
            return "击败" + Constant::self->GetBoss(row.bossEnum)->bossName;
        case ChapterTargetType::SmashCage:
            return "拯救" + std::to_string(row.smashCageNum) + "只小兔子";
        case ChapterTargetType::Reach_End:
        case ChapterTargetType::FlyDistance:
            return "抵达终点";
    }
    // Reached by a type that has no case above, which then shows an empty text.
    return "";
}

void LevelTarget::showDetials(int chapterI) {
    showLevelTarget(chapterI);
    showChapterReward(chapterI);
}

void LevelTarget::showLevelTarget(int chapterI) {
    // chapterI counts from 0 and is not checked here, so the caller must keep it within the table.
    const ChapterMgr::ChapterContrl& row = ChapterMgr::self->chaptersCtrl[chapterI];
    targetTX->text = TextOf(row);
    figure->picture = ChapterItem::GoalPicture(row.chapterType, ChapterLook::Next);
}

void LevelTarget::showChapterReward(int chapterI) {
    ChapterMgr& chapters = *ChapterMgr::self;
    const GameItemData piece = chapters.getChapterRewardDebris(chapterI);
    rewardDebrisTF->SetActive(piece.itemNum > 0);
    // The picture is looked up just for a piece that is paid; without one, the symbol was hidden
    // above.
    if (piece.itemNum > 0) rewardDebrisImg->picture = Items::Picture(piece.itemEnum);
    rewardCoinsTF->SetActive(chapters.getChapterRewardCoins(chapterI) > 0);
    // Unlike the two calls above, this one gets the index plus one: for chapterI 4 it asks with 5.
    rewardDiamondTF->SetActive(chapters.beShowChapterRewardDiamond(chapterI + 1));
}
