#include "ui/teach/TeachMgr.h"

#include "core/GameDataSave.h"
#include "engine/Settings.h"
#include "ui/teach/PanelTeach.h"

namespace {
constexpr int forGood = -2;

std::string Key(int step) {
    return "teachTimes" + std::to_string(step + 1);
}
}  // namespace

static const bool isKept =
    GameDataSave::Keep(TeachMgr::GetTeachItemTimes, TeachMgr::SaveTeachItemTimes);

void TeachMgr::GetTeachItemTimes() {
    for (int step = 0; step < teachTimes.Count(); ++step)
        teachTimes[step] = Settings::GetInt(Key(step));
}

void TeachMgr::SaveTeachItemTimes() {
    for (int step = 0; step < teachTimes.Count(); ++step)
        Settings::SetInt(Key(step), teachTimes[step]);
}

void TeachMgr::setTeachTimes(TeachEnum teachEnum, int times) {
    const int step = static_cast<int>(teachEnum);
    if (step >= teachTimes.Count()) return;
    teachTimes[step] = times == forGood ? forGood : teachTimes[step] + times;
    SaveTeachItemTimes();
}

bool TeachMgr::CheckTeachOver(TeachEnum teachEnum) {
    const int step = static_cast<int>(teachEnum);
    return teachEnum == TeachEnum::召唤伙伴 ||
           (step < teachTimes.Count() && teachTimes[step] == forGood);
}
