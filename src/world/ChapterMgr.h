// The level director: it loads a chapter's level, watches its target and declares the win.
#pragma once

#include "core/RoleType.h"
#include "enemies/EnemyCreat.h"
#include "engine/Component.h"
#include "engine/List.h"

enum class ChapterTargetType {
    Resuce_Animal = 0,
    Resuce_Animal_Mode = 1,
    Limit_Time = 2,
    Resuce_Boss = 3,
    Reach_End = 4,
    SmashCage = 5,
    FlyDistance = 6,
};

// The boss that a warning and an HP bar show.
enum class ChapterBossEnum { 狼族大将军 = 0, 机甲墨岩王 = 1, 机甲墨岩王二世 = 2, 狂暴大野猪 = 3 };

class ChapterMgr : public Component {
  public:
    struct ChapterContrl {
        std::string chapterName;  // of its scene
        int chapterLv = 0;        // of its enemies
        ChapterTargetType chapterType = ChapterTargetType::Resuce_Animal;
        int resuceAnimalModeNums = 0;  // waves
    };

    static Ref<ChapterMgr> self;

    const ChapterContrl* Chapter() const;  // the chosen one; null when there is no such row
    ChapterTargetType CurChapterType() const;
    void SetEnemyComboNum();  // for each enemy that leaves play
    void ShowDialogue(RoleType type, Vector3 pos);
    void OnCreate() override;

    List<ChapterContrl> chaptersCtrl;
    EnemyCreatType CurEnemyCreatType = EnemyCreatType::Lock;
    bool GameStart = false;
    int CurResucedEnemyWaveNum = 0;
    int killNum = 0;
};
