/*
 * Draws one chapter of the map and passes its click on to PanelSelectChapter. setChapterI binds
 * the number once, while showChapter can be called again whenever progress changes.
 */
#include "menus/ChapterItem.h"

#include "core/Data.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "menus/PanelSelectChapter.h"
#include "platform/InitSet.h"
#include "ui/EventTriggerListener.h"
#include "world/ChapterMgr.h"

BIND(ChapterItem, Component) {
    FIELDS(btn, stars, starsTF, chapterNum);
}

// The type picks the name and the look its ending: type 2 with Next gives "GoalTime1". The names
// must keep the order of ChapterTargetType.
std::string ChapterItem::GoalPicture(ChapterTargetType type, ChapterLook look) {
    static constexpr const char* figures[] = {"GoalWolves", "GoalWaves", "GoalTime",  "GoalBoss",
                                              "GoalEnd",    "GoalCages", "GoalFlight"};
    return figures[static_cast<size_t>(type)] + std::to_string(static_cast<int>(look));
}

void ChapterItem::setChapterI(int chapterI) {
    EventTriggerListener::Get(btn->object)->onClick = [chapterI](Object&) {
        PanelSelectChapter::self->BtnChapterInto(chapterI);
    };
}

void ChapterItem::showChapter(int chapterI, ChapterTargetType type, ChapterLook look) {
    const int won = Data::self->chapterStars[chapterI];
    // With passAllChapter set, a chapter that has stars looks passed, whatever the caller asked
    // for.
    if (won > 0 && InitSet::self->passAllChapter) look = ChapterLook::Passed;
    btn->picture = GoalPicture(type, look);
    chapterNum->text = std::to_string(chapterI + 1);
    stars->SetActive(won > 0);
    // The middle one comes first.
    static constexpr int order[] = {1, 0, 2};
    // One star lights entry 1, two light entries 1 and 0. The order has three places, so starsTF
    // may hold no more.
    for (int i = 0; i < starsTF.Count(); ++i) starsTF[order[i]]->SetActive(i < won);
}
