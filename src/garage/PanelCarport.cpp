#include "garage/PanelCarport.h"

#include "core/Data.h"
#include "engine/animation/Animator.h"
#include "garage/UiDriver.h"
#include "garage/UiVehicle.h"
#include "world/TimedMotion.h"

BIND(PanelCarport, Component) {
    FIELDS(cameraAnimator, yuanPanAnimator, DoRotateYuan, driverList, vehicleList);
    FIELDS(beChangeAni, beChangeVehicleAni, isCanClickDriverStartBtn, isCanClickDriverBackBtn,
           isCanClickVehicleStartBtn, isCanClickVehicleBackBtn, isShowingSpeciualAnim);
}

Ref<PanelCarport> PanelCarport::self;

Ref<UiDriver> PanelCarport::CurDriver() const {
    const int chosen = Data::self->curPlayerI;
    return chosen < driverList.Count() ? driverList[chosen] : nullptr;
}

RoleName PanelCarport::GetCurDriverName() const {
    const Ref<UiDriver> driver = CurDriver();
    return driver ? driver->roleName : RoleName{};
}

void PanelCarport::SetCurDriverAnim(int state, bool needBackToIdle) {
    if (const Ref<UiDriver> driver = CurDriver()) driver->SetState(state, needBackToIdle);
}

// A beast's driver waits beside it, out of the picture, until he drops onto his stand.
void PanelCarport::SetDriverParent(const Ref<Object>& parentTF, bool isDragon) {
    const Ref<UiDriver> driver = CurDriver();
    if (!driver) return;
    driver->object.SetParent(parentTF);
    driver->object.SetLocalPosition(isDragon ? Vector3{-30, 0, 0} : Vector3::zero);
    driver->object.SetLocalScale(Vector3::one);
    driver->object.SetLocalRotation({});
}

bool PanelCarport::isPanleCarportUICar(const UiVehicle& vehicle) const {
    return std::any_of(vehicleList.begin(), vehicleList.end(),
                       [&](const Ref<UiVehicle>& each) { return each.Get() == &vehicle; });
}
