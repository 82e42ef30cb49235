#include "world/ChapterMgr.h"

#include "core/Data.h"

BIND_ENUM(ChapterTargetType, Resuce_Animal, Resuce_Animal_Mode, Limit_Time, Resuce_Boss, Reach_End,
          SmashCage, FlyDistance)
BIND_ENUM(ChapterBossEnum, 狼族大将军, 机甲墨岩王, 机甲墨岩王二世, 狂暴大野猪)
BIND_RECORD(ChapterMgr::ChapterContrl) {
    FIELD(chapterName);
    FIELD(chapterLv);
    FIELD(chapterType);
}
BIND(ChapterMgr, Component) {
    FIELD(chaptersCtrl);
    FIELD(CurEnemyCreatType);
    FIELD(GameStart);
    FIELD(CurResucedEnemyWaveNum);
    FIELD(killNum);
}

Ref<ChapterMgr> ChapterMgr::self;

void ChapterMgr::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
}

const ChapterMgr::ChapterContrl* ChapterMgr::Chapter() const {
    const int chapterI = Data::self->selectChapterI;
    return chapterI >= 0 && chapterI < chaptersCtrl.Count() ? &chaptersCtrl[chapterI] : nullptr;
}

ChapterTargetType ChapterMgr::CurChapterType() const {
    const ChapterContrl* const chapter = Chapter();
    return chapter ? chapter->chapterType : ChapterTargetType::Resuce_Animal;
}

void ChapterMgr::SetEnemyComboNum() {
    ++killNum;
}
void ChapterMgr::ShowDialogue(RoleType, Vector3) {}
