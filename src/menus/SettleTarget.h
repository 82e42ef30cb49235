// The three things that a level asked for, one for each star, as a result screen lists them; of an
// endless run how far it went, and what it has brought in.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/ValueTypes.h"
#include "world/ChapterMgr.h"

class Text;

class SettleTarget : public Component {
  public:
    // `success`: with the marks of what was reached.
    void showSettleTarget(bool success, bool endLess);
    int getSettleTarget(bool success);  // stars

    void OnCreate() override;

    List<Ref<Object>> targetList, targetGet;  // rows, and their marks
    List<Ref<Object>> targetOpen;             // where those are missing
    List<Ref<Text>> targetTexts;
    Colour noColor, getColor;  // of what was not reached, and what was: as the first two rows begin
    const ChapterMgr::ChapterContrl* chapterContrl = nullptr;

  private:
    void ShowNomalLevel(bool success);
    void ShowEndLess();
    static std::string EndLessLoot();
    int SecondsFor(int star) const;  // -1 when the chapter has no such row
    Sequence showAni();
};
