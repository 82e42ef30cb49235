#include "garage/Rob_Car_UIVehicle.h"

#include "engine/animation/Animator.h"

BIND(Rob_Car_UIVehicle, UiVehicle) {
    FIELDS(robDriverPosTF, carObjs, robotObjs);
}

void Rob_Car_UIVehicle::SubOnEnable() {
    ShowForm(false);
}

void Rob_Car_UIVehicle::SetRobotShow() {
    ShowForm(true);
}

void Rob_Car_UIVehicle::ShowForm(bool isRobot) {
    myAnimator->SetBool("IsRobot", isRobot);
    for (const Ref<Object>& part : carObjs) SetActive(part, !isRobot);
    for (const Ref<Object>& part : robotObjs) SetActive(part, isRobot);
}
