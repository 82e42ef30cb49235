/*
 * Ends a level by touch or by distance. Both ways set isGameWin on Data and call
 * ChapterMgr::WinLevel, and a flag of their own keeps that from being repeated.
 */
#include "world/LevelEnds.h"

#include "core/Data.h"
#include "player/Player.h"
#include "world/ChapterMgr.h"
#include "world/FlyShootModel.h"

BIND(WinPoint, Component) {
    FIELD(isCollider);
}
BIND(ReachEndFlyMode, Component) {
    FIELDS(speed, curDis, isReachEnd);
}

void WinPoint::OnTriggerEnter(Object& other) {
    if (isCollider || !Player::IsHero(other)) return;
    isCollider = true;
    Data::self->isGameWin = true;
    ChapterMgr::WinLevel();
    Data::self->controls.steering.Take(Hold::Win);
}

void ReachEndFlyMode::OnFirstFrame() {
    const ChapterMgr::ChapterContrl* const chapter = ChapterMgr::self->Chapter();
    if (chapter) targetDis = static_cast<float>(chapter->targetDis);
    // Elsewhere it only counts: with a target of 0 it would win at once.
    if (ChapterMgr::self->CurChapterType() != ChapterTargetType::FlyDistance)
        Log::Error("把FlyEnemyWave上面的ReachEndFlyMode删掉");
}

void ReachEndFlyMode::OnFrame() {
    if (isReachEnd) return;
    const Ref<FlyShootModel> stage = FlyShootModel::self;
    const float faster = FlyShootModel::IsRamming() ? stage->offsetAdd : 1;
    curDis += speed * faster * Clock::deltaTime;
    // The rounded number is both shown and compared, so the win comes as the display gets to the
    // target: with a target of 100, a curDis of 99.6 gives 100 and wins.
    const int shown = static_cast<int>(std::lrint(curDis));
    if (stage) stage->showDis = shown;
    if (static_cast<float>(shown) < targetDis ||
        ChapterMgr::self->CurChapterType() != ChapterTargetType::FlyDistance)
        return;
    isReachEnd = true;
    Data::self->isGameWin = true;
    ChapterMgr::WinLevel();
}
