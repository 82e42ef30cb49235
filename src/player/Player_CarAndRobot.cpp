#include "player/Player_CarAndRobot.h"

#include "player/Vehicle.h"

BIND(Player_CarAndRobot, Component) {
    FIELDS(playerCar, playerRobot);
}
