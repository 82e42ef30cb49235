#include "testdrive/LevelDriver.h"

#include "core/Data.h"
#include "core/TimeScale.h"
#include "engine/Input.h"
#include "engine/play/RandomPlayer.h"
#include "engine/play/Script.h"
#include "menus/PanelPushBuyCar.h"
#include "player/Player.h"
#include "world/FlyShootModel.h"

namespace {
// Between two levels, before a screen that holds the game, and while the craft comes and goes by
// itself there is nothing to do. The offer at the end of the last level is the driver's own.
bool IsAsked() {
    const Ref<Data> data = Data::self;
    if (!data || !data->CurPlayer || data->isGameWin) return false;
    if (TimeScale::GetCurIsPause() && !PanelPushBuyCar::bePanelActive()) return false;
    return !data->beFlyModel || FlyShootModel::self->curFlyModelState == FlyModelState::Fly_Run;
}

// Whoever drives, or beats somebody, is not stuck.
std::string DescribeWay() {
    constexpr float stretch = 10;
    const Ref<Data> data = Data::self;
    if (!data || !data->CurPlayer) return "";
    const float place = data->CurPlayer->object.Position().z;
    return std::to_string(std::lround(place / stretch)) + "/" +
           std::to_string(data->curGroundEnemyBionts.Count() + data->curSkyEnemyBionts.Count());
}

template <const Habits& habits>
Script::Steering Begin(int seed) {
    return [driver = std::make_shared<LevelDriver>(habits, seed)] { driver->Steer(); };
}
const bool areKnown = Script::AddDriver(LevelDriver::careless.name, Begin<LevelDriver::careless>) &&
                      Script::AddDriver(LevelDriver::ordinary.name, Begin<LevelDriver::ordinary>) &&
                      Script::AddDriver(LevelDriver::careful.name, Begin<LevelDriver::careful>) &&
                      RandomPlayer::AskForWay(DescribeWay);
}  // namespace

LevelDriver::LevelDriver(const Habits& habits, int seed)
    : driver(habits, seed), pilot(habits.heeds, seed) {}

void LevelDriver::Steer() {
    if (!IsAsked()) {
        if (!isResting) Input::ReleaseAll();
        isResting = true;
        return;
    }
    isResting = false;
    if (Data::self->beFlyModel)
        pilot.Steer();
    else
        driver.Steer();
}
