/*
 * Keeps the stamina count in UDataSupport and derives refills from a stored start time. OnFrame
 * looks at the clock every updateCD seconds and pays all points that have come due, which covers
 * time spent away as well. The clock runs only below MAX_NUM; spending and adding start or stop
 * it. Each such change is saved along with the count.
 */
#include "shop/EnargyMgr.h"

#include "core/ItemEnum.h"
#include "core/Texts.h"
#include "core/UDataSupport.h"
#include "engine/Clock.h"
#include "engine/Numbers.h"
#include "engine/Settings.h"
#include "platform/USDKUtils.h"

BIND(EnargyMgr, Component) {
    FIELDS(MAX_NUM, REVECT_TIME, updateCD, subTime);
    CALL(AddEnargy);
    CALL(updateEnargy);
    CALL(getSubTime);
}

Ref<EnargyMgr> EnargyMgr::self;

namespace {
constexpr int item_PhysicalID = static_cast<int>(ItemEnum::Physical);
}  // namespace

int EnargyMgr::Count() const {
    return UDataSupport::Instance->GetItemCount(item_PhysicalID);
}

void EnargyMgr::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
    if (Settings::GetInt("beFirst") != 0) return;
    // On the very first start the count is brought up to the maximum, whatever it was; the flag
    // prevents a second time.
    UDataSupport::Instance->AddItemCount(item_PhysicalID, MAX_NUM - Count());
    Settings::SetInt("beFirst", 1);
    Settings::Save();
}

void EnargyMgr::OnFrame() {
    if (Clock::time < updateTm) return;
    updateTm = Clock::time + updateCD;
    updateEnargyTime();
}

void EnargyMgr::StartClock() {
    // A running clock keeps its start, or each spending would throw away the time already waited.
    if (beEnaryTime) return;
    beEnaryTime = true;
    startEnargyTime = Clock::UtcSeconds();
}

void EnargyMgr::StopClock() {
    beEnaryTime = false;
    subTime = 0;
}

bool EnargyMgr::updateEnargy(int num) {
    const Settings::Group together;
    if (!UDataSupport::Instance->UseItemCount(item_PhysicalID, num)) return false;
    // Count() + num is what there was before spending. With a maximum of 30, going from 30 to 25
    // starts the clock afresh, while going from 20 to 15 leaves it running.
    if (Count() + num >= MAX_NUM) StopClock();  // a reward may have filled it up meanwhile
    if (Count() < MAX_NUM) StartClock();
    saveEnargyData();
    USDKUtils::ULogSender::sendConsumeLogWithoutUseUPay(
        num, item_PhysicalID,
        ULogData::Get(static_cast<int>(UPayReason::购买物品), item_PhysicalID, 1,
                      USDKUtils::UCommon::TopChargePageId()));
    return true;
}

void EnargyMgr::AddEnargy(int num) {
    const Settings::Group together;
    UDataSupport::Instance->AddItemCount(item_PhysicalID, num);
    if (Count() >= MAX_NUM)
        StopClock();
    else
        StartClock();
    saveEnargyData();
}

void EnargyMgr::updateEnargyTime() {
    // Also keeps a REVECT_TIME of 0 from the division below.
    if (Count() >= MAX_NUM || REVECT_TIME < 1) return;
    if (!beEnaryTime) {
        StartClock();
        saveEnargyData();
    }
    const int64_t now = Clock::UtcSeconds();
    // A clock that was set back gives nothing and takes nothing.
    if (startEnargyTime > now) {
        startEnargyTime = now;
        saveEnargyData();
    }
    // With REVECT_TIME 300 and 700 seconds passed, 2 points are due, the start moves on by 600,
    // and subTime becomes 900 - 700 = 200, shown as "03:20".
    const int64_t passed = now - startEnargyTime, points = passed / REVECT_TIME;
    if (points > 0) {
        const Settings::Group together;  // or a crash between them would pay the same minutes again
        const int missing = MAX_NUM - Count();
        UDataSupport::Instance->AddItemCount(item_PhysicalID,
                                             static_cast<int>(std::min<int64_t>(points, missing)));
        // Moves by whole intervals only, so the remainder counts towards the next point.
        startEnargyTime += points * REVECT_TIME;
        if (points >= missing) StopClock();
        saveEnargyData();
        // Now it is full, and StopClock has set subTime to 0, which must stay.
        if (!beEnaryTime) return;
    }
    subTime = static_cast<int>(REVECT_TIME * (points + 1) - passed);
}

std::string EnargyMgr::getSubTime() const {
    return TwoDigits(subTime / 60) + ":" + TwoDigits(subTime % 60);
}

void EnargyMgr::getEnargyData() {
    // Without a readable start time, waiting begins now.
    if (!ParseNumber(Settings::GetText("startEnargyTime"), startEnargyTime))
        startEnargyTime = Clock::UtcSeconds();
    beEnaryTime = Settings::GetText("beEnaryTime") == "1";
}

void EnargyMgr::saveEnargyData() {
    Settings::SetText("startEnargyTime", std::to_string(startEnargyTime));
    Settings::SetText("beEnaryTime", beEnaryTime ? "1" : "0");
    Settings::Save();
}
