// A chapter on the map: the figure of its goal, its number and its stars.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Image;
class Text;
enum class ChapterTargetType;

// What the player may do with a chapter.
enum class ChapterLook { Locked = 0, Next = 1, Passed = 2 };

class ChapterItem : public Component {
  public:
    void setChapterI(int chapterI);  // it stands for this one
    void showChapter(int chapterI, ChapterTargetType type, ChapterLook look);
    // The figure of a goal.
    static std::string GoalPicture(ChapterTargetType type, ChapterLook look);

    Ref<Image> btn;
    Ref<Object> stars;
    List<Ref<Object>> starsTF;
    Ref<Text> chapterNum;
};
