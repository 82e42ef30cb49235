/*
 * Shows the ball at the start, swaps it for the burst effect on death, then lets the enemy sink
 * until its time is up.
 */
#include "enemies/sky/DaZuiEnemy.h"

#include "engine/Clock.h"

BIND(DaZuiEnemy, SpecialEnemy) {
    FIELDS(ball, ballBomEffect);
}
BIND(DeadDaZui, ObjectState) {}
BIND(DownDaZui, ObjectState) {
    FIELDS(downSpeed, delayDeadTm);
}

void DaZuiEnemy::SubInit() {
    ball->Show();
    SetActive(ballBomEffect, false);
}

void DeadDaZui::OnBegin() {
    Own().ball->Hide();
    SetActive(Own().ballBomEffect, true);
    Own().myShowHpBar.SetDispose();
}

void DownDaZui::OnBegin() {
    deadTm = Clock::time + delayDeadTm;
}

void DownDaZui::OnStep() {
    target->object.MoveOwn({0, -downSpeed * Clock::deltaTime, 0});
    // With the defaults it has sunk about 20 by then.
    if (Clock::HasCome(deadTm)) target->object.Hide();
}
