/*
 * Decides from a table of rows and a saved count per lesson whether a lesson is still due.
 * CheckTeach picks the row to show, and setTeachTimes raises the count and saves at once. The
 * counts are static and indexed by the lesson's enum number, so they can be read and saved without
 * a TeachMgr; the rows belong to the component, and without it no lesson is due.
 */
#include "ui/teach/TeachMgr.h"

#include "core/GameDataSave.h"
#include "engine/Settings.h"
#include "engine/sound/AudioClip.h"

BIND_ENUM(TeachEnum, Teach_Null, Teach_Move, Teach_Attack, Teach_Skill, Teach_YSQ, Teach_Dead_UP,
          Teach_FreeUp, Teach_UpLV_Back, Teach_Relive_Free, Teach_FlyModelSkill, Teach_FlyModelMove,
          Teach_FlyMoveWord, Teach_EndLess, 召唤伙伴, 第一关目标牌前, 试用前)
BIND_ENUM(TeachLimit, Click_Btn, Click_Scene, Limit_Time)
BIND_ENUM(TeachDialogEnum, Dialog_Null, Dialog_Nomal_Left, Dialog_Nomal_Right)
BIND_ENUM(TeachFingerDic, F_LeftDown, F_RightDown, F_LeftUp, F_RightUp)
BIND_RECORD(TeachControl) {
    FIELDS(teachEnum, teachChaperI, teachMaxTime, teachLimit, teachWord, beTeachBtn, limitTime,
           clickDelayTime, beStopTime);
    FIELDS(beTeachFinger, beFingerLight, fingerDic, beFingerPosByTarget, fingerPos);
    FIELDS(dialogEnum, dialogPos, bePlayAudio, audioClip_teach);
}
BIND(TeachMgr, Component) {
    FIELD(teachControl);
    CALL(CheckTeachOver);
    CALL(getTeachTimes);
}

Ref<TeachMgr> TeachMgr::self;

namespace {
std::string Key(size_t step) {
    // Stored keys run one ahead of the enum: Teach_Attack, number 2, is kept as "teachTimes3".
    // Another scheme would lose the counts already stored.
    return "teachTimes" + std::to_string(step + 1);
}

const List<TeachControl>& Rows() {
    static const List<TeachControl> none;
    return TeachMgr::self ? TeachMgr::self->teachControl : none;
}

bool IsFor(const TeachControl& row, int chapterNo) {
    // A Teach_YSQ row for chapter 2 also fits chapters 3, 4 and so on; other rows for chapter 2
    // fit that one alone.
    const bool isFromThereOn = row.teachEnum == TeachEnum::Teach_YSQ;
    return row.teachChaperI == -1 || chapterNo == row.teachChaperI ||
           (isFromThereOn && chapterNo > row.teachChaperI);
}
}  // namespace

static const bool isKept =
    GameDataSave::Keep(TeachMgr::GetTeachItemTimes, TeachMgr::SaveTeachItemTimes);

void TeachMgr::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
}

void TeachMgr::GetTeachItemTimes() {
    for (size_t step = 0; step < saveTeachItemTimes.size(); ++step)
        saveTeachItemTimes[step] = Settings::GetInt(Key(step));
}

void TeachMgr::SaveTeachItemTimes() {
    for (size_t step = 0; step < saveTeachItemTimes.size(); ++step)
        Settings::SetInt(Key(step), saveTeachItemTimes[step]);
    Settings::Save();
}

const TeachControl* TeachMgr::CheckTeach(TeachEnum teachEnum, int chapterNo) {
    const int times = getTeachTimes(teachEnum);
    // Has to come before the comparison below: forGood is -2, which is less than a limit of 1 and
    // would make the lesson due again.
    if (times == forGood) return nullptr;
    // The first row that fits wins, so the order of the table matters.
    for (const TeachControl& row : Rows())
        if (row.teachEnum == teachEnum && IsFor(row, chapterNo) &&
            (row.teachMaxTime == -1 || times < row.teachMaxTime))
            return &row;
    return nullptr;
}

bool TeachMgr::CheckTeachOver(TeachEnum teachEnum) {
    if (teachEnum == TeachEnum::召唤伙伴) return true;
    const int times = getTeachTimes(teachEnum);
    // The chapter plays no part here. With limits 3 and 1 in two rows and a count of 1, the second
    // row already ends the lesson. A lesson without rows is not over.
    for (const TeachControl& row : Rows()) {
        if (row.teachEnum != teachEnum) continue;
        if (times == forGood) return true;
        if (row.teachMaxTime == -1) return false;
        if (times >= row.teachMaxTime) return true;
    }
    return false;
}

int TeachMgr::getTeachTimes(TeachEnum teachEnum) {
    return saveTeachItemTimes[static_cast<size_t>(teachEnum)];
}

void TeachMgr::setTeachTimes(TeachEnum teachEnum, int n) {
    // The index isn't checked, so a new lesson's number must stay below the array's size of 25.
    int& times = saveTeachItemTimes[static_cast<size_t>(teachEnum)];
    times = n == forGood ? forGood : times + n;
    SaveTeachItemTimes();
}
