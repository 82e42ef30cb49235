// The stories that friends and wolves have to tell, and which of them the player has seen
// (data/Core/Stories.xml). A story counts as seen once its level is won.
#pragma once

#include <string>

#include "engine/Component.h"
#include "engine/List.h"
#include "world/ChapterMgr.h"

class AudioClip;

// The moments of a level at which somebody may have something to say.
enum class DialogPath {
    Path_Null = 0,
    关卡开始 = 1,
    关卡结束 = 2,            // won
    Path_LJProvocation = 3,  // of a boss: it has had enough of the road,
    Path_FlySky = 4,         // has left it,
    Path_LJEscape = 5,
    Path_LJAppear = 6,      // and comes again in the sky
    Path_FlyMoveTeach = 7,  // the player has learnt to steer the craft
    无尽关卡开始 = 8,
    开始战斗 = 9,
    第一关_目标牌前 = 10,
    第一关试用教学前 = 11,  // before the robot car is offered
};

// How it is told; only the first two are.
enum class DialogShowType { 剧情对话框 = 0, 角色对话框 = 1, 屏幕侧边对话框 = 2, 表情对话框 = 3 };

// The drivers 0 to 4 and the golden one; the king, his right hand, and the king on the left.
enum class DialogRole {
    所有主角 = 0,
    棉铃仔 = 1,
    桐毛仔 = 2,
    砾角仔 = 3,
    芙蕾仔 = 4,
    眠绒仔 = 5,
    黄金棉铃仔 = 6,
    墨岩王 = 10,
    栗裙姬 = 11,
    墨岩王左 = 12
};

struct DialogDetails {
    DialogRole roleType{};
    std::string dialogTx;
    float delaytime = 5;     // seconds until the next line comes by itself
    int dialogRoleFace = 0;  // calm, glad, upset
    Ref<AudioClip> dialogAudioClip;
    Vector3 offestPosV3;  // of a bubble, from its speaker
};

struct StroyDialog {
    bool beCheckChapterType = false;  // only where the level asks for chapterType
    ChapterTargetType chapterType{};
    DialogPath dialogPath{};
    DialogShowType dialogShowType{};
    List<DialogDetails> dialogList{};
    bool BeShowAgain = false;  // each time, not only once
    bool beShow = false;       // it was seen
};

struct ChapterStroyDialog {
    int chapterI = -1;  // from 1; -1: all
    List<StroyDialog> stroyDialogList;
};

class StoryDialogMgr : public Component {
  public:
    static Ref<StoryDialogMgr> self;

    // What is due in this chapter (from 0) at this moment; null: nothing.
    static StroyDialog* beShowDialog(int chapterI, DialogPath path);
    static void GetDialogFlag();   // when a level begins: what was seen in a lost one is forgotten
    static void SaveDialogFlag();  // when it is won
    void OnCreate() override;

    List<ChapterStroyDialog> chapterStroyDialogList;
};
