/*
 * Tests the figures that the garage screens show: drivers, vehicles and pets, the view that puts
 * one role on show, and the animator states they pass through. The fixture's world steps time
 * through Frames and Seconds; a test changes a figure, lets time run and then reads active flags,
 * parents or state names. Make hands out a model that is still hidden, Show activates it and runs
 * two frames, and OpenView copies the role view onto the UI canvas. Figures and views find their
 * data through Data::self, so a change a test makes to a table entry has to come before the model
 * is made.
 */
#include <gtest/gtest.h>

#include "combat/AnimatorEvent.h"
#include "core/TimeScale.h"
#include "engine/animation/Animator.h"
#include "garage/PanelCarport.h"
#include "garage/Rob_Car_UIVehicle.h"
#include "garage/RoleUIShow.h"
#include "garage/UiDriver.h"
#include "garage/UiRabbit.h"
#include "garage/UiRole.h"
#include "ui/ScreenWorld.h"

class FiguresTest : public testing::Test {
  protected:
    // Model occurs only in the return type, so each caller has to name it. The result is null when
    // CreatModel gives nothing for the index.
    template <class Model>
    Ref<Model> Make(RoleType roleType, int index) {
        const Ref<Object> model = data.CreatModel(index, {}, roleType, true);
        return model ? model->Get<Model>() : nullptr;
    }
    template <class Model>
    Ref<Model> Show(RoleType roleType, int index) {
        // The result is used without a null check, so the index must be one that has a model.
        const Ref<Model> model = Make<Model>(roleType, index);
        model->object.Show();
        world.Frames(2);
        return model;
    }
    Ref<RoleUIShow> OpenView() {
        return Object::Copy(Resources::Template("UI/Parts/RoleShow"), UiMgr::self->uiCanvas)
            ->Get<RoleUIShow>();
    }

    // Members are built in the order of declaration, so world is up before Data::self is read.
    ScreenWorld world;
    Data& data = *Data::self;
};

TEST_F(FiguresTest, EveryRoleHasAHiddenModelThatKnowsWhoItIs) {
    const RoleName drivers[] = {RoleName::犀犀王, RoleName::阿木木, RoleName::朵可,
                                RoleName::钢豆,   RoleName::蓓蓓,   RoleName::黄金棉铃仔};
    for (int i = 0; i < 6; ++i) {
        const Ref<UiDriver> driver = Make<UiDriver>(RoleType::T_Sheep, i);
        // ASSERT ends the test here on a null model, before the next lines dereference it.
        ASSERT_TRUE(driver) << i;
        EXPECT_FALSE(driver->object.IsActive());
        EXPECT_EQ(driver->roleName, drivers[i]);
    }
    // Listed by table index, with the enum number as value. Index 6 holds 8 and index 7 holds 7,
    // so a name cannot be worked out as index plus one.
    const int vehicles[] = {1, 2, 3, 4, 5, 6, 8, 7, 9};  // the runner comes before the great lizard
    for (int i = 0; i < Data::MaxCar; ++i) {
        const Ref<UiVehicle> vehicle = Make<UiVehicle>(RoleType::T_Car, i);
        ASSERT_TRUE(vehicle && vehicle->driverPosTF) << i;
        EXPECT_FALSE(vehicle->object.IsActive());
        EXPECT_EQ(static_cast<int>(vehicle->_name), vehicles[i]);
    }
    for (int i = 0; i < Data::MaxRabbit; ++i) EXPECT_TRUE(Make<UiRabbit>(RoleType::T_Pet, i)) << i;
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(FiguresTest, ANewVehicleNeedsNoModelOfItsOwn) {
    data.CarPropertys[1]._uiModel = "";
    const Ref<UiVehicle> vehicle = Show<UiVehicle>(RoleType::T_Car, 1);
    ASSERT_TRUE(vehicle && vehicle->driverPosTF);
    EXPECT_TRUE(vehicle->driverPosTF->IsActive());
}

TEST_F(FiguresTest, ADriverHopsOnAndStillSitsWhenHeIsShownAgain) {
    const Ref<UiDriver> driver = Show<UiDriver>(RoleType::T_Sheep, 0);
    // Reads the animator afresh on each call, so one lambda serves before and after every step.
    const auto state = [&] { return driver->myAnimator->State(); };
    driver->SetUpToCar(true, true);
    world.Frames(2);
    EXPECT_TRUE(state().IsName("Board"));
    world.Seconds(1);
    EXPECT_TRUE(state().IsName("IdleOnCar"));
    // An interaction while seated has to lead back to the seated idle, not to the standing one.
    driver->SetState(UiDriver::Interact, true);
    world.Seconds(2);
    EXPECT_TRUE(state().IsName("IdleOnCar"));
    // The seat has to survive deactivation: after two frames he is expected in IdleOnCar, without
    // another call to SetUpToCar.
    driver->object.Hide();
    driver->object.Show();
    world.Frames(2);
    EXPECT_TRUE(state().IsName("IdleOnCar"));
    driver->SetUpToCar(false, true);
    world.Seconds(1);
    EXPECT_TRUE(state().IsName("UI_Idle"));
}

TEST_F(FiguresTest, AGiftEndsInItsPose) {
    const Ref<UiDriver> driver = Show<UiDriver>(RoleType::T_Sheep, 2);
    driver->SetGiftShow();
    world.Seconds(2);
    EXPECT_TRUE(driver->myAnimator->State().IsName("GiftPose"));
    // The second show starts straight from the pose of the first, with no reset between them.
    driver->SetLiBaoShow();
    world.Seconds(2);
    EXPECT_TRUE(driver->myAnimator->State().IsName("LiBao_Idle"));
}

TEST_F(FiguresTest, AViewShowsOneRoleAndNobodyForAWrongIndex) {
    const Ref<RoleUIShow> view = OpenView();
    // Each active figure adds one, whichever list it is in, so the total also reveals a figure
    // left over from an earlier call.
    const auto shown = [&] {
        int count = 0;
        for (const Ref<UiDriver>& driver : view->sheepLists) count += driver->object.IsActive();
        for (const Ref<UiVehicle>& car : view->carLists) count += car->object.IsActive();
        for (const Ref<Object>& pet : view->rabbitLists) count += pet->IsActive();
        return count;
    };
    EXPECT_EQ(shown(), 0);
    view->ShowRole(RoleType::T_Sheep, 1, 0);
    EXPECT_EQ(shown(), 1);
    // For a vehicle the third argument picks the rider: vehicle 2 and driver 1 make two figures,
    // and the driver is moved under that vehicle's seat.
    view->ShowRole(RoleType::T_Car, 2, 1);
    EXPECT_EQ(shown(), 2);  // with the driver
    EXPECT_EQ(view->sheepLists[1]->object.Parent(), view->carLists[2]->driverPosTF);
    // Both the vehicle and its rider have to go, which brings the count from 2 to 1.
    view->ShowRole(RoleType::T_Pet, 4, -1);
    EXPECT_EQ(shown(), 1);
    // One index below the range and one above it. The pet is still on show at the first pass, so a
    // wrong index must clear the view and not merely add nothing.
    for (const int wrong : {-1, 99}) {
        view->ShowRole(RoleType::T_Sheep, wrong, wrong);
        view->ShowRole(RoleType::T_Car, wrong, wrong);
        EXPECT_EQ(shown(), 0);
    }
    // A wrong rider does not spoil a valid vehicle: it shows alone.
    view->ShowRole(RoleType::T_Car, 0, 99);
    EXPECT_EQ(shown(), 1);
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(FiguresTest, TheCarTurnsIntoARobotOverAPausedLevel) {
    const Ref<RoleUIShow> view = OpenView();
    // The pause covers the whole three seconds below, so the change of form must run on time that
    // the pause does not stop.
    TimeScale::SetPause(true);
    view->ShowRole(RoleType::T_Car, carThatTurnsIntoRobot, 0);
    const auto robot = view->carLists[carThatTurnsIntoRobot]->Get<Rob_Car_UIVehicle>();
    EXPECT_TRUE(robot->carObjs[0]->IsActive());
    // The driver's two places are switched by scale, 0 for the form not in use and 1 for the
    // other, so their active flags say nothing about the form.
    EXPECT_EQ(robot->robDriverParent->LocalScale().x, 0);
    world.Seconds(3);
    // Showing the same vehicle again must keep the robot form. No frame runs before the checks, so
    // they see what this call leaves behind.
    view->ShowRole(RoleType::T_Car, carThatTurnsIntoRobot, 0);  // it was raised
    TimeScale::SetPause(false);
    EXPECT_FALSE(robot->carObjs[0]->IsActive());
    EXPECT_TRUE(robot->robotObjs[0]->IsActive());
    EXPECT_EQ(robot->carDriverParent->LocalScale().x, 0);
    EXPECT_EQ(robot->robDriverParent->LocalScale().x, 1);
    EXPECT_TRUE(robot->myAnimator->State().IsName("rob_Move"));
    // The special idle changes the form back, this time with the pause lifted.
    view->ShowUISpecialIdle(RoleType::T_Car, carThatTurnsIntoRobot);
    world.Seconds(3);
    EXPECT_TRUE(robot->myAnimator->State().IsName("car_Move"));
    EXPECT_EQ(robot->carDriverParent->LocalScale().x, 1);
}

TEST_F(FiguresTest, AVehicleMayFlashSoonAfterItIsShown) {
    // Make and not Show, because the effect and its delay have to be set before the vehicle is
    // first activated.
    const Ref<UiVehicle> beast = Make<UiVehicle>(RoleType::T_Car, 7);
    const Ref<Object> flash = Object::Make("Flash");
    flash->Hide();
    AnimaPointEffect point;
    point.effectObj = flash;
    beast->_specialIdleAnimaEffect->pointEffects = {point};
    beast->timeDelay = 0.5f;
    beast->object.Show();
    // The delay of 0.5 counts from Show: nothing at 0.4 seconds, the flash at 0.6.
    world.Seconds(0.4f);
    EXPECT_FALSE(flash->IsActive());
    world.Seconds(0.2f);
    EXPECT_TRUE(flash->IsActive());
}

TEST_F(FiguresTest, NobodyStaysBehindInTheRobot) {
    const Ref<RoleUIShow> view = OpenView();
    const Ref<UiVehicle> robot = view->carLists[carThatTurnsIntoRobot];
    const Object& seat = *robot->Get<Rob_Car_UIVehicle>()->robDriverPosTF;
    view->ShowRole(RoleType::T_Car, carThatTurnsIntoRobot, 1);
    // The driver is under the robot's seat at once, before any time has run. His own flag is read,
    // so the state of the parents does not matter.
    EXPECT_TRUE(seat.Children()[0]->IsActiveSelf());
    view->ShowRole(RoleType::T_Car, carThatTurnsIntoRobot, -1);
    // He stays a child of the seat and is only switched off, which is why the first child can
    // still be read.
    EXPECT_FALSE(seat.Children()[0]->IsActiveSelf());
}

TEST_F(FiguresTest, AnOfferLeavesTheGaragesDriverAlone) {
    const Ref<PanelCarport> garage =
        Object::Copy(Resources::Template("Garage/Garage"))->Get<PanelCarport>();
    garage->ShowDriver(true, false);
    garage->yuanPanAnimator->object.Show();
    const Ref<UiDriver> driver = garage->driverList[0];
    const Ref<UiVehicle> beast = garage->vehicleList[7];
    // Kept for comparison: vehicle 7 gives the driver another graph while it is shown, and hiding
    // it has to bring back this very one.
    const Ref<AnimatorGraph> common = driver->myAnimator->graph;
    beast->object.Show();
    const Ref<AnimatorGraph> rider = driver->myAnimator->graph;
    EXPECT_NE(rider, common);
    const Ref<RoleUIShow> view = OpenView();
    // The view has figures of its own. Showing and hiding a vehicle without a rider there must not
    // reset the graph of the garage's driver.
    view->ShowRole(RoleType::T_Car, 0, -1);
    view->Hide();
    EXPECT_EQ(driver->myAnimator->graph, rider);
    beast->object.Hide();
    EXPECT_EQ(driver->myAnimator->graph, common);
}

TEST_F(FiguresTest, TheToyCarRemembersThatItIsARobot) {
    const auto make = [&] { return Object::Copy(data.UiRole_Tank[4])->Get<UiRole>(); };
    const Ref<UiRole> cat = make();
    const Ref<Object> car = cat->CarAndRobotInfo.CarObjs[0];
    EXPECT_TRUE(car->IsActive());
    cat->SetShowSpecialAni();
    // This call must not cancel or reverse the change begun by the first; three seconds later the
    // robot parts are the active ones.
    cat->SetShowSpecialAni();  // too early
    world.Seconds(3);
    EXPECT_FALSE(car->IsActive());
    EXPECT_TRUE(cat->CarAndRobotInfo.RobotObjs[0]->IsActive());
    // A fresh copy starts without its car parts, so the form has to be remembered outside the copy
    // that changed.
    EXPECT_FALSE(make()->CarAndRobotInfo.CarObjs[0]->IsActive());
    EXPECT_TRUE(world.errors.empty());
}
