/*
 * Keeps the table of stories and picks the one that may be told now. beShowDialog hands out a
 * pointer into the table, so whoever tells the story sets beShow right there. SaveDialogFlag
 * writes these marks to the settings, and GetDialogFlag reads them back when the manager is
 * created.
 */
#include "ui/teach/StoryDialogMgr.h"

#include "core/Data.h"
#include "core/UPlayerUtils.h"
#include "engine/Settings.h"
#include "engine/sound/AudioClip.h"
#include "platform/InitSet.h"

BIND_ENUM(DialogPath, Path_Null, 关卡开始, 关卡结束, Path_LJProvocation, Path_FlySky, Path_LJEscape,
          Path_LJAppear, Path_FlyMoveTeach, 无尽关卡开始, 开始战斗, 第一关_目标牌前,
          第一关试用教学前)
BIND_ENUM(DialogShowType, 剧情对话框, 角色对话框, 屏幕侧边对话框, 表情对话框)
BIND_ENUM(DialogRole, 所有主角, 棉铃仔, 桐毛仔, 砾角仔, 芙蕾仔, 眠绒仔, 黄金棉铃仔, 墨岩王, 栗裙姬,
          墨岩王左)
BIND_RECORD(DialogDetails) {
    FIELDS(roleType, dialogTx, delaytime, dialogRoleFace, dialogAudioClip, offestPosV3);
}
BIND_RECORD(StroyDialog) {
    FIELDS(beCheckChapterType, chapterType, dialogPath, dialogShowType, dialogList, BeShowAgain,
           beShow);
}
BIND_RECORD(ChapterStroyDialog) {
    FIELDS(chapterI, stroyDialogList);
}
BIND(StoryDialogMgr, Component) {
    FIELD(chapterStroyDialogList);
    CALL(SaveDialogFlag);
}

Ref<StoryDialogMgr> StoryDialogMgr::self;

namespace {
// By their places in the table.
template <class Action>
void ForEachStory(const Action& act) {
    if (!StoryDialogMgr::self) return;
    List<ChapterStroyDialog>& chapters = StoryDialogMgr::self->chapterStroyDialogList;
    // The first chapter's third story has the key StroyDialog_0Path_2_beShow. Moving or inserting
    // rows would hand saved marks to other stories; new ones belong at the end.
    for (int i = 0; i < chapters.Count(); ++i)
        for (int j = 0; j < chapters[i].stroyDialogList.Count(); ++j)
            act(chapters[i].stroyDialogList[j],
                "StroyDialog_" + std::to_string(i) + "Path_" + std::to_string(j) + "_beShow");
}

bool IsFor(const StroyDialog& story, int chapterI) {
    if (!story.beCheckChapterType) return true;
    const auto& chapters = ChapterMgr::self->chaptersCtrl;
    // The range is checked first, so a story bound to a chapter type is refused for an index such
    // as -1.
    return chapterI >= 0 && chapterI < chapters.Count() &&
           chapters[chapterI].chapterType == story.chapterType;
}

// The win screen comes behind its story, and would wait for ever for one that is told each time.
bool IsDue(const StroyDialog& story) {
    return !story.beShow || (story.BeShowAgain && story.dialogPath != DialogPath::关卡结束);
}
}  // namespace

void StoryDialogMgr::OnCreate() {
    // Set before the flags are read, since ForEachStory does nothing without it.
    self = *this;
    object.KeepAcrossScenes();
    GetDialogFlag();
}

StroyDialog* StoryDialogMgr::beShowDialog(int chapterI, DialogPath path) {
    if (!self || InitSet::self->beCancleDialog) return nullptr;
    for (ChapterStroyDialog& chapter : self->chapterStroyDialogList) {
        // The table counts chapters from 1, and -1 fits them all: index 0 finds rows with 1 or -1.
        // The first fitting story in table order wins.
        if (chapter.chapterI != -1 && chapter.chapterI != chapterI + 1) continue;
        for (StroyDialog& story : chapter.stroyDialogList)
            if (story.dialogPath == path && IsDue(story) && IsFor(story, chapterI)) return &story;
    }
    return nullptr;
}

void StoryDialogMgr::GetDialogFlag() {
    ForEachStory([](StroyDialog& story, const std::string& key) {
        // A story that may be repeated starts unseen whatever was saved. A missing key reads as 0,
        // not yet shown.
        story.beShow = !story.BeShowAgain && UPlayerUtils::GetInt(key, 0) == 1;
    });
}

void StoryDialogMgr::SaveDialogFlag() {
    const Settings::Group group;
    ForEachStory([](const StroyDialog& story, const std::string& key) {
        UPlayerUtils::Save(key, story.beShow ? 1 : 0);
    });
}
