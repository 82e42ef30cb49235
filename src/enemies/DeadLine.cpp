/*
 * Moves a body along the curve with a tween that is kept in the body's own moveTween. Both kinds
 * of passenger share Carry, and hand it one function that turns the body and one that ends its
 * part in the fight. The line shows itself for the flight and hides at the end, or earlier when
 * its passenger is gone.
 */
#include "enemies/DeadLine.h"

#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/TimeScale.h"
#include "engine/physics/Body.h"
#include "player/RabbitBase.h"

BIND(DeadLinePath, BezierPathBase) {}
BIND(DeadLine, Component) {
    FIELD(deadLinePath);
}

void DeadLine::OnCreate() {
    if (!deadLinePath) deadLinePath = Get<DeadLinePath>();
}

// Whoever is taken out of play on the way never arrives.
void DeadLine::OnFrame() {
    if (!passenger || !passenger->IsActive()) object.Hide();
}

void DeadLine::SetDeadMove(Enemy& enemy) {
    const Ref<Enemy> carried = enemy;
    // Gravity and leftover speed would pull against the tween, so both go before it starts; arrive
    // turns gravity on again.
    enemy.myRigidbody->useGravity = false;
    enemy.myRigidbody->velocity = {};
    enemy.moveTween.Stop();
    const auto look = [carried](Quaternion towards) { carried->lookQua = towards; };
    const auto arrive = [carried] {
        carried->moveTween = {};
        carried->myRigidbody->useGravity = true;
        carried->object.Hide();
    };
    enemy.moveTween = Carry(enemy.object, look, arrive);
}

void DeadLine::SetDeadMove(RabbitBase& rb) {
    const Ref<RabbitBase> carried = rb;
    rb.moveTween.Stop();
    const auto look = [carried](Quaternion towards) { carried->lookQua = towards; };
    const auto arrive = [carried] {
        carried->moveTween = {};
        carried->Dead();
    };
    rb.moveTween = Carry(rb.object, look, arrive);
}

Tween DeadLine::Carry(Object& body, std::function<void(Quaternion)> look,
                      std::function<void()> arrive) {
    // Showing comes first: the path measures itself in OnShow, and its points are copied into turn
    // just below.
    object.Show();
    passenger = body;
    const Ref<Object> carried = body, line = object;
    const auto turn = [carried, way = deadLinePath->realPoints, look](int next) {
        // The last point has no successor to look at, so an index past the end leaves the heading
        // as it is.
        if (next < way.Count()) look(Quaternion::LookRotation(way[next] - carried->Position()));
    };
    const auto finish = [carried, line, arrive] {
        carried->SetEulerAngles({});
        if (const Ref<TimeManager> slowMotion = Data::self->Get<TimeManager>()) slowMotion->End();
        arrive();
        line->Hide();
    };
    return deadLinePath->SetPathMove(body).OnPoint(turn).OnDone(finish);
}
