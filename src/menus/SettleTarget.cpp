/*
 * Writes the three rows of a result and counts the stars. For a level the first row is its goal
 * and the other two are time limits from SecondsFor; for an endless run they are distance,
 * stations and loot. showSettleTarget resets all rows first, then has one of the two fill in the
 * texts, and at last reveals the rows that have any.
 */
#include "menus/SettleTarget.h"

#include "core/Data.h"
#include "engine/screens/Text.h"
#include "menus/LevelTarget.h"
#include "ui/Items.h"
#include "world/EndLessModeMgr.h"

BIND(SettleTarget, Component) {
    FIELDS(targetList, targetGet, targetOpen, targetTexts);
}

void SettleTarget::OnCreate() {
    // The colours come from the first two rows as they were laid out, so they must be read before
    // showSettleTarget recolours the rows.
    noColor = targetTexts[0]->colour;
    getColor = targetTexts[1]->colour;
    noColor.a = getColor.a = 1;
}

void SettleTarget::showSettleTarget(bool success, bool endLess) {
    for (int row = 0; row < targetList.Count(); ++row) {
        targetList[row]->Hide();
        targetGet[row]->Hide();
        targetOpen[row]->SetActive(!endLess);
        targetTexts[row]->colour = endLess ? getColor : noColor;
    }
    if (endLess)
        ShowEndLess();
    else
        ShowNomalLevel(success);
    Run(showAni());
}

int SettleTarget::SecondsFor(int star) const {
    // No time of zero or more is within -1, so a missing row never earns a star.
    if (star >= chapterContrl->levelStarsCondition.Count()) return -1;
    constexpr int ofTimeCard = 30;
    // With the card a limit of 60 seconds becomes 90.
    return chapterContrl->levelStarsCondition[star].conditionNum +
           (Data::self->beUsePropTimeAdd ? ofTimeCard : 0);
}

int SettleTarget::getSettleTarget(bool success) {
    chapterContrl = ChapterMgr::self->Chapter();
    if (!success || !chapterContrl) return 0;
    // The win itself is worth one star, and each limit that was kept adds another: 75 seconds
    // against limits of 90 and 60 give two.
    int stars = 1;
    for (const int star : {1, 2})
        if (Data::self->passGameUseTime <= static_cast<float>(SecondsFor(star))) ++stars;
    return stars;
}

void SettleTarget::ShowNomalLevel(bool success) {
    chapterContrl = ChapterMgr::self->Chapter();
    // SecondsFor reads chapterContrl without a check, so it is set and tested before the rows are
    // written.
    if (!chapterContrl) return;
    targetTexts[0]->text = "1." + LevelTarget::TextOf(*chapterContrl);
    targetTexts[0]->colour = getColor;
    targetGet[0]->SetActive(success);
    for (const int star : {1, 2}) {
        const int seconds = SecondsFor(star);
        targetTexts[star]->text =
            std::to_string(star + 1) + ".在" + std::to_string(seconds) + "秒内过关";
        const bool isMet = success && Data::self->passGameUseTime < static_cast<float>(seconds);
        targetGet[star]->SetActive(isMet);
        if (isMet) targetTexts[star]->colour = getColor;
    }
}

// What the run was and brought, and nothing that it missed.
void SettleTarget::ShowEndLess() {
    const EndLessModeMgr& run = *EndLessModeMgr::Instance();
    // The current wave counts only once the mission is over: in wave 4 three stations are passed,
    // afterwards four. At zero the row stays empty.
    const int stations = run.waveNum - (run.isMissionOver ? 0 : 1);
    const std::string loot = EndLessLoot();
    targetTexts[0]->text = "1.前进" + std::to_string(static_cast<int>(run.moveDistance())) + "米";
    targetTexts[1]->text = stations > 0 ? "2.通过第" + std::to_string(stations) + "站" : "";
    targetTexts[2]->text = loot.empty() ? "" : "3.带回" + loot;
}

std::string SettleTarget::EndLessLoot() {
    constexpr std::array names{"金币", "碎片", "钻石"};
    std::string loot;
    // Kinds with nothing to show are left out, and the separator comes only between two that are
    // named.
    for (size_t slot = 0; slot < names.size(); ++slot)
        if (const int count = Data::self->endLessRewardItemData[slot]; count > 0)
            loot += (loot.empty() ? "" : "、") + Items::Number(count) + names[slot];
    return loot;
}

Sequence SettleTarget::showAni() {
    for (int row = 0; row < targetList.Count(); ++row) {
        // An empty row is passed over without its pause, so the next one follows directly.
        if (targetTexts[row]->text.empty()) continue;
        targetList[row]->Show();
        co_await RealSeconds(0.1);
    }
}
