/*
 * Shows one target node for the current level, or the wave counter in endless mode, and keeps its
 * number up to date. OnShow clears leftover pops and picks the node with its starting numbers;
 * OnFrame then polls ChapterMgr or EndLessModeMgr, so nobody has to report progress. SetTarget is
 * the one call that writes a final value from outside.
 */
#include "ui/hud/TopTaskShow.h"

#include "core/Data.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Image.h"
#include "ui/Constant.h"
#include "ui/float/SpriterNumberMgr.h"
#include "world/ChapterMgr.h"
#include "world/EndLessModeMgr.h"

BIND(TopTaskShow, Component) {
    FIELDS(killBossTF, saveCageTF, killAnimalAllTF, killAnimalWaveTF, limitTimeTF, reachEndTF,
           endLessWaveTF);
    FIELDS(saveCageNum, saveCageNumTarget, killAnimalNum, killAnimalNumTarget, killWaveNum,
           limitTimeNum, endLessWaveNum);
}

void TopTaskShow::OnShow() {
    for (const Ref<SpriteNumber>& number : {killWaveNum, killAnimalNum, saveCageNum}) Rest(number);
    ShowTarget();
}

// A pop that is still running would go on scaling the number, so it is stopped before the scale
// goes back to normal.
void TopTaskShow::Rest(const Ref<SpriteNumber>& number) {
    Tween::StopAll(number->object);
    number->object.SetLocalScale(Vector3::one);
}

void TopTaskShow::ShowTarget() {
    // The flight shows its distance itself, so that this display would stay empty.
    Get<Image>()->SetOn(Data::self->endlessMode ||
                        ChapterMgr::self->CurChapterType() != ChapterTargetType::FlyDistance);
    // All nodes go off first, because the last show may have left another target's node on.
    for (const Ref<Object>& node : {killBossTF, saveCageTF, killAnimalAllTF, killAnimalWaveTF,
                                    limitTimeTF, reachEndTF, endLessWaveTF})
        SetActive(node, false);
    if (Data::self->endlessMode) {
        endLessWaveTF->Show();
        endLessWaveNum->setNumber(1);
    } else {
        ShowChapterTarget();
    }
}

void TopTaskShow::ShowChapterTarget() {
    const ChapterMgr::ChapterContrl* const chapter = ChapterMgr::self->Chapter();
    // Without a chapter all the nodes stay hidden.
    if (!chapter) return;
    switch (chapter->chapterType) {
        case ChapterTargetType::Resuce_Animal:
            killAnimalAllTF->Show();
            killAnimalNum->setNumber(0);
            killAnimalNumTarget->setNumber(chapter->resuceAnimalNum);
            break;
        case ChapterTargetType::Resuce_Animal_Mode:
            killAnimalWaveTF->Show();
            // This number counts down, so it begins with the full amount of waves.
            killWaveNum->setNumber(chapter->resuceAnimalModeNums);
            break;
        case ChapterTargetType::Limit_Time:
            limitTimeTF->Show();
            limitTimeNum->setNumber(ChapterMgr::self->CurLimitTm);
            break;
        case ChapterTargetType::Resuce_Boss:
            killBossTF->Show();
            // For a boss that Constant doesn't know, the picture stays as it was.
            if (const auto* const boss = Constant::self->GetBoss(chapter->bossEnum))
                killBossTF->Get<Image>()->picture = boss->bossTargetImg;
            break;
        case ChapterTargetType::Reach_End:
            reachEndTF->Show();
            break;
        case ChapterTargetType::SmashCage:
            saveCageTF->Show();
            saveCageNum->setNumber(0);
            saveCageNumTarget->setNumber(chapter->smashCageNum);
            break;
        case ChapterTargetType::FlyDistance:
            break;
    }
}

void TopTaskShow::Change(const Ref<SpriteNumber>& number, int value) {
    // OnFrame calls this every frame. Without this check the tween would restart each time and the
    // number would stay at double size.
    if (number->nums == value) return;
    number->setNumber(value);
    Tween::StopAll(number->object);
    number->object.SetLocalScale(Vector3::one * 2.f);
    Tween::ScaleTo(number->object, 1, 0.4f).RealTime();  // a lesson may point at it
}

void TopTaskShow::OnFrame() {
    const ChapterMgr& level = *ChapterMgr::self;
    if (Data::self->endlessMode) {
        // Before the first wave there may be no manager, or it stands at 0; both show as 1, as
        // ShowTarget does.
        const int wave = EndLessModeMgr::IsThere() ? EndLessModeMgr::Instance()->waveNum : 0;
        endLessWaveNum->setNumber(std::max(wave, 1));
        return;
    }
    const ChapterMgr::ChapterContrl* const chapter = level.Chapter();
    if (!chapter) return;
    switch (chapter->chapterType) {
        // The count stops at the target: 12 rescued of 10 shows 10. After the win nothing is
        // written here, so the value from SetTarget stays.
        case ChapterTargetType::Resuce_Animal:
            // Once the level is won, it shows the whole target.
            if (!Data::self->isGameWin)
                Change(killAnimalNum, std::min(level.CurResucedEnemyNum, chapter->resuceAnimalNum));
            break;
        case ChapterTargetType::Resuce_Animal_Mode:
            // At wave 0 the full amount from ShowTarget stays. With 5 waves, wave 1 shows 5 and
            // wave 5 shows 1; later waves don't go below 1.
            if (const int wave = level.CurResucedEnemyWaveNum)
                Change(killWaveNum, std::max(chapter->resuceAnimalModeNums - wave + 1, 1));
            if (Data::self->isGameWin) {
                killAnimalWaveTF->Hide();
                // ShowTarget turns the image on again at the next show.
                Get<Image>()->SetOn(false);  // nothing is left to stand on it
            }
            break;
        case ChapterTargetType::Limit_Time:
            // The time left can run below zero; the display stops at 0.
            limitTimeNum->setNumber(std::max(level.CurLimitTm, 0.f));
            break;
        case ChapterTargetType::SmashCage:
            Change(saveCageNum, level.CurSmashCageNum);
            break;
        default:
            break;
    }
}

void TopTaskShow::SetTarget() {
    // Written directly and not through Change, so the number doesn't pop.
    const ChapterMgr::ChapterContrl* const chapter = ChapterMgr::self->Chapter();
    if (chapter && chapter->chapterType == ChapterTargetType::Resuce_Animal)
        killAnimalNum->setNumber(chapter->resuceAnimalNum);
}
