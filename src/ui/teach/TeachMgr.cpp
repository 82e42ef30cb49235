#include "ui/teach/TeachMgr.h"

#include "core/GameDataSave.h"
#include "engine/Settings.h"
#include "ui/teach/PanelTeach.h"

namespace {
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

bool TeachMgr::CheckTeachOver(TeachEnum teachEnum) {
    constexpr int forGood = -2;
    const int step = static_cast<int>(teachEnum);
    return teachEnum == TeachEnum::召唤伙伴 ||
           (step < teachTimes.Count() && teachTimes[step] == forGood);
}
