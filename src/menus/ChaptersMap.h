// The way through the lands: 25 chapters, five to a page. Behind it the lands themselves turn along
// (data/UI/Parts/MapLands.xml).
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class ChapterItem;
class Rect;

class ChaptersMap : public Component {
  public:
    void ShowNext();  // turns to the page of the next chapter
    void BtnLeft();
    void BtnRight();

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    Ref<Rect> viewPort, chaptersTF;  // what can be seen, and what moves behind it
    Ref<Object> chapters;            // holds the lands, and they the chapters
    Ref<Object> selectPointTF;       // marks the next chapter
    Ref<Object> btnLeft, btnRight;

  private:
    float PlaceOfNext() const;
    void Move(float way);
    void SetPlace(float x);
    void Adjust();
    void ShowChapters();

    List<Ref<ChapterItem>> chapterItem;
    float start = 0;  // where the first page stands
    bool canChaptersMapMove = false;
};
