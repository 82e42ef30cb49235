/*
 * Moves a wide strip of chapters behind a window, one page at a time, and turns the lands along
 * with it. SetPlace puts the strip at a position, Move slides it there, and Adjust then keeps it
 * within its ends and sets the arrows. Places are measured from start, and x falls as the player
 * goes on. On showing, the map jumps to the page of the next chapter.
 */
#include "menus/ChaptersMap.h"

#include "core/GameDataSave.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Rect.h"
#include "menus/ChapterItem.h"
#include "menus/GarageWay.h"
#include "menus/PanelSelectChapter.h"
#include "ui/UiMgr.h"
#include "world/ChapterMgr.h"

BIND(ChaptersMap, Component) {
    FIELDS(viewPort, chaptersTF, chapters, selectPointTF, btnLeft, btnRight);
    CALL(BtnLeft);
    CALL(BtnRight);
}

void ChaptersMap::OnCreate() {
    for (const Ref<Object>& land : chapters->Children())
        for (const Ref<Object>& chapter : land->Children()) {
            // Chapters are numbered by their order in the tree, land after land, so moving one
            // there changes which level it opens.
            chapterItem.Add(chapter->Get<ChapterItem>());
            chapterItem.back()->setChapterI(chapterItem.Count() - 1);
        }
    start = chaptersTF->AnchoredPosition().x;
}

void ChaptersMap::OnShow() {
    // A slide cut short by hiding may have left the flag set, and Move would then ignore the
    // arrows.
    Tween::StopAll(chaptersTF->object);
    canChaptersMapMove = false;
    SetPlace(PlaceOfNext());
    ShowChapters();
    Adjust();
    UiMgr::self->mapBackGround->Show();
    GarageWay::LeaveFor({PanelSelectChapter::self->object, UiMgr::self->mapBackGround});
}

float ChaptersMap::PlaceOfNext() const {
    constexpr int chaptersOfPage = 5;
    // With index 6 as the last passed, the next is 7 and 7 / 5 gives page 1, one window's width
    // left of start. A page past the last is brought back by Adjust.
    const int page = (GameDataSave::GetPassChapterI() + 1) / chaptersOfPage;
    return start - viewPort->Size().x * static_cast<float>(page);
}

void ChaptersMap::OnHide() {
    if (UiMgr::self) SetActive(UiMgr::self->mapBackGround, false);
}

void ChaptersMap::ShowChapters() {
    const List<ChapterMgr::ChapterContrl>& rows = ChapterMgr::self->chaptersCtrl;
    const int next = GameDataSave::GetPassChapterI() + 1;
    for (int i = 0; i < chapterItem.Count(); ++i) {
        const ChapterLook look = i < next    ? ChapterLook::Passed
                                 : i == next ? ChapterLook::Next
                                             : ChapterLook::Locked;
        // A chapter without a row of its own borrows the goal of the first.
        chapterItem[i]->showChapter(i, rows[i < rows.Count() ? i : 0].chapterType, look);
    }
    selectPointTF->SetPosition(chapterItem[next]->object.Position());
}

void ChaptersMap::SetPlace(float x) {
    chaptersTF->SetAnchoredPosition({x, chaptersTF->AnchoredPosition().y});
    constexpr float wholeTurn = 33;
    const float wayOfAll = chaptersTF->Size().x - viewPort->Size().x;
    // The turn follows the share of the way covered: on a strip five windows wide, the third page
    // is 2 / 4 of it, so 16.5 degrees.
    if (const Ref<Object> lands = UiMgr::self->mapBG)
        lands->SetLocalEulerAngles({0, 0, (start - x) / wayOfAll * wholeTurn});
}

// Keeps to the map's ends, and offers to turn the page only where there is one.
void ChaptersMap::Adjust() {
    // With a window of 1000, a strip of 5000 and start at 0, end is -4000. At 0 only the right
    // arrow shows, at -1000 both do, and at -4000 only the left one.
    const float end = start + viewPort->Size().x - chaptersTF->Size().x;
    const float x = chaptersTF->AnchoredPosition().x;
    constexpr float leeway = 20;
    btnRight->SetActive(x > end + leeway);
    btnLeft->SetActive(x < start - leeway);
    SetPlace(std::min(std::max(x, end), start));
}

void ChaptersMap::Move(float way) {
    // The flag is true while a page turns, and presses are dropped meanwhile; a second slide would
    // start midway and stop between pages.
    if (canChaptersMapMove) return;
    canChaptersMapMove = true;
    const Ref<ChaptersMap> self = *this;
    const float x = chaptersTF->AnchoredPosition().x;
    Tween::Count(chaptersTF->object, x, x + way, 0.3f,
                 [self](float place) { self->SetPlace(place); })
        .Ease(Ease::Linear)
        .RealTime()
        .OnDone([self] {
            self->canChaptersMapMove = false;
            self->Adjust();
        });
}

void ChaptersMap::ShowNext() {
    Move(PlaceOfNext() - chaptersTF->AnchoredPosition().x);
}
void ChaptersMap::BtnLeft() {
    Move(viewPort->Size().x);
}
void ChaptersMap::BtnRight() {
    Move(-viewPort->Size().x);
}
