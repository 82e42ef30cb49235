/*
 * Drives the garage panel through page turns, boarding, leaving, close-ups and visits to the pets,
 * and checks that it comes to rest with its locks open. The fixture keeps its own record of the
 * screen in isAtVehicle and isUpClose, which the moves between screens update and ExpectRest uses
 * to decide what must hold. Paging and moving between stand and vehicle do nothing while the
 * garage's lock for that move is shut, just as a screen would ignore the press. After a move a
 * test has to let the world run for some seconds before it calls ExpectRest.
 */
#include "garage/PanelCarport.h"

#include <random>

#include "engine/animation/Animator.h"
#include "garage/UiDriver.h"
#include "garage/UiVehicle.h"
#include "ui/ScreenWorld.h"

// Plays the garage as its four screens do: they ask its locks before each move.
class PanelCarportTest : public testing::Test {
  protected:
    // The second argument makes the driver drop in from above. Two seconds let him land, so each
    // test begins at rest.
    PanelCarportTest() {
        garage.ShowDriver(true, true);
        world.Seconds(2);
    }

    // Looked up on each call, because paging changes who the current driver and vehicle are.
    Object& Driver() { return garage.CurDriver()->object; }
    Object& Seat() { return *garage.CurVehicle()->driverPosTF; }

    void PageDriver(int to) {
        if (garage.beChangeAni) return;
        // The new index is stored before the garage hears of it, and the old one is passed along.
        // Going from 1 to 3 calls SetChangeDriver(true, 1); choosing the same driver again calls
        // nothing.
        const int last = std::exchange(data.curPlayerI, to);
        if (last != to) garage.SetChangeDriver(to > last, last);
    }
    void PageVehicle(int to) {
        if (garage.beChangeVehicleAni) return;
        // SetChangeVehicle takes no index, so the choice must already be in the data.
        data.curCarI = to;
        garage.SetChangeVehicle();
    }
    void GoToVehicle() {
        // A refused press also leaves isAtVehicle alone; otherwise the record would part from what
        // the garage shows.
        if (!garage.isCanClickDriverStartBtn) return;
        garage.CurVehicle()->object.Hide();
        garage.SetShowDriverToVehicle();
        isAtVehicle = true;
    }
    void GoToDriver() {
        if (!garage.isCanClickVehicleBackBtn) return;
        garage.SetShowVehicleToDriver();
        isAtVehicle = false;
    }
    void GoUpClose(bool isThere) {
        // The first argument is true for the driver's screen and false for the vehicle's. No lock
        // is asked here.
        garage.SetShowUpdate(!isAtVehicle, isThere);
        isUpClose = isThere;
    }

    // Somebody stands or sits where he belongs, and everything can be pressed.
    void ExpectRest(const std::string& after) {
        EXPECT_TRUE(Driver().IsActive()) << after;
        const Ref<Object> place = isAtVehicle ? Seat() : *garage.driverPosTF;
        EXPECT_EQ(garage.CurVehicle()->object.IsActive(), isAtVehicle) << after;
        // This vehicle seats its driver in places of its own, so his parent is not compared with
        // driverPosTF. He must still be at the centre of whatever holds him.
        const bool isInRobot = isAtVehicle && garage.CurVehicle()->_name == VehicleName::变形车;
        EXPECT_TRUE(isInRobot || Driver().Parent() == place) << after;
        EXPECT_LT(Driver().LocalPosition().Length(), 0.01f) << after;
        EXPECT_EQ(garage.CurDriver()->beOnCar, isAtVehicle) << after;
        EXPECT_FALSE(isAtVehicle ? garage.beChangeVehicleAni : garage.beChangeAni) << after;
        EXPECT_FALSE(garage.isShowingSpeciualAnim) << after;
        // Up close the start and back buttons are not judged; the checks above still apply.
        if (isUpClose) return;
        EXPECT_TRUE(isAtVehicle ? garage.isCanClickVehicleStartBtn
                                : garage.isCanClickDriverStartBtn)
            << after;
        EXPECT_TRUE(isAtVehicle ? garage.isCanClickVehicleBackBtn : garage.isCanClickDriverBackBtn)
            << after;
    }

    ScreenWorld world;
    Data& data = *Data::self;
    PanelCarport& garage = *Object::Copy(Resources::Template("Garage/Garage"))->Get<PanelCarport>();
    bool isAtVehicle = false, isUpClose = false;
};

TEST_F(PanelCarportTest, EveryDriverGetsOntoEveryVehicleAndBack) {
    for (int vehicle = 0; vehicle < Data::MaxCar; ++vehicle) {
        const std::string pair = "vehicle " + std::to_string(vehicle);
        // Vehicle 0 gets driver 1, vehicle 1 driver 2 and so on, wrapping at MaxPlayer, so a swap
        // comes before each boarding.
        PageDriver((vehicle + 1) % Data::MaxPlayer);
        world.Seconds(2);
        ExpectRest(pair + ", another driver");
        data.curCarI = vehicle;
        GoToVehicle();
        world.Seconds(3.5f);
        ExpectRest(pair + ", driven");
        GoToDriver();
        world.Seconds(3.5f);
        ExpectRest(pair + ", left");
    }
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(PanelCarportTest, WhoWasChosenElsewhereComesFromHisSeatOntoTheStand) {
    GoToVehicle();
    world.Seconds(3.5f);
    // Set without SetChangeDriver and while another view is open, so ShowDriver alone has to sort
    // out who stands where.
    data.curPlayerI = 2;  // bought on a level's screen
    garage.ShowDriver(true, false);
    // ShowDriver brought the garage back instead of GoToDriver, so the record is set by hand.
    isAtVehicle = false;
    world.Seconds(2);
    PageDriver(0);
    world.Seconds(2);
    ExpectRest("the swap");
}

TEST_F(PanelCarportTest, WhoStillDropsLandsBeforeHeRides) {
    PageDriver(3);
    world.Seconds(2);
    // Starts a second drop after the driver has settled; three frames later he is still more than
    // 10 up.
    garage.ShowDriver(true, true);
    world.Frames(3);
    EXPECT_GT(Driver().LocalPosition().y, 10);
    GoToVehicle();
    // No frame has run since the press, so boarding itself must end the drop and put him at height
    // 0 at once.
    EXPECT_EQ(Driver().LocalPosition().y, 0);
}

// He had half settled since the camera came back.
TEST_F(PanelCarportTest, WhoMakesRoomOpensNoLock) {
    GoUpClose(true);
    world.Seconds(1);
    PageDriver(1);
    world.Seconds(2);
    GoUpClose(false);
    while (!garage.cameraAnimator->State().IsName("Cam_ShowDriver")) world.Frames(1);
    // The next swap has to begin while the driver is still settling, not after he has come to
    // rest.
    world.Seconds(0.3f);
    PageDriver(2);
    // Also proves that the swap went through, since PageDriver returns silently when it is locked.
    EXPECT_EQ(garage.lastDriver, garage.driverList[1]);
    // Looks at every frame, because a lock opened briefly by the outgoing driver would be missed
    // by a single check at the end.
    for (int frame = 0; frame < 25; ++frame) {
        world.Frames(1);
        EXPECT_FALSE(garage.isCanClickDriverStartBtn) << frame;
    }
    world.Seconds(1);
    ExpectRest("the swap");
}

TEST_F(PanelCarportTest, APetOnShowLightsItsDriverAndKeepsTapsAway) {
    GoToVehicle();
    world.Seconds(3.5f);
    garage.CurDriver()->idleEffect = Object::Make("Light");
    garage.isShowingRabbit = true;
    // With a pet on show the special animation must be refused; the same call succeeds below,
    // after ShowVehicle.
    garage.SetShowSpeicalAnima(false);
    EXPECT_FALSE(garage.isShowingSpeciualAnim);
    garage.SetCurDriverAnim(UiDriver::Idle, false);
    EXPECT_TRUE(garage.CurDriver()->idleEffect->IsActive());
    garage.ShowVehicle(true);  // it is gone
    EXPECT_FALSE(garage.CurDriver()->idleEffect->IsActive());
    garage.SetShowSpeicalAnima(false);
    EXPECT_TRUE(garage.isShowingSpeciualAnim);
}

// Whatever is pressed whenever: no empty stand, no vehicle without its driver, no lock for good.
TEST_F(PanelCarportTest, RandomPressesNeverLeaveItLocked) {
    // The fixed seed and a plain remainder give the same presses on each run; the standard's
    // distributions may differ between libraries.
    std::mt19937 chance(7);
    const auto roll = [&](int sides) { return static_cast<int>(chance() % sides); };
    std::string did;
    for (int round = 0; round < 1000 && !HasFailure(); ++round) {
        const int what = roll(9);
        // Written before the press acts, so it tells where the press was made: "5d " is a 5 at the
        // driver, "3v+ " a 3 at the vehicle up close.
        did += std::to_string(what) + (isAtVehicle ? "v" : "d") + (isUpClose ? "+ " : " ");
        if (what < 2) isAtVehicle ? PageVehicle(roll(9)) : PageDriver(roll(5));
        if (what == 2 || what == 3) GoUpClose(!isUpClose);
        if (what == 4 && !garage.beChangeVehicleAni) garage.SetShowSpeicalAnima(!isAtVehicle);
        if (what == 7 && isAtVehicle && !isUpClose) garage.SetShowSpeicalAnima(false);  // bought
        if (what == 8 && !isUpClose) {  // to the pets and back
            // Time goes on while the panel is hidden, so running animations are cut off and the
            // Show calls have to restore a usable state.
            garage.object.Hide();
            world.Frames(1 + roll(20));
            garage.object.Show();
            isAtVehicle ? garage.ShowVehicle(true) : garage.ShowDriver(true, false);
        }
        if ((what == 5 || what == 6) && !isUpClose) isAtVehicle ? GoToDriver() : GoToVehicle();
        // Between 1 and 80 frames, so many presses fall into the middle of an earlier move.
        world.Frames(1 + roll(80));
        // Rounds 0, 5, 10 and so on wait and check. The log is cleared there, so a failure names
        // at most the last five presses.
        if (round % 5) continue;
        world.Seconds(6);
        ExpectRest(did);
        did.clear();
    }
    EXPECT_TRUE(world.errors.empty());
}
