// Kill combos, and what a chapter pays.
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "engine/Clock.h"
#include "engine/Random.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/TopTaskShow.h"
#include "ui/teach/PanelTeach.h"
#include "world/ChapterMgr.h"

// Runs down the combo's time window. The frame that takes it to zero or below still leaves the
// number standing; the next call clears it. In that gap SetEnemyComboNum neither extends the old
// combo nor starts a new one.
void ChapterMgr::SetTemoComboEnemyTm() {
    if (tempEnemyComboTm > 0) {
        tempEnemyComboTm -= Clock::deltaTime;
    } else {
        CurEnemyComboNum = 0;
        tempEnemyComboTm = 0;
    }
}

void ChapterMgr::SetEnemyComboNum() {
    // Counted before the early return, so kills go on being counted when isDirectStart is set,
    // though no combo is.
    ++CurResucedEnemyNum;
    const Data& data = *Data::self;
    if (data.isDirectStart) return;
    constexpr int killsBeforeTargetBoard = 4;
    // Equality rather than >=, so the lesson opens on the fourth kill and not again on the fifth.
    if (GamePanel::self && data.selectChapterI == 0 && !data.endlessMode &&
        CurResucedEnemyNum == killsBeforeTargetBoard)
        PanelTeach::OpenPanel(TeachEnum::第一关目标牌前,
                              GamePanel::self->taskTopShow->Get<TopTaskShow>(), 0);
    // Too late for the combo that is about to end, and no beginning of a new one.
    if (tempEnemyComboTm <= 0 && CurEnemyComboNum != 0) return;
    tempEnemyComboTm = ComboEnemyConfigues.ComboEnemyIntervalTm;
    ShowCombo(++CurEnemyComboNum);
}

// Needs the row with the highest ComboNum to stand last, since that row decides whether a combo
// lies inside the table or beyond it. Inside, a combo without a row of its own shows nothing.
void ChapterMgr::ShowCombo(int combo) const {
    const List<ComboEnemyConfigue>& rows = ComboEnemyConfigues.ComboEnemyConf;
    const auto show = [](const ComboEnemyConfigue& row) {
        if (GamePanel::self) GamePanel::self->showHitAni(row.hitAniType, row.audioclip_Combo);
    };
    if (rows.IsEmpty()) return;
    const int beyond = combo - rows.back().ComboNum;
    if (beyond <= 0) {
        for (const ComboEnemyConfigue& row : rows)
            if (row.ComboNum == combo) return show(row);
        return;
    }
    // Past its end the table's last two rows take turns.
    const int step = ComboEnemyConfigues.MaxComboIntervalAdd;
    // Checked before the division below. Only whole multiples of the step show anything, and
    // taking turns needs two rows.
    if (rows.Count() < 2 || step < 1 || beyond % step != 0) return;
    // With a last row of 20 and a step of 5, combo 25 gives 5 / 5 % 2 = 1, the last row but one;
    // combo 30 gives 0, the last row; 27 has already returned.
    show(rows[rows.Count() - 1 - beyond / step % 2]);
}

// The range moves up and widens with n. With a base of 100, ranges of 10 and 20 and an add of 4, n
// = 3 gives growth 3 * 2 * 4 / 2 = 12 and bounds 142 and 202. For n = 0 the formula would start at
// the bare base, so that case has its own bounds, here 110 and 130.
int ChapterMgr::getChapterRewardCoins(int n) const {
    const int low = chapterRewardBaseCoins + minRewardCoinsRange;
    if (n == 0) return Random::game.Below(low, low + maxRewardCoinsRange);
    const int growth = n * (n - 1) * chapterCoinsAddNum / 2;
    return Random::game.Below(chapterRewardBaseCoins + n * minRewardCoinsRange + growth,
                              low + (n + 1) * maxRewardCoinsRange + growth);
}

// n counts from 0, the rows from 1. Ask before the stars of this win are stored, or a first win is
// left to chance like a repeat.
int ChapterMgr::getChapterRewardDiamond(int n) const {
    const bool isFirstWin = Data::self->chapterStars[n] == 0;
    for (const ChapterRewardDiamond& row : chapterRewardDiamond)
        if (row.chapterI == n + 1 && (isFirstWin || Random::game.Below(1, 100) < row.percent))
            return row.rewardNum;
    return 0;
}

// Takes the number as the rows hold it, from 1, unlike the n of the methods around it.
bool ChapterMgr::beShowChapterRewardDiamond(int _chapterI) const {
    return std::any_of(chapterRewardDiamond.begin(), chapterRewardDiamond.end(),
                       [&](const ChapterRewardDiamond& row) { return row.chapterI == _chapterI; });
}

ItemEnum ChapterMgr::GetRewardIndex(const List<ItemEnum>& listReward) const {
    if (listReward.IsEmpty()) return ItemEnum::NONE;
    if (listReward.Count() < 2) return listReward[0];
    // The remainder keeps the index inside the list whatever its length.
    return listReward[Random::game.Below(60, 80) % listReward.Count()];
}

// Keeps its choice in shownPieces, so asking again for the same chapter names the same piece as
// long as that is still among the kinds of use. The amount is drawn anew on each call. If no kind
// is left, the piece is NONE.
GameItemData ChapterMgr::getChapterRewardDebris(int n) {
    for (const ChapterRewardDebris& row : chapterRewardDebris) {
        if (row.chapterI != n + 1 || row.debrisType.IsEmpty()) continue;
        const List<ItemEnum> kinds = GameDataSave::OfUse(row.debrisType);
        ItemEnum& shown = shownPieces[n];
        if (!kinds.Contains(shown)) shown = GetRewardIndex(kinds);
        return {shown, Random::game.Below(row.minDebris, row.maxDebris)};
    }
    return {};
}
