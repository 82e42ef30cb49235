// Shows one role at a time on a screen, alive: any driver, vehicle or pet, by its index in the
// roster. UI/Parts/RoleShow is one with a stage below it.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"
#include "engine/List.h"

class UiDriver;
class UiVehicle;

class RoleUIShow : public Component {
  public:
    // `rolei`: the driver on the vehicle's seat, -1 for none; otherwise the chosen driver.
    void ShowRole(RoleType roleType, int roleI, int rolei);
    void ShowUISpecialIdle(RoleType roleType, int index);  // it shows off, as after a tap
    void Hide();

    void OnCreate() override;

    bool canShowAll = false;
    RoleType roleType{};  // the only one that it can show otherwise
    // Where they stand, by index; who has none uses the first.
    List<Ref<Object>> sheepPos, carPos, rabbitPos;
    List<Vector3> sheepOnCarAngle;  // how the seats of the first vehicles are turned
    List<Ref<UiDriver>> sheepLists;
    List<Ref<UiVehicle>> carLists;
    List<Ref<Object>> rabbitLists;

  private:
    void ShowVehicle(int roleI, int driverI);
    void ShowDriver(int roleI, int chosenI);
    void ShowPet(int roleI);
    void SeatInRobot(UiVehicle& robotCar, int driverI);

    List<Ref<Object>> robotRoleList;  // a second copy of each driver, for the robot's seat
    // The last vehicle to be shown, and with whom.
    struct {
        Ref<Object> vehicle;
        uint32_t spawnNumber = 0;
        int driverI = -1;
    } last;
};
